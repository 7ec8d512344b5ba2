using Newtonsoft.Json;

namespace Halvik.Io.Path;

public abstract class BaseRelativePath(char directorySeparator, string pathString) : BasePath(directorySeparator, pathString);

public abstract class BaseRelativePath<TPath>(char directorySeparator, string pathString)
    : BaseRelativePath(directorySeparator, pathString), IPathManipulation<TPath>
{
    public virtual TPath Append(BaseRelativePath pathToAppend) => CreatePathFromString(CombinePathStrings(pathToAppend));
    public virtual TPath AppendRelativePath(string pathToAppend) => Append(new RelativePath(pathToAppend));
    public virtual TPath CreateTemporary() => CreatePathFromString(GetTemporaryPathString());
    public virtual TPath GetDirectory() => CreatePathFromString(GetDirectoryString());
    protected abstract TPath CreatePathFromString(string text);
}

[method: JsonConstructor]
public class RelativePath(string pathString) : BaseRelativePath<RelativePath>(platformDirectorySeparator, pathString)
{
    public const char platformDirectorySeparator = LinuxDirectorySeparator;

    public RelativePath(IReadOnlyList<string> directories) : this(CombineDirectories(platformDirectorySeparator, directories))
    {
    }

    protected override RelativePath CreatePathFromString(string text) => new(text);
}

/// <summary>A path in the game's own tree of content.</summary>
public class HostPath(string pathString) : BaseRelativePath<HostPath>(LinuxDirectorySeparator, pathString)
{
    protected override HostPath CreatePathFromString(string text) => new(text);
}

/// <summary>A content path that runs through a folder called Resources; what follows it is the name to load by.</summary>
public class ResourcesPath(string pathString) : HostPath(pathString)
{
    public const string resourcesString = "resources";

    public new static class Manipulator
    {
        /// <summary>The name to load by: everything below the innermost Resources folder, without the extension.</summary>
        public static string GetAsString(BasePath path)
        {
            var parts = path.Split();
            // The file itself may be called "resources" too, so it is never looked at.
            var folder = parts.Length - 2;
            while (folder >= 0 && !parts[folder].Equals(resourcesString, StringComparison.OrdinalIgnoreCase))
                folder--;
            if (folder < 0)
                throw new InvalidOperationException("Specified path does not contain a 'Resources' folder - " + path.pathString);
            return string.Join(path.DirectorySeparator, [.. parts[(folder + 1)..^1], path.GetFilenameMinusExtension()]);
        }
    }

    public new ResourcesPath GetDirectory() => new(GetDirectoryString());
    protected override HostPath CreatePathFromString(string text) => new ResourcesPath(text);
}
