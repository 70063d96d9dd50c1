using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class JsonTests
{
    [Fact]
    public void Numbers_are_whole_or_real()
    {
        var numbers = (List<object?>)Json.Parse("[1, -2, 1.0, 1E-05, 2E+07, 3000000000, 007]")!;
        Assert.Equal([1, -2, 1f, 0.00001f, 20000000f, 3000000000f, 7], numbers);
    }

    [Fact]
    public void Texts_survive()
    {
        string text = string.Concat(Enumerable.Range(0, 0x180).Select(i => (char)i)) + "星\uD83C\uDF1F";
        Assert.Equal(text, Json.Parse(Json.Write(text)));
        Assert.Equal("a\r\n\tb/", Json.Parse("\"a\r\n\tb\\/\""));
    }

    [Fact]
    public void Reading_can_stop_at_a_member()
    {
        Dictionary<string, object?>? head = Json.ParseObject("""{ "a": { "actions": 1 }, "b": 2, "actions": [ damaged""",
            stopAt: "actions");
        Assert.Equal(["a", "b"], head!.Keys);
    }

    [Fact]
    public void Errors_say_where() =>
        Assert.Equal("Line 2, character 8: a \",\" or \"}\" is missing",
            Assert.Throws<FormatException>(() => Json.Parse("{\n\"a\": 1 \"b\": 2 }")).Message);
}
