/*
 * Checks that a level file which can't be loaded leaves the open level as it was. The constructor
 * loads a good level and then collects log lines, and every case goes through AssertRefused, which
 * tries to load into that same level. Damage makes the broken texts from an intact file, and Write
 * stores each in a temporary folder that Dispose deletes.
 */
using System.Text.RegularExpressions;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Level;

/// <summary>
/// A file that can't be loaded results in an error status and one line in the log, and the open level stays unchanged.
/// </summary>
public class DamagedFileTests : LevelTest
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<LogEntry> lines = [];
    private readonly LevelData open = new();

    public DamagedFileTests()
    {
        Assert.True(open.LoadLevel(Fixture("v14.korvex"), out _));
        Log.SilenceConsole();
        Log.Written += lines.Add;
    }

    /// <summary>
    /// Log.Written outlives the test, so the handler has to be removed, or later tests would still
    /// add to this list.
    /// </summary>
    public override void Dispose()
    {
        Log.Written -= lines.Add;
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void Files_with_a_hundred_kinds_of_damage_are_refused()
    {
        string whole = File.ReadAllText(Fixture("v15.korvex"));
        // Different edits can give the same text, so duplicates are removed before counting. An
        // edit that finds nothing to replace would return the intact file, which loads and fails
        // the test, so the fixture must contain each member named in Damage.
        List<string> damaged = Damage(whole).Distinct().ToList();
        Assert.True(damaged.Count >= 100, $"{damaged.Count} kinds");
        foreach (string text in damaged) AssertRefused(Write(text), LoadResult.Error, text);
    }

    [Fact]
    public void Levels_that_cannot_be_loaded_are_refused_with_the_right_status()
    {
        // A missing file, a missing folder and a path that is a folder share one status, while an
        // empty path is an error.
        AssertRefused(Path.Combine(folder, "missing.korvex"), LoadResult.MissingFile);
        AssertRefused(Path.Combine(folder, "missing", "main.korvex"), LoadResult.MissingFile);
        AssertRefused(folder, LoadResult.MissingFile);
        AssertRefused("", LoadResult.Error);
        // Version 16 is refused as too new. The next file has version 15 and is refused for its
        // required mod instead.
        AssertRefused(Write("""{ "angleData": [0], "settings": { "version": 16 }, "actions": [] }"""), LoadResult.FutureVersion);
        AssertRefused(Write("""{ "angleData": [0], "settings": { "version": 15, "requiredMods": ["Any"] }, "actions": [] }"""),
            LoadResult.ModRequired);
        AssertRefused(Write("""
            { "angleData": [0], "settings": {}, "actions": [], "decorations": [{"floor": 0, "eventType": "AddText"}] }
            """), LoadResult.Error);
        // AssertRefused clears the list before loading, so this is the line of the file just
        // above.
        Assert.Contains("neither \"parallax\" nor", lines[0].Text);
        // The JSON is well formed here, and the file is refused for its 200,001 angles.
        string tooLong = string.Join(',', Enumerable.Repeat('0', 200_001));
        AssertRefused(Write($$"""{ "angleData": [{{tooLong}}], "settings": {}, "actions": [] }"""), LoadResult.Error);
    }

    private void AssertRefused(string path, LoadResult expected, string text = "")
    {
        // The encoded text stands for the whole level, so a load that fails halfway and leaves a
        // partial change behind is noticed.
        string before = open.Encode();
        lines.Clear();
        bool isLoaded = open.LoadLevel(path, out LoadResult status);
        Assert.True(!isLoaded && status == expected && lines.Count == 1,
            $"{status}, {string.Join(" / ", lines.Select(l => l.Text))}\n{text}");
        Assert.Equal(before, open.Encode());
    }

    /// <summary>
    /// Each call overwrites the same file, so it has to be loaded before the next call.
    /// </summary>
    private string Write(string text)
    {
        string path = Path.Combine(folder, "main.korvex");
        File.WriteAllText(path, text);
        return path;
    }

    private static IEnumerable<string> Damage(string whole)
    {
        // Files that are cut off anywhere before the last bracket.
        int end = whole.LastIndexOf('}');
        // The first text is empty, and the last ends at 39/40 of the way to the final bracket,
        // which is itself left out in all of them.
        for (int i = 0; i < 40; i++) yield return whole[..(end * i / 40)];

        // Files in which a bracket, colon or quotation mark is missing.
        MatchCollection marks = Regex.Matches(whole, @"[][{}]|(?<="")(?=: )|""(?=eventType)");
        for (int i = 0; i < marks.Count; i++) yield return whole.Remove(marks[i].Index, 1);

        // Files in which a member is missing or has a value of the wrong type.
        string[] wrong = ["{}", "[]", "[1]", "\"?\"", "[\"a\", \"b\"]", "[1, 2, 3]"];
        foreach (string member in new[] { "\"positionOffset\": [null, 3.25]", "\"ease\": \"OutBack\"",
            "\"velocity\": [[-1, -2], [1, null]]", "\"active\": false", "\"floor\": 3", "\"version\": 15" })
            foreach (string value in wrong)
                if (!IsAccepted(member, value)) yield return whole.Replace(member, member[..(member.IndexOf(':') + 2)] + value);
        foreach (string name in new[] { "angleData", "settings", "actions", "eventType" })
            yield return whole.Replace($"\"{name}\"", "\"other\"");

        // The first two are valid JSON but no object, and the third is nested 100,000 levels deep.
        yield return "null";
        yield return "[]";
        yield return new string('[', 100_000);
        yield return whole + "}";
        // The rest are an unknown event name, a number with two points, an unknown escape and a
        // Unicode escape that is too short.
        yield return whole.Replace("SetSpeed", "SetSped");
        yield return whole.Replace("22.5", "22.5.5");
        yield return whole.Replace("\\\\path", "\\q");
        yield return whole.Replace("\\\\path", "\\u12");
    }

    /// <summary>Any text other than "Enabled" means off.</summary>
    private static bool IsAccepted(string member, string value) =>
        member.StartsWith("\"active\"", StringComparison.Ordinal) && value == "\"?\"";
}
