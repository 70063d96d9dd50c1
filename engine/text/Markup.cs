/*
 * Splits a text with tags into plain text, style spans and link targets. Read goes through the
 * characters once: TryReadTag handles what stands between angle brackets, and whatever it refuses
 * is copied as text. An opening tag saves the current style in openTags and begins a span; a
 * closing tag brings the saved style back. Read replaces the results of the previous call, so
 * Plain, Spans and Links belong together only until the next one.
 */
using System.Globalization;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// Parses the tags in a text: b, i, size, color, noparse, link and a. Tags can be nested; one that is not closed applies until
/// the enclosing tag or the text ends. Anything else, such as the sign in "a &lt; b", stays text.
/// </summary>
public sealed class Markup
{
    private static readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = Color.Hex("00FFFF"), ["black"] = Color.Black, ["blue"] = Color.Hex("0000FF"), ["brown"] = Color.Hex("A52A2A"),
        ["cyan"] = Color.Hex("00FFFF"), ["darkblue"] = Color.Hex("0000A0"), ["fuchsia"] = Color.Hex("FF00FF"),
        ["gray"] = Color.Hex("808080"), ["green"] = Color.Hex("008000"), ["grey"] = Color.Hex("808080"),
        ["lightblue"] = Color.Hex("ADD8E6"), ["lime"] = Color.Hex("00FF00"), ["magenta"] = Color.Hex("FF00FF"),
        ["maroon"] = Color.Hex("800000"), ["navy"] = Color.Hex("000080"), ["olive"] = Color.Hex("808000"),
        ["orange"] = Color.Hex("FFA500"), ["purple"] = Color.Hex("800080"), ["red"] = Color.Hex("FF0000"),
        ["silver"] = Color.Hex("C0C0C0"), ["teal"] = Color.Hex("008080"), ["white"] = Color.White,
        ["yellow"] = Color.Hex("FFFF00"),
    };

    private readonly StringBuilder plain = new();
    /// <summary>
    /// The innermost tag is last. StyleBefore is what applies again once the tag is closed.
    /// </summary>
    private readonly List<(string Name, TextStyle StyleBefore)> openTags = [];
    /// <summary>
    /// Starts are positions in the plain text and strictly increase, as BeginSpan replaces a span
    /// that has no characters yet.
    /// </summary>
    private readonly List<(int Start, TextStyle Style)> spans = [];
    private readonly List<string> links = [];

    /// <summary>The text without its tags.</summary>
    public string Plain { get; private set; } = "";

    /// <summary>The targets of the links, in order.</summary>
    public IReadOnlyList<string> Links => links;

    /// <summary>The styles of the text without its tags. Each applies up to the start of the next one.</summary>
    internal IReadOnlyList<(int Start, TextStyle Style)> Spans => spans;

    public static string Strip(string text)
    {
        if (!text.Contains('<')) return text;
        var markup = new Markup();
        markup.Read(text);
        return markup.Plain;
    }

    public void Read(string text, bool readsTags = true)
    {
        spans.Clear();
        links.Clear();
        openTags.Clear();
        // TryReadTag and BeginSpan look at the last span, so there must be one before the first
        // tag.
        spans.Add((0, default));
        if (!readsTags || !text.Contains('<'))
        {
            Plain = text;
            return;
        }
        plain.Clear();
        bool isLiteral = false;
        for (int i = 0; i < text.Length;)
        {
            // If the tag is refused, only its first sign is copied and the search goes on right
            // behind it. In "a < <b>c</b>" the first try reads " <b" and fails, yet the bold tag
            // is still found.
            int end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end > 0 && TryReadTag(text.AsSpan(i + 1, end - i - 1), ref isLiteral)) i = end + 1;
            else plain.Append(text[i++]);
        }
        Plain = plain.ToString();
    }

    private bool TryReadTag(ReadOnlySpan<char> tag, ref bool isLiteral)
    {
        if (isLiteral || tag is "noparse")
        {
            // True in two cases: "noparse" outside a literal part, which begins one, and
            // "/noparse" inside, which ends it. Any other tag inside, even a second "noparse",
            // stays text.
            bool changes = isLiteral == tag is "/noparse";
            if (changes) isLiteral = !isLiteral;
            return changes;
        }
        if (tag.StartsWith("/")) return TryCloseTag(tag[1..]);
        TextStyle style = spans[^1].Style;
        int split = tag.IndexOfAny('=', ' ');
        // For a href="x" the name is a and the value href="x", which the next steps cut down to x.
        ReadOnlySpan<char> name = split < 0 ? tag : tag[..split], value = split < 0 ? default : tag[(split + 1)..].Trim();
        if (name is "a" && value.StartsWith("href=")) value = value[5..];
        value = value.Trim('"').Trim('\'');
        switch (name)
        {
            // With a space or an equals sign after the name, as in "<b >", the tag stays text.
            case "b" when split < 0:
                style = style with { IsBold = true };
                break;
            case "i" when split < 0:
                style = style with { IsItalic = true };
                break;
            case "size" when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) && size > 0:
                style = style with { Size = size };
                break;
            case "color" when TryReadColor(value, out Color color):
                style = style with { Color = color };
                break;
            case "link" or "a" when value.Length > 0:
                // The count before the target is added is the index that the target gets.
                style = style with { LinkIndex = links.Count };
                links.Add(value.ToString());
                break;
            default:
                return false;
        }
        // The old style must be saved first, since BeginSpan may remove the span that holds it.
        openTags.Add((name.ToString(), spans[^1].Style));
        BeginSpan(style);
        return true;
    }

    /// <summary>
    /// Looks for the innermost open tag of that name and closes those opened inside it too. In
    /// "&lt;b&gt;x&lt;i&gt;y&lt;/b&gt;z" the z is neither bold nor italic, and a later "&lt;/i&gt;"
    /// finds nothing and stays text.
    /// </summary>
    private bool TryCloseTag(ReadOnlySpan<char> name)
    {
        for (int i = openTags.Count - 1; i >= 0; i--)
        {
            if (!name.SequenceEqual(openTags[i].Name)) continue;
            BeginSpan(openTags[i].StyleBefore);
            openTags.RemoveRange(i, openTags.Count - i);
            return true;
        }
        return false;
    }

    private void BeginSpan(TextStyle style)
    {
        // Tags without text between them, as in "<b><i>x", leave one span with the final style
        // instead of an empty one before it.
        if (spans[^1].Start == plain.Length) spans.RemoveAt(spans.Count - 1);
        spans.Add((plain.Length, style));
    }

    private static bool TryReadColor(ReadOnlySpan<char> value, out Color color)
    {
        // Names are found in any case. If neither way gives a colour, the whole tag stays text.
        if (value.StartsWith("#")) return Color.TryParseHex(value.ToString(), out color);
        return colors.TryGetValue(value.ToString(), out color);
    }
}
