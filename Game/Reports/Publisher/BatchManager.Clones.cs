/*
 * Makes the deep copies with which a new bag starts. CreateNewBatch runs the runtime properties
 * through the first Clone, which picks the overload for the property's kind, and that one copies
 * the value. AddStartUserProperty later updates the runtime entries in place, and because of the
 * copies a bag that began with the old value keeps it and records the change separately.
 * CreateNewBatch runs with the lock held, so the list cannot change while it is copied.
 */
using Brivant.Analytics.Data.UserProperties;
using ValueType = Brivant.Analytics.Data.ValueType;

namespace Brivant.Analytics.BatchManager;

/// <summary>Each bag has properties of its own: what changes later must not change what it said at its start.</summary>
public partial class BatchManager
{
    /// <summary>
    /// Only the member that belongs to Type is copied, so whoever adds a property must fill exactly
    /// that one; if it is null, the copy fails when the next bag is made. A new kind needs a line
    /// here and an overload below, or it ends in the exception. Example: StockCoins is 5 when a bag
    /// begins and then becomes 8. The runtime entry now says 8, the bag's copy still says 5 beside
    /// a change record with 8, and the next bag begins with 8.
    /// </summary>
    private static UserPropertyT Clone(UserPropertyT property) => property.Type switch
    {
        UserPropertyType.Custom => new UserPropertyT { Type = property.Type, CustomUserProperty = Clone(property.CustomUserProperty) },
        UserPropertyType.UserId => new UserPropertyT { Type = property.Type, UserIdUserProperty = Clone(property.UserIdUserProperty) },
        UserPropertyType.AdId => new UserPropertyT { Type = property.Type, AdidUserProperty = Clone(property.AdidUserProperty) },
        UserPropertyType.GameLanguage => new UserPropertyT { Type = property.Type, GameLanguage = Clone(property.GameLanguage) },
        UserPropertyType.Experiment => new UserPropertyT { Type = property.Type, Experiment = Clone(property.Experiment) },
        UserPropertyType.DifficultyMax => new UserPropertyT { Type = property.Type, DifficultyMax = Clone(property.DifficultyMax) },
        UserPropertyType.TrackingStatus => new UserPropertyT { Type = property.Type, TrackingStatus = Clone(property.TrackingStatus) },
        UserPropertyType.LoginService => new UserPropertyT { Type = property.Type, LoginService = Clone(property.LoginService) },
        UserPropertyType.StockCoins => new UserPropertyT { Type = property.Type, StockCoins = Clone(property.StockCoins) },
        UserPropertyType.StopPub => new UserPropertyT { Type = property.Type, StopPub = Clone(property.StopPub) },
        UserPropertyType.Gdpr => new UserPropertyT { Type = property.Type, Gdpr = Clone(property.Gdpr) },
        UserPropertyType.Idfa => new UserPropertyT { Type = property.Type, Idfa = Clone(property.Idfa) },
        UserPropertyType.Idfv => new UserPropertyT { Type = property.Type, Idfv = Clone(property.Idfv) },
        UserPropertyType.Gaid => new UserPropertyT { Type = property.Type, Gaid = Clone(property.Gaid) },
        UserPropertyType.Asid => new UserPropertyT { Type = property.Type, Asid = Clone(property.Asid) },
        UserPropertyType.Aid => new UserPropertyT { Type = property.Type, Aid = Clone(property.Aid) },
        UserPropertyType.Amid => new UserPropertyT { Type = property.Type, Amid = Clone(property.Amid) },
        UserPropertyType.LocalId => new UserPropertyT { Type = property.Type, LocalId = Clone(property.LocalId) },
        _ => throw new ArgumentOutOfRangeException(nameof(property), property.Type, "There is no such kind of property."),
    };

    /// <summary>
    /// The inner object has to be new as well. If two properties shared it, an update that writes
    /// its Value in place would reach into a bag that has already begun. Each of these overloads
    /// copies Value alone, so a further field in one of the classes must be added to its line, or
    /// it is lost from the next bag on.
    /// </summary>
    public static UserIdPropertyT Clone(UserIdPropertyT property) => new() { Value = property.Value };
    public static AdidPropertyT Clone(AdidPropertyT property) => new() { Value = property.Value };
    public static GameLanguagePropertyT Clone(GameLanguagePropertyT property) => new() { Value = property.Value };
    public static ExperimentPropertyT Clone(ExperimentPropertyT property) => new() { Value = property.Value };
    public static DifficultyMaxPropertyT Clone(DifficultyMaxPropertyT property) => new() { Value = property.Value };
    public static TrackingStatusPropertyT Clone(TrackingStatusPropertyT property) => new() { Value = property.Value };
    public static LoginServicePropertyT Clone(LoginServicePropertyT property) => new() { Value = property.Value };
    public static StockCoinsPropertyT Clone(StockCoinsPropertyT property) => new() { Value = property.Value };
    public static StopPubPropertyT Clone(StopPubPropertyT property) => new() { Value = property.Value };
    public static GdprPropertyT Clone(GdprPropertyT property) => new() { Value = property.Value };
    public static IdfaPropertyT Clone(IdfaPropertyT property) => new() { Value = property.Value };
    public static IdfvPropertyT Clone(IdfvPropertyT property) => new() { Value = property.Value };
    /// <summary>
    /// The values of Gaid, Asid, Aid, Amid and LocalId come from AddDeviceIdentifiers, most of them
    /// only after a wait, so the first bag may begin without them. A Value may be null here, and
    /// the copy then holds null, too.
    /// </summary>
    public static GaidPropertyT Clone(GaidPropertyT property) => new() { Value = property.Value };
    public static AsidPropertyT Clone(AsidPropertyT property) => new() { Value = property.Value };
    public static AidPropertyT Clone(AidPropertyT property) => new() { Value = property.Value };
    public static AmidPropertyT Clone(AmidPropertyT property) => new() { Value = property.Value };
    public static LocalIdPropertyT Clone(LocalIdPropertyT property) => new() { Value = property.Value };

    public static CustomUserPropertyT Clone(CustomUserPropertyT property)
    {
        // The key and the kind of value are copied first; the kind then decides which one of the
        // four value members counts.
        var copy = new CustomUserPropertyT { Key = property.Key, Type = property.Type };
        switch (property.Type)
        {
            // The other value members keep their defaults: for a LongType, only ValueLong is
            // carried over, even if ValueString was set.
            case ValueType.StringType: copy.ValueString = property.ValueString; break;
            case ValueType.DoubleType: copy.ValueDouble = property.ValueDouble; break;
            case ValueType.LongType: copy.ValueLong = property.ValueLong; break;
            case ValueType.ByteValue: copy.ValueByte = property.ValueByte; break;
            // A kind without a case throws, so that no copy loses its value unnoticed.
            default: throw new ArgumentOutOfRangeException(nameof(property), property.Type, "There is no such kind of value.");
        }
        return copy;
    }
}
