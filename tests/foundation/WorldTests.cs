/*
 * Checks the game's world table and the lookups built on it, in QuorBase for level names and in
 * GCNS for worlds and their files. Most tests read GCNS.worldData and GCNS.allWorlds as loaded, so
 * a change to the data can fail them as well as a change to the code. The decoding test builds an
 * entry of its own.
 */
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Foundation;

public class WorldTests : EngineTest
{
    /// <summary>
    /// Level X comes between 3 and 4, and the first level is its own predecessor.
    /// </summary>
    [Theory]
    [InlineData("1-2", "1-1", "1-3")]
    [InlineData("1-3", "1-2", "1-X")]
    [InlineData("1-X", "1-3", "1-4")]
    [InlineData("1-1", "1-1", "1-2")]
    public void The_previous_and_next_level_are_in_the_same_world(string level, string previous, string next)
    {
        // The field is static and outlives the test, so it goes back to null below.
        scrController.currentWorldString = "1";
        Assert.Equal((previous, next), (QuorBase.GetPreviousLevelName(level), QuorBase.GetNextLevelName(level)));
        scrController.currentWorldString = null;
    }

    /// <summary>
    /// X counts as the fourth level of world 1. With 3-2 at 10, the first two worlds have eight
    /// levels between them.
    /// </summary>
    [Theory]
    [InlineData("1-1", 1)]
    [InlineData("1-X", 4)]
    [InlineData("3-2", 10)]
    [InlineData("XF-X", null)]
    public void Levels_of_numbered_worlds_are_numbered_consecutively_and_others_not_at_all(string level, int? number) =>
        Assert.Equal(number, QuorBase.GetOverallLevelNumber(level));

    [Fact]
    public void Only_finished_worlds_are_offered()
    {
        Assert.True(GCNS.worldData.ContainsKey("B"));
        Assert.All(GCNS.allWorlds, static world => Assert.False(GCNS.worldData[world].doNotBuild));
        // Assert.All passes on an empty list, so one known world has to be present.
        Assert.Contains("1", GCNS.allWorlds);
    }

    [Fact]
    public void No_two_worlds_share_their_saves() => Assert.Distinct(GCNS.worldData.Values.Select(static world => world.index));

    /// <summary>
    /// The worlds of April Fools' Day use the files of numbered worlds. The rope world's key also ends with J, but it isn't one
    /// of them.
    /// </summary>
    [Fact]
    public void April_Fools_worlds_are_recognised_by_their_keys()
    {
        Assert.Equal(["1J", "2J", "3J"], GCNS.worldData.Keys.Where(GCNS.IsJokerWorld));
        Assert.All(GCNS.worldData.Where(static world => GCNS.IsJokerWorld(world.Key)), static world => Assert.False(world.Value.doNotBuild));
        Assert.Equal("levels/RJ/main.korvex", GCNS.LevelFile("RJ", "main"));
    }

    /// <summary>In the world table, levelCount includes the large level, which has another file name.</summary>
    [Fact]
    public void The_level_count_of_each_world_matches_its_files()
    {
        // With a levelCount of 4, sub1 to sub3 must exist and sub4 must not, so a count that is
        // too high fails as well as one that is too low.
        foreach (string world in GCNS.allWorlds.Where(static world => GCNS.worldData[world].internalLevel))
            for (int number = 1, count = GCNS.worldData[world].levelCount; number <= count; number++)
                Assert.True(Content.Exists($"levels/{world}/sub{number}.{GCS.levelExtension}") == (number < count),
                    $"{world}-{number}: LevelMetadata.json has a levelCount of {count}");
    }

    [Fact]
    public void The_error_for_an_invalid_world_names_the_property_that_is_invalid()
    {
        var world = new Dictionary<string, object?>
        {
            ["index"] = 1, ["levelCount"] = 4, ["speedTrial"] = 1, ["hasCheckpoints"] = true, ["island"] = "pemmel",
        };
        // Only speedTrial differs between the two calls: the integer 1 is refused, the float 1.5
        // accepted.
        Assert.Contains("speedTrial", Assert.Throws<FormatException>(() => GCNS.WorldData.Decode("7", world)).Message);
        world["speedTrial"] = 1.5f;
        Assert.True(GCNS.WorldData.Decode("7", world).isPemmel);
    }
}
