/*
 * Plays shipped levels to certain moments and checks the decorations, planets and filters that
 * their scripts control. The tests of reduced effects set the preference before loading, then run
 * the same level with full and minimum effects: movement must stop, but changes that tell the
 * story must remain. Thing, Level and Tiles read the level that is loaded at the time, so values
 * needed after another Load have to be copied first.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>What scripts and reduced effects change in shipped levels of the numbered worlds.</summary>
public class WorldSceneryTests : PlayTest
{
    private static readonly Color gold = Color.Hex("FFC857");

    [Fact]
    public void One_planet_is_golden_whenever_there_are_three_and_none_otherwise()
    {
        Load("5-X");
        // Copies the beats into an array before the level is loaded again. One beat is added so
        // that the change has taken effect when the colours are checked.
        double[] beats = [.. PartsWithOtherPlanets().Select(static tile => BeatOf(tile) + 1)];
        Assert.True(beats.Length >= 4, "The number of planets should change at least four times");
        Load("5-X", isAuto: true);
        Start();
        foreach (double beat in beats) Check(beat);
        // Starting in the middle must lead to the same colours as playing up to there, so each
        // change is checked again from a start just after it.
        foreach (double beat in beats)
        {
            Load("5-X", isAuto: true, fromBeat: beat + 1);
            Start();
            Check(beat + 2);
        }

        static void Look(double beat)
        {
            List<scrPlanet> ring = Controller.planetarySystem.planetList;
            int golden = ring.Count(static planet => planet.planetRenderer.GetPlanetColor().IsNear(gold));
            // The beat is part of both tuples only so that a failure shows where it happened.
            Assert.Equal((beat, ring.Count == 3 ? 1 : 0), (beat, golden));
        }

        void Check(double beat)
        {
            RunUntil(() => Level.songBeat > beat);
            Look(beat);
        }
    }

    [Theory]
    [InlineData(VisualEffects.Full, true)]
    [InlineData(VisualEffects.Minimum, false)]
    public void With_reduced_effects_the_whale_changes_position_without_swimming(VisualEffects effects, bool swims)
    {
        Persistence.visualEffects = effects;
        Load("8-X", isAuto: true);
        Start();
        RunUntil(static () => SongTime > 30);
        // Boxed positions are compared by value, so the set counts distinct places and not frames.
        HashSet<object> places = [];
        RunUntil(() =>
        {
            places.Add(Thing("whale0").pivotPosVec);
            return SongTime > 85;
        });
        // The whale changes its position about once a verse.
        if (swims) Assert.True(places.Count > 100);
        else Assert.InRange(places.Count, 2, 10);
    }

    [Theory]
    [InlineData(VisualEffects.Full, true)]
    [InlineData(VisualEffects.Minimum, false)]
    public void With_reduced_effects_the_frost_flower_is_drawn_but_no_rime_falls(VisualEffects effects, bool falls)
    {
        Persistence.visualEffects = effects;
        Load("4-X", isAuto: true);
        Start();
        bool hasFallen = false;
        RunUntil(() =>
        {
            // Remembers any visible moment, since the flake could be transparent again when the
            // run stops.
            hasFallen |= Thing("flake-0").opacity > 0;
            return SongTime > 25;
        });
        Assert.Equal(falls, hasFallen);
        // One cut is there and a later one isn't yet, with either setting, so the flower is still
        // being drawn step by step.
        Assert.Equal((1, 0), (Thing("cut-0").opacity, Thing("cut-30").opacity));
    }

    [Theory]
    [InlineData(VisualEffects.Full, true)]
    [InlineData(VisualEffects.Minimum, false)]
    public void With_reduced_effects_the_letters_appear_one_by_one_but_do_not_nod(VisualEffects effects, bool nods)
    {
        Persistence.visualEffects = effects;
        Load("12-X", isAuto: true);
        Start();
        RunUntil(static () => SongTime > 16);
        Assert.Equal((1, 0), (Thing("letter-0").opacity, Thing("letter-2").opacity));
        // Taken after the letter has appeared. An exact comparison is enough, because an angle
        // that nothing changes stays identical.
        float home = Thing("letter-0").rotAngle;
        bool hasNodded = false;
        RunUntil(() =>
        {
            hasNodded |= Thing("letter-0").rotAngle != home;
            return SongTime > 30;
        });
        Assert.Equal(nods, hasNodded);
        Assert.Equal(1, Thing("letter-2").opacity);
    }

    [Theory]
    [InlineData(VisualEffects.Full, true)]
    [InlineData(VisualEffects.Minimum, false)]
    public void With_reduced_effects_the_merry_go_round_lights_up_but_does_not_turn(VisualEffects effects, bool turns)
    {
        Persistence.visualEffects = effects;
        Load("1-3", isAuto: true);
        Start();
        RunUntil(static () => SongTime > 22);
        // The wheel may turn only with full effects, whereas the lamp must be lit with both
        // settings.
        Assert.Equal(turns, Thing("wheel").rotAngle != 0);
        Assert.InRange(Thing("lamp0").opacity, 0.7f, 1);
    }

    [Fact]
    public void A_restart_ends_the_blizzard()
    {
        const int firstTileInSnow = 183;
        Load("11-X", firstTileInSnow, isAuto: true);
        Start();
        RunUntil(static () => SongTime > 69);
        // Makes sure that there is a blizzard to end; otherwise the last check would pass without
        // one.
        Assert.True(Blows());
        // With automatic play off and no key pressed, the run ends while it is snowing.
        QelC.auto = false;
        PlayToEnd();
        BeginAgain();
        Assert.False(Blows());

        // Looks for an enabled filter among the camera's components anew on each call, so it also
        // works after the restart.
        static bool Blows() => Controller.camy.Object.Components.ToArray().Any(static one => one is ScreenFilter { Enabled: true });
    }

    private static scrDecoration Thing(string tag) => scnGame.instance.decManager.allDecorations.First(one => one.tags.Contains(tag));

    /// <summary>
    /// Requires a loaded level whose script is a StoryLevel; the cast throws for another type.
    /// </summary>
    private static StoryLevel Level => (StoryLevel)PemmelBGScript.instance!;

    /// <summary>
    /// Yields the first tile of each part with a new number of planets: for 2, 2, 3, 3, 2 these are
    /// the third and the fifth tile.
    /// </summary>
    private static IEnumerable<scrFloor> PartsWithOtherPlanets() =>
        Tiles.Zip(Tiles.Skip(1)).Where(static pair => pair.First.numPlanets != pair.Second.numPlanets).Select(static pair => pair.Second);

    private static double BeatOf(scrFloor tile) => ((UngradedLevel)Level).BeatOf(tile);
}
