/*
 * Keeps two independent flags in an object obtained from Host; setting one leaves the other, so
 * both can be true.
 */
using Engine;

namespace Template.YantricHelper;

/// <summary>How the last purchase went.</summary>
public static class YantricIapHelper
{
    public static bool Succeeded { get => Host.Own<Last>().Succeeded; set => Host.Own<Last>().Succeeded = value; }
    public static bool Failed { get => Host.Own<Last>().Failed; set => Host.Own<Last>().Failed = value; }

    private sealed class Last
    {
        public bool Succeeded, Failed;
    }
}
