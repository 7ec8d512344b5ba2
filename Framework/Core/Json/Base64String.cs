/*
 * Carries bytes as Base64 text: FromBytes encodes at once, while FromString keeps its text as
 * given, so a malformed one throws only in ToBytes.
 */
namespace Halvik;

/// <summary>A text known to be Base64.</summary>
public readonly struct Base64String
{
    [SerialiseInclude] private readonly string text;

    private Base64String(string text) => this.text = text;
    private Base64String(byte[] bytes) => text = Convert.ToBase64String(bytes);

    public static Base64String FromString(string text) => new(text);
    public static Base64String FromBytes(byte[] bytes) => new(bytes);

    public override string ToString() => text;
    public byte[] ToBytes() => Convert.FromBase64String(text);
}
