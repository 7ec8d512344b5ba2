/*
 * Rewrites strings letter by letter, either to split words at capitals or to replace characters
 * through a function.
 */
using System.Text;

namespace Halvik;

public static class StringExtensions
{
    /// <summary>"busTimetable" becomes "Bus Timetable". Each capital starts a word, also within a run of them.</summary>
    public static string? ConvertCamelCaseToHumanReadable(this string? currentString)
    {
        // Returns early because the next step reads the first letter, which an empty string lacks.
        if (string.IsNullOrEmpty(currentString))
            return currentString;
        // The first letter is handled apart from the loop, so a leading capital gets no space
        // before it.
        var words = new StringBuilder().Append(char.ToUpperInvariant(currentString[0]));
        foreach (var letter in currentString.AsSpan(1))
        {
            // Only A to Z start a word; an accented capital is appended without a space.
            if (char.IsAsciiLetterUpper(letter))
                words.Append(' ');
            words.Append(letter);
        }
        return words.ToString();
    }

    /// <summary>
    /// The function picks which characters become newChar. The length stays the same, so the result
    /// is written straight into the new string.
    /// </summary>
    public static string Replace(this string input, Func<char, bool> function, char newChar) =>
        string.Create(input.Length, (input, function, newChar), static (result, given) =>
        {
            for (var i = 0; i < result.Length; i++)
                result[i] = given.function(given.input[i]) ? given.newChar : given.input[i];
        });

    /// <summary>
    /// Here the function supplies the new character itself, and null or empty input comes back
    /// unchanged.
    /// </summary>
    public static string? Replace(this string? input, Func<char, char> function) =>
        string.IsNullOrEmpty(input) ? input : string.Create(input.Length, (input, function), static (result, given) =>
        {
            for (var i = 0; i < result.Length; i++)
                result[i] = given.function(given.input[i]);
        });
}
