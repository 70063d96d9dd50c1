using System.Text;
using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>
/// A parsed line of dialog. Besides the usual text tags, it may contain codes that aren't shown: a backquote, a letter, arguments
/// after commas, and a semicolon.
/// <code>
/// `p,0.5;    waits half a second           `f,Bell;  runs what the script calls Bell
/// `c,1,3;    figure 1 shows its frame 3    `s,0.2;   a letter takes 0.2 seconds from here on
/// `v; `w; `n;    the letters that follow shake, wave, or stand still again
/// </code>
/// </summary>
public sealed partial class DialogText
{
    private const char CodeStart = '`', CodeEnd = ';';
    private const float CommaPauseSeconds = 0.15f, SentencePauseSeconds = 0.25f;

    public List<TextEvent> Events { get; } = [];
    public List<SpeechEvent> Speech { get; } = [];
    public List<int> Shaking { get; } = [];
    public List<int> Waving { get; } = [];
    /// <summary>The line with its tags, but without its codes.</summary>
    public string RichText { get; }
    /// <summary>The line without tags and codes.</summary>
    public string Plain { get; }

    /// <param name="smallSize">Font size for the tag "small".</param>
    public DialogText(string line, int smallSize)
    {
        line = line.Replace("<small>", $"<size={smallSize}>").Replace("</small>", "</size>");
        RichText = Code().Replace(line, "");
        Plain = ReadCodes(Tag().Replace(line, ""));
        ReadTags();
    }

    private string ReadCodes(string line)
    {
        var plain = new StringBuilder();
        List<int>? movingLetters = null;
        for (int i = 0; i < line.Length; i++)
        {
            if (line[i] == CodeStart)
            {
                int end = line.IndexOf(CodeEnd, i);
                if (end < 0)
                {
                    Log.Warning($"A code of the dialog line \"{line}\" lacks its \";\": what follows it is not shown");
                    break;
                }
                if (!TryReadCode(line[(i + 1)..end].Split(','), plain.Length, ref movingLetters))
                    Log.Warning($"The dialog line \"{line}\" has the code {line[i..(end + 1)]}, which does not exist");
                i = end;
                continue;
            }
            if (i + 1 < line.Length && PauseSecondsAfter(line[i], line[i + 1]) is > 0 and var pause)
                Events.Add(new TextEvent(plain.Length + 1, TextEventKind.Pause, ["p", Invariant(pause)]));
            movingLetters?.Add(plain.Length);
            plain.Append(line[i]);
        }
        return plain.ToString();
    }

    /// <summary>Returns false if the code is unknown.</summary>
    private bool TryReadCode(string[] parts, int index, ref List<int>? movingLetters)
    {
        TextEventKind? kind = parts[0] switch
        {
            "p" => TextEventKind.Pause,
            "c" => TextEventKind.CharacterState,
            "f" => TextEventKind.Runnable,
            "s" => TextEventKind.CharacterTime,
            _ => null,
        };
        if (kind is { } eventKind) Events.Add(new TextEvent(index, eventKind, parts));
        else if (parts[0] is "n" or "v" or "w") movingLetters = parts[0] switch { "v" => Shaking, "w" => Waving, _ => null };
        else return false;
        return true;
    }

    /// <summary>Seconds to wait after a character. Repeated exclamation or question marks cause only one pause.</summary>
    private static float PauseSecondsAfter(char character, char next) => character switch
    {
        ',' => CommaPauseSeconds,
        '.' => SentencePauseSeconds,
        '!' or '?' when next != character => SentencePauseSeconds,
        _ => 0,
    };

    private void ReadTags()
    {
        int precedingTagsLength = 0;
        foreach (Match tag in Tag().Matches(RichText))
        {
            Speech.Add(new SpeechEvent(tag.Index - precedingTagsLength, tag.Value[1..^1]));
            precedingTagsLength += tag.Length;
        }
    }

    private static string Invariant(float seconds) => seconds.ToString(System.Globalization.CultureInfo.InvariantCulture);

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tag();

    [GeneratedRegex("`[^;]*;")]
    private static partial Regex Code();
}
