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
    private const float CommaPause = 0.15f, SentencePause = 0.25f;

    public List<TextEvent> Events { get; } = [];
    public List<SpeechEvent> Speech { get; } = [];
    public List<int> Shaking { get; } = [];
    public List<int> Waving { get; } = [];
    /// <summary>The line with its tags, but without its codes.</summary>
    public string Shown { get; }
    /// <summary>The line without tags and codes.</summary>
    public string Plain { get; }

    /// <param name="smallSize">Font size for the tag "small".</param>
    public DialogText(string line, int smallSize)
    {
        line = line.Replace("<small>", $"<size={smallSize}>").Replace("</small>", "</size>");
        Shown = Code().Replace(line, "");
        Plain = ReadCodes(Tag().Replace(line, ""));
        ReadTags();
    }

    private string ReadCodes(string line)
    {
        var plain = new StringBuilder();
        List<int>? moving = null;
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
                if (!TakeCode(line[(i + 1)..end].Split(','), plain.Length, ref moving))
                    Log.Warning($"The dialog line \"{line}\" has the code {line[i..(end + 1)]}, which does not exist");
                i = end;
                continue;
            }
            if (i + 1 < line.Length && PauseAfter(line[i], line[i + 1]) is > 0 and var pause)
                Events.Add(new TextEvent(plain.Length + 1, TextEventKind.Pause, ["p", Invariant(pause)]));
            moving?.Add(plain.Length);
            plain.Append(line[i]);
        }
        return plain.ToString();
    }

    /// <summary>Returns false if the code is unknown.</summary>
    private bool TakeCode(string[] words, int at, ref List<int>? moving)
    {
        TextEventKind? kind = words[0] switch
        {
            "p" => TextEventKind.Pause,
            "c" => TextEventKind.CharacterState,
            "f" => TextEventKind.Runnable,
            "s" => TextEventKind.CharacterTime,
            _ => null,
        };
        if (kind is { } known) Events.Add(new TextEvent(at, known, words));
        else if (words[0] is "n" or "v" or "w") moving = words[0] switch { "v" => Shaking, "w" => Waving, _ => null };
        else return false;
        return true;
    }

    /// <summary>Seconds to wait after a character. Repeated exclamation or question marks cause only one pause.</summary>
    private static float PauseAfter(char character, char next) => character switch
    {
        ',' => CommaPause,
        '.' => SentencePause,
        '!' or '?' when next != character => SentencePause,
        _ => 0,
    };

    private void ReadTags()
    {
        int hidden = 0;
        foreach (Match tag in Tag().Matches(Shown))
        {
            Speech.Add(new SpeechEvent(tag.Index - hidden, tag.Value[1..^1]));
            hidden += tag.Length;
        }
    }

    private static string Invariant(float seconds) => seconds.ToString(System.Globalization.CultureInfo.InvariantCulture);

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tag();

    [GeneratedRegex("`[^;]*;")]
    private static partial Regex Code();
}
