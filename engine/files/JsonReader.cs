/*
 * Turns a JSON text into plain values in a single forward pass by recursive descent. ReadAll
 * starts it, ReadValue picks a method by the next character, and ReadObject and ReadList call
 * ReadValue again for what they contain. The methods share one position: a read method begins at
 * the first character of its piece and, on success, leaves the position just behind it. Depth and
 * estimated memory are counted on the way, and breaking either limit ends the reading with the
 * same kind of exception as a syntax error. Nothing is reset afterwards, so an instance serves for
 * one call of ReadAll.
 */
using System.Globalization;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>
/// Reads a JSON text. More lenient than the standard, above all in two points, because stored files need it: strings may contain
/// raw line breaks and other control characters, and a comma is allowed before a closing bracket.
/// </summary>
internal struct JsonReader(string text, string? onlyMember)
{
    /// <summary>Maximum nesting depth. Deeper texts are damaged or hostile, and could overflow the stack.</summary>
    private const int MaxDepth = 256;
    /// <summary>
    /// Maximum memory for the values, roughly, in bytes. Many small values can take dozens of times as much as their text. No
    /// playable level comes near this limit.
    /// </summary>
    private const long MaxMemory = 200_000_000;
    /// <summary>
    /// Rough costs in bytes that CountMemory adds up; ValueSize is the fixed part of a string or of
    /// a newly boxed number.
    /// </summary>
    private const int ObjectSize = 100, MemberSize = 28, ListSize = 32, ItemSize = 12, ValueSize = 24;
    private const int MinBoxed = -128;
    private const int MaxCachedLength = 32;

    /// <summary>
    /// Holds -128 to 895, so that frequent small numbers share one object each instead of being
    /// boxed anew.
    /// </summary>
    private static readonly object[] boxedIntegers = Enumerable.Range(MinBoxed, 1024).Select(static i => (object)i).ToArray();
    private static readonly object boxedTrue = true, boxedFalse = false;

    /// <summary>
    /// The length must stay a power of two, because ReadCachedString uses length - 1 as a bit mask.
    /// </summary>
    private readonly string?[] cachedStrings = new string?[1024];
    private int position;
    /// <summary>
    /// Number of brackets open around the position; 1 means directly inside the outermost object or
    /// list.
    /// </summary>
    private int depth;
    private int lastMemberCount;
    private bool hasFoundMember;
    private long usedMemory;

    public object? ReadAll()
    {
        // A byte order mark is no JSON whitespace, so it is stepped over here.
        if (text.StartsWith('\uFEFF')) position = 1;
        object? value = ReadValue();
        // After an early stop the rest of the text is unread, so the check for trailing characters
        // would fail wrongly.
        if (hasFoundMember) return value;
        SkipWhitespace();
        return position == text.Length ? value : throw Error("there is more after its end");
    }

    private object? ReadValue()
    {
        SkipWhitespace();
        if (position == text.Length) throw Error("it ends too early");
        switch (text[position])
        {
            case '{':
                return ReadObject();
            case '[':
                return ReadList();
            case '"':
                return ReadCachedString();
            case 't':
                return ReadLiteral("true", boxedTrue);
            case 'f':
                return ReadLiteral("false", boxedFalse);
            case 'n':
                return ReadLiteral("null", null);
            default:
                return ReadNumber();
        }
    }

    private Dictionary<string, object?> ReadObject()
    {
        // Neighbouring objects are usually alike, so reserve room for as many members as the last one had.
        int capacity = lastMemberCount;
        // Counted before the dictionary reserves its room, so that the limit strikes before the
        // allocation. With room for 3, an object of 5 different members costs 100 + 3 * 28 here
        // and 2 * 56 below, 296 in all.
        CountMemory(ObjectSize + MemberSize * capacity);
        var members = new Dictionary<string, object?>(capacity);
        Open();
        while (!TryClose('}'))
        {
            // TryClose has skipped the whitespace and made sure that a character is left, so this
            // index is valid.
            if (text[position] != '"') throw Error("a member's name is missing");
            string name = ReadCachedString();
            SkipWhitespace();
            if (position == text.Length || text[position] != ':') throw Error($"there is no \":\" after \"{name}\"");
            position++;
            if (depth == 1 && onlyMember != null && name != onlyMember) SkipValue();
            else
            {
                if (members.Count >= capacity) CountMemory(2 * MemberSize);
                // A repeated name overwrites the earlier value. With onlyMember, however, the
                // first occurrence wins, since reading stops there.
                members[name] = ReadValue();
                // Nested objects have closed by now, so depth is again that of this object. A
                // member of the same name deeper down doesn't count.
                hasFoundMember = depth == 1 && name == onlyMember;
                if (hasFoundMember) return members;
            }
            SkipComma('}');
        }
        lastMemberCount = members.Count;
        return members;
    }

    /// <summary>Skips a value, looking only at brackets, commas and strings.</summary>
    private void SkipValue()
    {
        int openBrackets = 0;
        while (true)
        {
            // When "c" is wanted from {"a":[1,{"b":2}],"c":3}, the count goes 1, 2, 1, 0 over the
            // value of "a", and the comma behind it ends the loop. That comma is left for
            // SkipComma.
            int length = text.AsSpan(position).IndexOfAny("\"{}[],");
            if (length < 0) throw Error("it ends too early");
            position += length;
            char character = text[position];
            if (openBrackets == 0 && (character is ',' or '}')) return;
            if (character is '{' or '[') openBrackets++;
            else if (character is '}' or ']') openBrackets--;
            else if (character == '"') SkipString();
            position++;
        }
    }

    /// <summary>Moves to the closing quotation mark.</summary>
    private void SkipString()
    {
        // Steps over the opening quotation mark first, then over each backslash together with the
        // character it escapes, so that \" doesn't end the string.
        for (position++; ; position += 2)
        {
            // A backslash as the last character moves the position one past the end, where AsSpan
            // would throw without the Min.
            int length = text.AsSpan(Math.Min(position, text.Length)).IndexOfAny('"', '\\');
            if (length < 0) throw Error("a text has no end");
            position += length;
            if (text[position] == '"') return;
        }
    }

    private List<object?> ReadList()
    {
        var items = new List<object?>();
        CountMemory(ListSize);
        Open();
        while (!TryClose(']'))
        {
            CountMemory(ItemSize);
            items.Add(ReadValue());
            SkipComma(']');
        }
        return items;
    }

    private void CountMemory(int bytes)
    {
        usedMemory += bytes;
        if (usedMemory > MaxMemory) throw Error("it holds more than there is room for");
    }

    private void Open()
    {
        // The outermost bracket makes depth 1, so 256 levels pass and the 257th is refused before
        // the recursion goes deeper.
        if (++depth > MaxDepth) throw Error("it is nested too deeply");
        position++;
    }

    private bool TryClose(char closingBracket)
    {
        SkipWhitespace();
        if (position == text.Length) throw Error($"a \"{closingBracket}\" is missing");
        if (text[position] != closingBracket) return false;
        position++;
        depth--;
        return true;
    }

    private void SkipComma(char closingBracket)
    {
        // Accepts a comma without looking at what follows; TryClose runs next, which is why a
        // comma before the closing bracket is allowed. At the end of the text it does nothing, and
        // TryClose reports the missing bracket.
        SkipWhitespace();
        if (position < text.Length && text[position] == ',') position++;
        else if (position < text.Length && text[position] != closingBracket) throw Error($"a \",\" or \"{closingBracket}\" is missing");
    }

    /// <summary>
    /// Reads a string. Short ones are usually cached, because the same names and values occur thousands of times.
    /// </summary>
    private string ReadCachedString()
    {
        int start = position + 1, length = text.AsSpan(start).IndexOfAny('"', '\\');
        // The position hasn't moved yet, so ReadString starts at the same opening quotation mark.
        if (length is < 0 or > MaxCachedLength || text[start + length] == '\\') return ReadString();
        ReadOnlySpan<char> name = text.AsSpan(start, length);
        position = start + length + 1;
        // "id" gives 105 * 31 + 100 * 7 + 100 + 2 * 13 = 4081, and the mask leaves slot 1009. An
        // empty string has no characters to index and takes slot 0.
        int slot = length == 0 ? 0 : (name[0] * 31 + name[length / 2] * 7 + name[^1] + length * 13) & (cachedStrings.Length - 1);
        // Different strings can share a slot, so the text is compared; on a mismatch the newcomer
        // replaces the old entry. A hit costs no memory.
        if (cachedStrings[slot] is { } cached && name.SequenceEqual(cached)) return cached;
        CountMemory(ValueSize + 2 * length);
        return cachedStrings[slot] = name.ToString();
    }

    private string ReadString()
    {
        int start = ++position;
        StringBuilder? unescaped = null;
        while (true)
        {
            int length = text.AsSpan(position).IndexOfAny('"', '\\');
            if (length < 0)
            {
                // Reports the opening quotation mark, since the end of the text would say little
                // about which string is open.
                position = start - 1;
                throw Error("a text has no end");
            }
            int end = position + length;
            if (text[end] == '"')
            {
                CountMemory(ValueSize + 2 * length);
                string rest = text.Substring(position, length);
                position = end + 1;
                return unescaped == null ? rest : unescaped.Append(rest).ToString();
            }
            // Created only at the first escape; a string without any is cut out of the text
            // directly.
            unescaped ??= new StringBuilder();
            unescaped.Append(text, position, length);
            position = end + 1;
            unescaped.Append(ReadEscape());
        }
    }

    private char ReadEscape()
    {
        if (position == text.Length) throw Error("it ends too early");
        switch (text[position++])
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
                ReadOnlySpan<char> digits = text.AsSpan(position, Math.Min(4, text.Length - position));
                if (digits.Length < 4
                    || !ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code))
                    throw Error("\"\\u\" needs four hexadecimal digits");
                position += 4;
                // Gives one UTF-16 unit. A character beyond 16 bits is written as two escapes,
                // which ReadString appends one after the other.
                return (char)code;
            default:
                // Steps back so that the error points at the unknown character.
                position--;
                throw Error($"\"\\{text[position]}\" means nothing");
        }
    }

    private object? ReadLiteral(string literal, object? value)
    {
        if (string.CompareOrdinal(text, position, literal, 0, literal.Length) != 0) throw Error($"\"{text[position]}\" begins no value");
        position += literal.Length;
        return value;
    }

    private object ReadNumber()
    {
        int start = position;
        bool isInteger = true;
        for (; position < text.Length; position++)
        {
            char c = text[position];
            // Only collects characters that can occur in numbers; the parsers below judge their
            // order, so "1-2" is taken whole and then refused.
            if (c is '.' or 'e' or 'E') isInteger = false;
            else if (c is not ((>= '0' and <= '9') or '-' or '+')) break;
        }
        ReadOnlySpan<char> digits = text.AsSpan(start, position - start);
        // A whole number outside 32 bits fails here and is read as a float below: 3000000000
        // becomes 3E+09.
        if (isInteger && int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
        {
            int index = number - MinBoxed;
            // The cast turns negative indexes into huge ones, so one comparison checks both ends:
            // 5 has index 133, while -129 gives -1 and falls outside.
            if ((uint)index < (uint)boxedIntegers.Length) return boxedIntegers[index];
            CountMemory(ValueSize);
            return number;
        }
        CountMemory(ValueSize);
        if (float.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out float real)) return real;
        position = start;
        throw Error(digits.IsEmpty ? $"\"{text[position]}\" begins no value" : $"\"{digits}\" is no number");
    }

    private void SkipWhitespace()
    {
        while (position < text.Length && text[position] is ' ' or '\n' or '\r' or '\t') position++;
    }

    private readonly JsonFormatException Error(string message)
    {
        // SkipString can leave the position past the end, hence the Min.
        int end = Math.Min(position, text.Length);
        ReadOnlySpan<char> before = text.AsSpan(0, end);
        return new JsonFormatException(
            $"Line {before.Count('\n') + 1}, character {end - before.LastIndexOf('\n')}: {message}", end);
    }
}
