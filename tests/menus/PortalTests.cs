/*
 * Tests what the level select map shows for saved progress, and the layout classes behind its
 * medals and lights. The map tests write results to Persistence first, then enter the scene and
 * read the texts, colours or alphas of its objects. The layout tests need no map: they build a few
 * scene objects by hand, call the layout method and compare positions. World numbers in
 * Persistence start at 0, so world 0 belongs to portal "1".
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Signs, medals and lights of the portals on the map.</summary>
public class PortalTests : MapTest
{
    /// <summary>
    /// In the expected texts "|" stands for a line break. Completion 1 with accuracy 0 reads as a
    /// win with checkpoints, and an accuracy above 1 is split, so 1.05 becomes "100% + 5.00%".
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "No result yet")]
    [InlineData(3, 0.5f, 0, "Attempts: 3|50.00% complete")]
    [InlineData(23, 1, 0.9842f, "Attempts: 23|Complete||Accuracy|98.42%")]
    [InlineData(23, 1, 1.05f, "Attempts: 23|Complete||Accuracy|100% + 5.00%")]
    [InlineData(2, 1, 0, "Complete|with checkpoints")]
    public void A_portal_shows_the_results_of_its_world(int attempts, float completion, float accuracy, string shown)
    {
        Persistence.SetWorldAttempts(0, attempts);
        Persistence.SetPercentCompletion(0, completion);
        Persistence.SetBestPercentAccuracy(0, accuracy);
        Enter(GCNS.sceneLevelSelect);
        Assert.Equal(shown, scrPortal.portals["1"].statsText.text.Plain.Replace('\n', '|'));
    }

    /// <summary>
    /// The number of won worlds, and the texts that are visible then: those of the next closed path and, until world 5 is won, of
    /// the gap after it.
    /// </summary>
    [Theory]
    [InlineData(2, "2 / 5", "Win worlds 1 to 5", "Win worlds 1 to 5")]
    [InlineData(5, "Worlds 7 to 12")]
    [InlineData(6, "Win World B and the speed trials of worlds 1 to 6")]
    public void Signs_on_the_map_show_the_next_closed_path(int won, params string[] said)
    {
        for (int world = 0; world < won; world++) Persistence.SetPercentCompletion(world, 1);
        Persistence.playedFirst5WorldsCutscene = Persistence.playedWorld6Cutscene = true;
        Enter(GCNS.sceneLevelSelect);
        string[] all = ["Worlds 7 to 12", "Win World B and the speed trials of worlds 1 to 6", "Win worlds 1 to 5"];
        // Order makes the result independent of the order in which the texts are found, so the
        // expected texts must be listed in sorted order too. Duplicates are kept: "Win worlds 1 to
        // 5" appears twice for two wins because two active signs say it.
        Assert.Equal(said, World.FindAll<Text>().Where(static text => text.Object.IsActive).Select(static text => text.Plain)
            .Where(text => all.Contains(text) || text.EndsWith(" / 5", StringComparison.Ordinal)).Order());
    }

    /// <summary>The farther a line is from the middle of the circle, the less room it has.</summary>
    [Fact]
    public void Results_fit_into_the_round_window_of_their_portal()
    {
        Persistence.SetWorldAttempts(0, 31090);
        Persistence.SetPercentCompletion(0, 1);
        Persistence.SetBestPercentAccuracy(0, 0.9842f);
        Enter(GCNS.sceneLevelSelect);
        Wait(1);
        Transform board = scrPortal.portals["1"].statsText.Transform.Parent!;
        List<Text> lines = [.. board.Children.Select(static line => line.Object.Get<Text>()!).Where(static line => line.Enabled)];
        // These are the lines for attempts, completion, the word "Accuracy" and the percentage.
        // The blank line must not count as an enabled text.
        Assert.Equal(4, lines.Count);
        foreach (Text line in lines)
        {
            Vector2 corner = new(line.Line(0).Width / 2, MathF.Abs(line.RectTransform.AnchoredPosition.Y) + 0.3f * line.Size);
            Assert.InRange(corner.Length(), 1, 78);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_bonus_world_has_a_golden_name_once_it_is_played_perfectly(bool isPerfect)
    {
        Persistence.SetIsHighestPossibleAcc(Persistence.bonusWorldIndex, isPerfect);
        Enter(GCNS.sceneLevelSelect);
        Color gold = QuorBase.gc.goldTextColor, shown = scrPortal.portals["B"].sign.worldName.Color;
        // The alpha is set to 1 on both sides so that a name that is partly faded still compares
        // by its colour alone.
        Assert.Equal(isPerfect, shown.WithAlpha(1) == gold.WithAlpha(1));
    }

    [Fact]
    public void A_portal_shows_results_and_credits_while_the_planet_is_in_front_of_it()
    {
        Enter(GCNS.sceneLevelSelect);
        scrPortal portal = scrPortal.portals["1"];
        Assert.Equal((0f, 0f), (portal.stats.Alpha, portal.creditsCanvasGroup!.Alpha));
        Map.JumpToWorldPortal("1");
        Wait(1);
        // The comparison is exact, so any fade has to be finished within the second waited before
        // it.
        Assert.Equal((1f, 1f), (portal.stats.Alpha, portal.creditsCanvasGroup.Alpha));
        Walk("r");
        Wait(1);
        Assert.Equal((0f, 0f), (portal.stats.Alpha, portal.creditsCanvasGroup.Alpha));
    }

    /// <summary>
    /// Five medals alternate between two heights and advance by 1, half the spacing. Ten medals
    /// form rows of 3, 4 and 3 with the full spacing of 2, each centred on 0, so the rows
    /// interlock. The string also fixes the order: row by row, from left to right.
    /// </summary>
    [Theory]
    [InlineData(5, "-2,0.5 -1,-0.5 0,0.5 1,-0.5 2,0.5")]
    [InlineData(10, "-2,0.5 0,0.5 2,0.5 -3,-0.5 -1,-0.5 1,-0.5 3,-0.5 -2,-1.5 0,-1.5 2,-1.5")]
    public void Few_medals_form_a_zigzag_and_many_form_three_rows(int count, string places)
    {
        var layout = new SceneObject("Medals").Add<MedalLayout>();
        layout.medalSpacing = 2;
        layout.medalPrefab = new SceneObject("Medal");
        layout.medalPrefab.Add<Vorivi_Medal>();
        layout.Generate(count);
        Assert.Equal(places, string.Join(' ', layout.medals.Select(static medal =>
            FormattableString.Invariant($"{medal.Transform.LocalPosition.X},{medal.Transform.LocalPosition.Y}"))));
    }

    [Fact]
    public void Lit_lights_are_placed_according_to_their_number()
    {
        Transform[] lights = [.. Enumerable.Range(0, 3).Select(static i => new SceneObject($"{i}").Transform)];
        var crown = new WorldLightsDisplay_Crown { lights = lights };
        new SceneObject("Crown").Add(crown);
        // The lights stand for complete, perfect and speed trial in this order. Two are lit here,
        // so the outer ones must take the positions meant for a pair.
        crown.UpdateStates(isWorldComplete: true, isWorldPerfect: false, isWorldSpeedTrial: true, updatePositions: true);
        Assert.Equal([true, false, true], lights.Select(static light => light.Object.ActiveSelf));
        Assert.Equal((new Vector3(-1.503f, 1.169f, 0), new Vector3(1.509f, 1.167f, 0)),
            (lights[0].LocalPosition, lights[2].LocalPosition));
    }

    [Fact]
    public void Crystals_keep_their_random_look_and_the_largest_is_in_the_middle()
    {
        SpriteRenderer[] crystals = [.. Enumerable.Range(0, 3).Select(static i => new SceneObject($"{i}").Add<SpriteRenderer>())];
        Sprite small = WhiteSquare.Sprite, large = small with { PixelsPerUnit = 50 };
        // With a single entry in sprites, a random choice can only give the small one, which makes
        // the expected sprites predictable.
        var display = new WorldLightsDisplay_Crystals
        {
            lights = [.. crystals.Select(static one => one.Transform)], sprites = [small], bigCrystalSprite = large, spacing = 2,
        };
        new SceneObject("Crystals").Add(display);
        // Describes position, scale and rotation of the crystals as one string, so that two looks
        // can be compared at once.
        string Look(bool isPerfect)
        {
            display.UpdateStates(isWorldComplete: true, isPerfect, isWorldSpeedTrial: true, updatePositions: true);
            return string.Join(' ', crystals.Select(static one => $"{one.Transform.LocalPosition} {one.Transform.LocalScale} {one.Transform.LocalEulerDeg}"));
        }
        string all = Look(isPerfect: true);
        Assert.Equal([small, large, small], crystals.Select(static one => one.Sprite));
        Look(isPerfect: false);
        // With one crystal unlit, the other two close up around the middle: a spacing of 2 puts
        // them at -1 and 1.
        Assert.Equal((-1f, 1f), (crystals[0].Transform.LocalPosition.X, crystals[2].Transform.LocalPosition.X));
        // Lighting all three again must restore the first look exactly, so random scales and
        // rotations may not be drawn anew on each update.
        Assert.Equal(all, Look(isPerfect: true));
    }

    [Fact]
    public void A_planet_that_lands_on_a_coloured_tile_takes_its_colour()
    {
        Enter(GCNS.sceneLevelSelect);
        Walk("ddddddl");
        // The planet is picked before the last step and kept, so both checks look at the one that
        // lands, whichever planet is chosen afterwards.
        scrPlanet arriving = Controller.chosenPlanet.other;
        Walk("d");
        Assert.Equal(PlanetColor.Green, arriving.planetRenderer.currentPlanetColor);
        Assert.Equal(QelUtils.GetColor(PlanetColor.Green), Persistence.GetPlayerColor(arriving.isRed));
    }
}
