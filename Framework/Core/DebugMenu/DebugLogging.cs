/*
 * Filters log lines by category and kind before they reach the engine's log. RegisterHandler
 * gathers the categories by reflection, wraps the present log delegate in a HostLog and puts
 * Handler.Write in its place; later calls find that Handler again through the delegate. Lines come
 * in through LogFormat here or as plain text through Write, and both end in Handler.LogFormat,
 * which asks CategoryEnabled and passes on what is wanted. Enabling a category installs the filter
 * if need be, while merely logging does not.
 */
using System.Reflection;
using Engine;

namespace Halvik;

/// <summary>
/// Lets log lines through by category. A class passes its category as the first argument of the format:
/// <c>DebugLogging.LogFormat(LogType.Warning, "{0}: {1} is late", category, bus)</c>.
/// </summary>
public static class DebugLogging
{
    public const string Uncategorised = "<Uncategorised>";

    /// <summary>
    /// The category for this class's own messages; others may not declare it.
    /// </summary>
    private static readonly string internalCategory = typeof(DebugLogging).FullName!;

    /// <summary>All valid categories, gathered anew from every class of the program.</summary>
    public static HashSet<string> Categories
    {
        get
        {
            var categories = new HashSet<string> { Uncategorised, internalCategory };
            foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                AddCategories(assembly, categories);
            return categories;
        }
    }

    /// <summary>
    /// Generic types have no category of their own, in line with AddCategories, which skips them
    /// too. FullName can be null, for instance for a type parameter.
    /// </summary>
    public static string GetLogCategory(Type type) => type.IsGenericType ? Uncategorised : type.FullName ?? Uncategorised;

    public static string GetLogCategory<TObject>(TObject logObject) where TObject : notnull => GetLogCategory(logObject.GetType());

    public static void LogFormat(LogType logType, string format, params object?[] args)
    {
        // Until the filter is installed, lines go unfiltered to the engine's log through a
        // temporary HostLog.
        if (Host.Log.Enabled)
            (Installed ?? (ILogHandler)new HostLog(Host.Log.Handler)).LogFormat(logType, null, format, args);
    }

    /// <summary>
    /// The choice takes effect only for gathered categories: CategoryEnabled looks up every other
    /// name under Uncategorised.
    /// </summary>
    public static void EnableCategory(string category, LogType logType, bool enabled) =>
        RegisterHandler().EnableCategory(category, logType, enabled);

    public static void EnableCategorySet(IEnumerable<string> categories, LogTypeFlags logTypeFlags, bool additive)
    {
        var handler = RegisterHandler();
        foreach (var category in categories)
            handler.EnableCategory(category, logTypeFlags, additive);
    }

    /// <summary>Puts a handler behind the filter and answers with the one that was there.</summary>
    public static ILogHandler EmbedHandler(ILogHandler handler) => RegisterHandler().Embed(handler);

    /// <summary>Puts the filter in front of the engine's log, once.</summary>
    public static Handler RegisterHandler()
    {
        if (Installed is { } installed)
            return installed;
        // Gathered before the filter is in place, so complaints about bad categories reach the log
        // unfiltered.
        var categories = Categories;
        // HostLog must get the old delegate before it is replaced below; taken afterwards it would
        // lead back into this handler and never end.
        var handler = new Handler(new HostLog(Host.Log.Handler), categories);
        // A new handler lets nothing through, so its own category has to be opened before the
        // message below can appear.
        handler.EnableCategory(internalCategory, new LogTypeFlags(true), false);
        Host.Log.Handler = handler.Write;
        LogFormat(LogType.Log, "{0}: {1}", internalCategory, "Registered handler");
        // Every category, the internal one included, starts with warnings and worse but without
        // ordinary lines.
        foreach (var category in categories)
            handler.EnableCategory(category, new LogTypeFlags(true) { log = false }, false);
        // Adds ordinary lines to the flags just set, so uncategorised text passes whole, whatever
        // its kind.
        handler.EnableCategory(Uncategorised, LogType.Log, true);
        return handler;
    }

    /// <summary>
    /// The delegate made from handler.Write carries the handler as its target, so no separate field
    /// can fall out of step. If other code replaces the log delegate, this is null and the next
    /// RegisterHandler installs a new filter around it.
    /// </summary>
    private static Handler? Installed => Host.Log.Handler.Target as Handler;

    private static void AddCategories(Assembly assembly, HashSet<string> categories)
    {
        Type[] types;
        try
        {
            types = assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException)
        {
            // GetTypes fails as a whole if a single type cannot be loaded, so the assembly adds no
            // categories, but gathering goes on with the others.
            LogFormat(LogType.Warning, "{0}: {1}", internalCategory, $"Cannot get types from assembly: {assembly.FullName}");
            return;
        }
        foreach (var type in types)
        {
            // A class marked by the interface is known by its full name, the same text that
            // GetLogCategory gives for its instances.
            if (typeof(IDebugLogType).IsAssignableFrom(type) && type.IsClass && !type.IsGenericType)
                categories.Add(type.FullName!);
            // Constants count as static fields, so a const string can be a category too.
            // DeclaredOnly leaves inherited fields to the type that declares them.
            foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.FieldType == typeof(string) && field.IsDefined(typeof(CategoryAttribute)))
                    AddCategory(type, field, categories);
            }
        }
    }

    private static void AddCategory(Type type, FieldInfo field, HashSet<string> categories)
    {
        // Must come before GetValue: a static field of an open generic type has no value to read.
        if (type.IsGenericType)
        {
            LogFormat(LogType.Error, "{0}: {1}", internalCategory, $"Cannot specify category on a generic type ({type.Name})");
            return;
        }
        // Reading the field may run the static initialiser of its type. A text that is null is
        // passed over.
        if (field.GetValue(null) is not string category)
            return;
        if (category == Uncategorised || category == internalCategory)
            LogFormat(LogType.Error, "{0}: {1}", internalCategory, $"Cannot use {category} as a category name");
        else
            categories.Add(category);
    }

    /// <summary>Marks a static text as the name of a category.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class CategoryAttribute : Attribute;

    /// <summary>Which kinds of lines are wanted.</summary>
    public struct LogTypeFlags(bool allSet)
    {
        public bool log = allSet;
        public bool warning = allSet;
        public bool error = allSet;
        /// <summary>
        /// Holds the switch for LogType.Assert, as Get and Set show.
        /// </summary>
        public bool asset = allSet;
        public bool exception = allSet;

        public readonly bool Empty => !(log || warning || error || asset || exception);

        public readonly bool Get(LogType logType) => logType switch
        {
            LogType.Log => log,
            LogType.Warning => warning,
            LogType.Error => error,
            LogType.Assert => asset,
            LogType.Exception => exception,
            _ => false,
        };

        /// <summary>
        /// Changes the struct in place, so it must be called on a variable and the result stored
        /// back, as EnableCategory does.
        /// </summary>
        public void Set(LogType logType, bool enabled)
        {
            switch (logType)
            {
                case LogType.Log: log = enabled; break;
                case LogType.Warning: warning = enabled; break;
                case LogType.Error: error = enabled; break;
                case LogType.Assert: asset = enabled; break;
                case LogType.Exception: exception = enabled; break;
            }
        }

        public void Add(LogTypeFlags other)
        {
            log |= other.log;
            warning |= other.warning;
            error |= other.error;
            asset |= other.asset;
            exception |= other.exception;
        }
    }

    /// <summary>The filter in front of the engine's log.</summary>
    public sealed class Handler(ILogHandler defaultHandler, HashSet<string> categorySet) : ILogHandler
    {
        /// <summary>
        /// No entry means that nothing passes; flags that are all off are removed rather than
        /// stored.
        /// </summary>
        private readonly Dictionary<string, LogTypeFlags> enabledCategoryMap = [];
        /// <summary>
        /// A field of its own because Embed exchanges it later.
        /// </summary>
        private ILogHandler defaultHandler = defaultHandler;

        public void LogFormat(LogType logType, object? context, string format, params object?[] args)
        {
            // The first argument counts as category only if another follows it. ("Bus", "late") is
            // looked up under "Bus", while the single text handed over by Write is uncategorised,
            // as is a null first argument.
            var category = args.Length >= 2 ? args[0]?.ToString() ?? Uncategorised : Uncategorised;
            if (CategoryEnabled(category, logType))
                defaultHandler.LogFormat(logType, context, format, args);
        }

        /// <summary>
        /// Exceptions reported this way bypass the categories.
        /// </summary>
        public void LogException(Exception exception, object? context) => defaultHandler.LogException(exception, context);

        /// <summary>A category nobody declared counts as none.</summary>
        public bool CategoryEnabled(string category, LogType logType) =>
            enabledCategoryMap.TryGetValue(categorySet.Contains(category) ? category : Uncategorised, out var flags) && flags.Get(logType);

        /// <summary>
        /// Changes one kind and keeps the rest: with warning on, enabling error stores both. For an
        /// unknown category flags starts with everything off, and switching off the last kind
        /// removes the entry.
        /// </summary>
        public void EnableCategory(string category, LogType logType, bool enabled)
        {
            enabledCategoryMap.TryGetValue(category, out var flags);
            flags.Set(logType, enabled);
            // Not additive, because flags already holds the earlier state; merging would bring
            // back a kind just switched off.
            EnableCategory(category, flags, false);
        }

        public void EnableCategory(string category, LogTypeFlags flags, bool additive)
        {
            if (flags.Empty)
            {
                enabledCategoryMap.Remove(category);
                return;
            }
            // Combines both: flags with error added to an entry with log give log and error.
            // Without additive the entry is replaced.
            if (additive && enabledCategoryMap.TryGetValue(category, out var present))
                flags.Add(present);
            enabledCategoryMap[category] = flags;
        }

        /// <summary>
        /// Only the end behind the filter changes. The caller gets the previous handler and can
        /// pass lines on to it.
        /// </summary>
        public ILogHandler Embed(ILogHandler handler)
        {
            var previous = defaultHandler;
            defaultHandler = handler;
            return previous;
        }

        /// <summary>Lines that the engine or the game writes as plain text.</summary>
        internal void Write(LogLevel level, string text) => LogFormat(
            level switch
            {
                LogLevel.Info => LogType.Log,
                LogLevel.Warning => LogType.Warning,
                LogLevel.Error => LogType.Error,
                LogLevel.Assertion => LogType.Assert,
                _ => LogType.Exception,
            },
            null, "{0}", text);
    }

    /// <summary>The end of the chain: the engine's own way of writing lines down.</summary>
    private sealed class HostLog(Action<LogLevel, string> write) : ILogHandler
    {
        /// <summary>
        /// The text is put together only here, after filtering, so a blocked line costs no
        /// formatting. Write passes its text as an argument to "{0}", which keeps braces in it from
        /// being taken for placeholders.
        /// </summary>
        public void LogFormat(LogType logType, object? context, string format, params object?[] args) => write(
            logType switch
            {
                LogType.Log => LogLevel.Info,
                LogType.Warning => LogLevel.Warning,
                LogType.Error => LogLevel.Error,
                LogType.Assert => LogLevel.Assertion,
                _ => LogLevel.Exception,
            },
            string.Format(format, args));

        public void LogException(Exception exception, object? context) => write(LogLevel.Exception, exception.ToString());
    }
}
