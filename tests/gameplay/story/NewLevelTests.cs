/*
 * Checks what NewLevel.Create makes from the example level, and that the example itself is sound.
 * Creation runs on copies in the test's Folder, so the real sources are only read. The lists name
 * the shared files that a new level must be added to.
 */
using System.Text.Json;
using Tessaroon.Engine;
using Tessaroon.Probe;
using Tessaroon.Studio;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The files of a new story level, as created by "./studio new".</summary>
public class NewLevelTests : PlayTest
{
    /// <summary>
    /// Paths are relative to Sources. The metadata must stay last, because the test below parses
    /// lists[^1] as JSON.
    /// </summary>
    private static readonly string[] lists =
    [
        "game/level/scores/StoryScores.cs", "content/studio/levels/StoryWorlds.cs", "game/scripted/story/StoryLevels.cs",
        "content/localization/English/levels.txt", "content/data/LevelMetadata.json",
    ];

    private static string Sources => Path.Combine(Content.Root, "..");

    [Fact]
    public void The_path_of_the_example_level_matches_its_score()
    {
        string path = Path.Combine(Folder, "main.korvex");
        PondRoad.Make().Save(path);
        // Saves the example path, builds its tiles and compares them with the score. An empty
        // result means that no difference was found.
        Assert.Empty(PathCheck.FindDifferences(LevelTiles.Build(path, Host), PondScore.Normal));
    }

    [Fact]
    public void The_example_name_in_the_guides_is_not_taken()
    {
        // The pattern also finds longer names such as LakeHouse.cs, so the exact names are
        // compared afterwards.
        string[] taken = Directory.GetFiles(Sources, "Lake*.cs", SearchOption.AllDirectories);
        bool isFree = !taken.Any(static file =>
            Path.GetFileNameWithoutExtension(file) is "Lake" or "LakeRoad" or "LakeScore" or "LakeFigure" or "LakeLevel");
        Assert.True(isFree, "The guides tell readers to run \"./studio new T9 Lake\", which needs this name. "
            + "Rename your level, or change the example in README.md, ARCHITECTURE.md and content/studio/README.md");
    }

    [Fact]
    public void A_new_level_gets_its_own_names_and_is_added_to_each_list()
    {
        IEnumerable<string> first = Directory.GetFiles(Path.Combine(Sources, "content/studio/first"))
            .Select(static file => Path.GetRelativePath(Sources, file));
        foreach (string file in first.Concat(lists))
        {
            // File.Copy doesn't create folders, so they are made first.
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(Folder, file))!);
            File.Copy(Path.Combine(Sources, file), Path.Combine(Folder, file));
        }
        // Null means success, and any other result is a message. This call must come first,
        // because the next two are refused for the id and the files it has taken. The last two
        // fail because of a name that isn't allowed and the name of the example.
        Assert.Null(NewLevel.Create(Folder, "Q8", "Lake"));
        Assert.Contains("\"Q8\"", NewLevel.Create(Folder, "Q8", "Sea"));
        Assert.Contains("LakeScore.cs", NewLevel.Create(Folder, "Q9", "Lake"));
        Assert.Equal(NewLevel.Usage, NewLevel.Create(Folder, "Q9", "../Sea"));
        Assert.Contains("Pond", NewLevel.Create(Folder, "Q9", "Pond"));

        // The pattern leaves out the first letter to match both "Lake" and "lake".
        string[] made = [.. Directory.GetFiles(Folder, "*ake*", SearchOption.AllDirectories)];
        Assert.Equal(6, made.Length);
        // Nothing of the example's name or id may be left, in upper or lower case.
        Assert.All(made, static file => Assert.DoesNotMatch("(?i)pond|T9", File.ReadAllText(file)));
        foreach (string list in lists)
        {
            string[] before = File.ReadAllLines(Path.Combine(Sources, list)), after = File.ReadAllLines(Path.Combine(Folder, list));
            // Except leaves the lines that are new or changed, and the new id must be among them.
            Assert.Contains("Q8", string.Join('\n', after.Except(before)));
        }
        using JsonDocument worlds = JsonDocument.Parse(File.ReadAllText(Path.Combine(Folder, lists[^1])));
        // A new world must not share its index with an existing one.
        Assert.Distinct(worlds.RootElement.EnumerateObject().Select(static world => world.Value.GetProperty("index").GetInt32()));
    }
}
