/*
 * Checks the entries that list levels and folders, which are built from the settings of a level
 * without decoding the rest of its file. ParseSettings cuts the settings out of the text and
 * Decode judges them, while Read and ReadFile do the whole job for a text or a path. The tests put
 * the fragment Texts into the settings and vary what stands around it.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Level;

public class LevelEntryTests : LevelTest
{
    /// <summary>
    /// Attributes take only constants, so this marker is replaced by the long text when the test
    /// runs.
    /// </summary>
    private const string LongPath = "a long path";
    private const string Texts = "\"song\": \"Rain\", \"artist\": \"Ona\", \"author\": \"Pim\"";

    /// <summary>
    /// An unknown hitsound or a malformed volume is an error in version 15 but accepted in 16,
    /// which may have values this version does not know. An empty list of mods requires none.
    /// </summary>
    [Theory]
    [InlineData("\"version\": 15", LoadResult.Successful)]
    [InlineData("\"bpm\": 90", LoadResult.Successful)]
    [InlineData("\"version\": 16", LoadResult.FutureVersion)]
    [InlineData("\"version\": 16, \"hitsound\": \"Unheard\", \"volume\": {}", LoadResult.FutureVersion)]
    [InlineData("\"version\": 15, \"hitsound\": \"Unheard\"", LoadResult.Error)]
    [InlineData("\"requiredMods\": []", LoadResult.Successful)]
    [InlineData("\"requiredMods\": [\"Other\"]", LoadResult.ModRequired)]
    [InlineData("\"volume\": {}", LoadResult.Error)]
    public void Levels_with_mods_or_errors_are_not_listed_but_newer_versions_may_have_unknown_values(string setting, LoadResult result)
    {
        var entry = new LevelDataCLS();
        entry.Setup();
        // The text breaks off after the settings and is not valid JSON as a whole, so this works
        // only if nothing behind them is parsed.
        bool isListed = entry.Decode(LevelDataCLS.ParseSettings($"{{\"settings\": {{{Texts}, {setting}}}, \"actions\": broken")!);

        Assert.Equal(result, entry.loadResult);
        Assert.Equal(result is LoadResult.Successful or LoadResult.FutureVersion, isListed);
        if (isListed) Assert.Equal(("Rain", "Ona"), (entry.title, entry.artist));
    }

    [Theory]
    [InlineData("", "\"actions\": []")]
    [InlineData("\"actions\": [],", "\"angleData\": []")]
    [InlineData(LongPath, "\"actions\": []")]
    public void Settings_are_found_anywhere_in_the_file(string before, string behind)
    {
        // Puts 600,000 digits before the settings, so looking at just the start of the file would
        // not find them.
        string path = Path.GetTempFileName(), angles = $"\"angleData\": [{new string('1', 600_000)}],";
        File.WriteAllText(path, $"{{{before.Replace(LongPath, angles)} \"settings\": {{{Texts}}}, {behind}}}");
        Assert.Equal("Rain", LevelDataCLS.ReadFile(path)?.title);
        File.Delete(path);
    }

    [Theory]
    [InlineData("{\"settings\": 5}")]
    [InlineData("[]")]
    [InlineData("")]
    public void Files_without_settings_are_not_listed(string text) => Assert.Null(LevelDataCLS.Read(text));

    [Fact]
    public void The_results_key_depends_on_author_artist_and_title_and_stays_after_renaming()
    {
        LevelDataCLS entry =
            LevelDataCLS.Read($"{{\"settings\": {{{Texts}, \"levelTags\": \"a, b,c\", \"previewIconColor\": \"?\"}}}}")!;
        var folder = new FolderDataCLS("Rain", 1, "Ona", "Pim", "", "", "", Color.White, "");
        // Pins the start of the key, because a different calculation would no longer match results
        // stored under the old one.
        Assert.Equal("beff", entry.Hash[..4]);
        Assert.Equal(entry.Hash, folder.Hash);
        Assert.True(folder.Rename("Snow"));
        Assert.Equal(entry.Hash, folder.Hash);

        Assert.Equal(["a", "b", "c"], entry.tags);
        // An empty text gives one empty tag, not an empty list.
        Assert.Equal([""], folder.tags);
        Assert.Equal(Color.Black, entry.previewIconColor);
        Assert.True(entry.isLevel);
        // Works on null because isFolder is an extension; an ordinary member would throw.
        Assert.False(((GenericDataCLS?)null).isFolder);
    }
}
