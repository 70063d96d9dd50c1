/*
 * Pins down what the JSON reader accepts, which types it returns, and how it fails on damaged or
 * oversized text.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class JsonTests
{
    [Fact]
    public void Integers_that_fit_are_read_as_int_and_all_other_numbers_as_float()
    {
        var numbers = (List<object?>)Json.Parse("[1, -2, 1.0, 1E-05, 2E+07, 3000000000, 007]")!;
        // 3000000000 exceeds int.MaxValue and becomes a float, as does 1.0 because of its point.
        // Leading zeros are accepted.
        Assert.Equal([1, -2, 1f, 0.00001f, 20000000f, 3000000000f, 7], numbers);
    }

    [Fact]
    public void Special_characters_in_strings_survive_writing_and_reading()
    {
        string text = string.Concat(Enumerable.Range(0, 0x180).Select(i => (char)i)) + "星\uD83C\uDF1F";
        Assert.Equal(text, Json.Parse(Json.Write(text)));
        // Raw line breaks and tabs inside a string are accepted, and "\/" is read as "/".
        Assert.Equal("a\r\n\tb/", Json.Parse("\"a\r\n\tb\\/\""));
    }

    [Fact]
    public void A_single_member_can_be_read_without_the_others()
    {
        const string text = """{ "a": [{ "b": "}\\" }, "\"]"], "c": 1.5e3, "b": { "a": 2 }, "d": [ damaged""";
        // Brackets and quotes inside strings and the nested "b" must not mislead the search, which
        // ends before the damaged "d".
        Dictionary<string, object?> read = Json.ParseObject(text, onlyMember: "b")!;
        Assert.Equal(2, ((Dictionary<string, object?>)Assert.Single(read).Value!)["a"]);
        Assert.Null(Json.ParseObject(text, onlyMember: "e"));
    }

    [Fact]
    public void Texts_that_would_need_too_much_memory_are_refused() =>
        Assert.Contains("more than there is room for", Assert.Throws<JsonFormatException>(
            static () => Json.Parse("[" + string.Concat(Enumerable.Repeat("[],", 8_000_000)))).Message);

    /// <summary>
    /// Counting starts at 1 and blanks are skipped: character 8 is the quote before b.
    /// </summary>
    [Fact]
    public void Error_messages_name_the_line_and_character() =>
        Assert.Equal("Line 2, character 8: a \",\" or \"}\" is missing",
            Assert.Throws<JsonFormatException>(() => Json.Parse("{\n\"a\": 1 \"b\": 2 }")).Message);
}
