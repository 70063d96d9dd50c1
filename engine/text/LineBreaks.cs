namespace Tessaroon.Engine;

/// <summary>
/// Where a line may end: after spaces, after hyphens that a letter follows, and beside Chinese and Japanese characters.
/// </summary>
internal static class LineBreaks
{
    private const string NeverAtLineStart = "、。，．：；！？）」』】〉》〕｝・…ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々!%),.:;?]}”’";
    private const string NeverAtLineEnd = "（「『【〈《〔｛([{“‘";

    // French has a space before these characters and after «, where a line must not break.
    private const string NeverAtLineStartAfterSpace = "!?:;»";

    /// <summary>Whether a new line may begin with the character at <paramref name="index"/>.</summary>
    public static bool IsAllowedBefore(string text, int index)
    {
        if (index <= 0 || index >= text.Length) return false;
        char before = text[index - 1], after = text[index];
        if (IsBlank(after)) return false;
        if (before == ' ' && (NeverAtLineStartAfterSpace.Contains(after) || (index > 1 && text[index - 2] == '«'))) return false;
        if (IsBlank(before) || before is '\u2013' or '\u200B' || (before == '-' && char.IsLetter(text, index))) return true;
        return (IsIdeograph(before) || IsIdeograph(after)) && !NeverAtLineStart.Contains(after) && !NeverAtLineEnd.Contains(before);
    }

    public static bool IsBlank(char character) => character is ' ' or '\t' or '\u3000';

    /// <summary>Whether lines may break beside a character without a space; not for Korean, which has spaces.</summary>
    private static bool IsIdeograph(char character) =>
        character is (>= '\u2E80' and <= '\uA4CF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
}
