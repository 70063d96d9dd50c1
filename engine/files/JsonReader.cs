using System.Globalization;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// Reads a JSON text. More lenient than the standard, above all in two points, because stored files need it: strings may contain
/// raw line breaks and other control characters, and a comma is allowed before a closing bracket.
/// </summary>
internal struct JsonReader(string text, string? only)
{
    /// <summary>Maximum nesting depth. Deeper texts are damaged or hostile, and could overflow the stack.</summary>
    private const int DeepestLevel = 256;
    /// <summary>
    /// Maximum memory for the values, roughly, in bytes. Many small values can take dozens of times as much as their text. No
    /// playable level comes near this limit.
    /// </summary>
    private const long MostMemory = 200_000_000;
    private const int ObjectSize = 100, MemberSize = 28, ListSize = 32, ItemSize = 12, ValueSize = 24;
    private const int SmallestBox = -128;
    private const int LongestShared = 32;

    private static readonly object[] boxes = Enumerable.Range(SmallestBox, 1024).Select(static i => (object)i).ToArray();
    private static readonly object trueBox = true, falseBox = false;

    private readonly string?[] names = new string?[1024];
    private int at;
    private int depth;
    private int memberCount;
    private bool isStopped;
    private long memory;

    public object? ReadAll()
    {
        if (text.StartsWith('\uFEFF')) at = 1;
        object? value = ReadValue();
        if (isStopped) return value;
        SkipBlanks();
        return at == text.Length ? value : throw Error("there is more after its end");
    }

    private object? ReadValue()
    {
        SkipBlanks();
        if (at == text.Length) throw Error("it ends too early");
        switch (text[at])
        {
            case '{':
                return ReadObject();
            case '[':
                return ReadList();
            case '"':
                return ReadShared();
            case 't':
                return ReadWord("true", trueBox);
            case 'f':
                return ReadWord("false", falseBox);
            case 'n':
                return ReadWord("null", null);
            default:
                return ReadNumber();
        }
    }

    private Dictionary<string, object?> ReadObject()
    {
        // Neighbouring objects are usually alike, so reserve room for as many members as the last one had.
        int room = memberCount;
        Take(ObjectSize + MemberSize * room);
        var members = new Dictionary<string, object?>(room);
        Open();
        while (!Closes('}'))
        {
            if (text[at] != '"') throw Error("a member's name is missing");
            string name = ReadShared();
            SkipBlanks();
            if (at == text.Length || text[at] != ':') throw Error($"there is no \":\" after \"{name}\"");
            at++;
            if (depth == 1 && only != null && name != only) SkipValue();
            else
            {
                if (members.Count >= room) Take(2 * MemberSize);
                members[name] = ReadValue();
                isStopped = depth == 1 && name == only;
                if (isStopped) return members;
            }
            PassComma('}');
        }
        memberCount = members.Count;
        return members;
    }

    /// <summary>Skips a value, looking only at brackets, commas and strings.</summary>
    private void SkipValue()
    {
        int open = 0;
        while (true)
        {
            int length = text.AsSpan(at).IndexOfAny("\"{}[],");
            if (length < 0) throw Error("it ends too early");
            at += length;
            char found = text[at];
            if (open == 0 && (found is ',' or '}')) return;
            if (found is '{' or '[') open++;
            else if (found is '}' or ']') open--;
            else if (found == '"') PassText();
            at++;
        }
    }

    /// <summary>Moves to the closing quotation mark.</summary>
    private void PassText()
    {
        for (at++; ; at += 2)
        {
            int length = text.AsSpan(Math.Min(at, text.Length)).IndexOfAny('"', '\\');
            if (length < 0) throw Error("a text has no end");
            at += length;
            if (text[at] == '"') return;
        }
    }

    private List<object?> ReadList()
    {
        var items = new List<object?>();
        Take(ListSize);
        Open();
        while (!Closes(']'))
        {
            Take(ItemSize);
            items.Add(ReadValue());
            PassComma(']');
        }
        return items;
    }

    private void Take(int bytes)
    {
        memory += bytes;
        if (memory > MostMemory) throw Error("it holds more than there is room for");
    }

    private void Open()
    {
        if (++depth > DeepestLevel) throw Error("it is nested too deeply");
        at++;
    }

    private bool Closes(char bracket)
    {
        SkipBlanks();
        if (at == text.Length) throw Error($"a \"{bracket}\" is missing");
        if (text[at] != bracket) return false;
        at++;
        depth--;
        return true;
    }

    private void PassComma(char bracket)
    {
        SkipBlanks();
        if (at < text.Length && text[at] == ',') at++;
        else if (at < text.Length && text[at] != bracket) throw Error($"a \",\" or \"{bracket}\" is missing");
    }

    /// <summary>
    /// Reads a string. Short ones are usually cached, because the same names and values occur thousands of times.
    /// </summary>
    private string ReadShared()
    {
        int start = at + 1, length = text.AsSpan(start).IndexOfAny('"', '\\');
        if (length is < 0 or > LongestShared || text[start + length] == '\\') return ReadText();
        ReadOnlySpan<char> name = text.AsSpan(start, length);
        at = start + length + 1;
        int slot = length == 0 ? 0 : (name[0] * 31 + name[length / 2] * 7 + name[^1] + length * 13) & (names.Length - 1);
        if (names[slot] is { } known && name.SequenceEqual(known)) return known;
        Take(ValueSize + 2 * length);
        return names[slot] = name.ToString();
    }

    private string ReadText()
    {
        int start = ++at;
        StringBuilder? unescaped = null;
        while (true)
        {
            int length = text.AsSpan(at).IndexOfAny('"', '\\');
            if (length < 0)
            {
                at = start - 1;
                throw Error("a text has no end");
            }
            int end = at + length;
            if (text[end] == '"')
            {
                Take(ValueSize + 2 * length);
                string rest = text.Substring(at, length);
                at = end + 1;
                return unescaped == null ? rest : unescaped.Append(rest).ToString();
            }
            unescaped ??= new StringBuilder();
            unescaped.Append(text, at, length);
            at = end + 1;
            unescaped.Append(ReadEscape());
        }
    }

    private char ReadEscape()
    {
        if (at == text.Length) throw Error("it ends too early");
        switch (text[at++])
        {
            case '"': return '"';
            case '\\': return '\\';
            case '/': return '/';
            case 'b': return '\b';
            case 'f': return '\f';
            case 'n': return '\n';
            case 'r': return '\r';
            case 't': return '\t';
            case 'u':
                ReadOnlySpan<char> digits = text.AsSpan(at, Math.Min(4, text.Length - at));
                if (digits.Length < 4
                    || !ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code))
                    throw Error("\"\\u\" needs four hexadecimal digits");
                at += 4;
                return (char)code;
            default:
                at--;
                throw Error($"\"\\{text[at]}\" means nothing");
        }
    }

    private object? ReadWord(string word, object? value)
    {
        if (string.CompareOrdinal(text, at, word, 0, word.Length) != 0) throw Error($"\"{text[at]}\" begins no value");
        at += word.Length;
        return value;
    }

    private object ReadNumber()
    {
        int start = at;
        bool isWhole = true;
        for (; at < text.Length; at++)
        {
            char c = text[at];
            if (c is '.' or 'e' or 'E') isWhole = false;
            else if (c is not ((>= '0' and <= '9') or '-' or '+')) break;
        }
        ReadOnlySpan<char> digits = text.AsSpan(start, at - start);
        if (isWhole && int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
        {
            int box = number - SmallestBox;
            if ((uint)box < (uint)boxes.Length) return boxes[box];
            Take(ValueSize);
            return number;
        }
        Take(ValueSize);
        if (float.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out float real)) return real;
        at = start;
        throw Error(digits.IsEmpty ? $"\"{text[at]}\" begins no value" : $"\"{digits}\" is no number");
    }

    private void SkipBlanks()
    {
        while (at < text.Length && text[at] is ' ' or '\n' or '\r' or '\t') at++;
    }

    private readonly JsonFormatException Error(string what)
    {
        int end = Math.Min(at, text.Length);
        ReadOnlySpan<char> before = text.AsSpan(0, end);
        return new JsonFormatException(
            $"Line {before.Count('\n') + 1}, character {end - before.LastIndexOf('\n')}: {what}", end);
    }
}
