/*
 * Runs the level with autoplay and observes its toys, hammers and boss through the components
 * attached to the tiles. Two of the tests turn the scene into a list of strings with Picture and
 * compare two such lists, either from two separate runs or from before and after a pause. The
 * others follow the individual objects until they hit, vanish or turn out never to have appeared.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the toy box level as shipped.</summary>
public class ToyBoxLevelTests : PlayTest
{
    private const string Name = "MO-X";
    private const double LastLine = 112;

    private static ToyBoxLevel Level => (ToyBoxLevel)PemmelBGScript.instance!;

    /// <summary>
    /// Searches the tiles of the level that is loaded now, so a list taken before another load
    /// still holds the old components.
    /// </summary>
    private static List<T> All<T>() where T : ffxPlusBase => [.. Tiles.SelectMany(static tile => tile.Object.GetAllInChildren<T>())];

    /// <summary>Everything that stands or flies, except the planets and their path, as text.</summary>
    private static List<string> Picture() =>
    [
        .. All<ffxJolvEnemy>().Where(static toy => toy.moving).Select(static toy => $"{toy.enemyType} {toy.enemyTr!.Position:0.0} {toy.enemyTr.LocalEulerDeg.Z:0}"),
        .. All<ffxJolvHammer>().Where(static hammer => hammer.moving).Select(static hammer => $"hammer {hammer.hammerTr!.LocalEulerDeg.Z:0}"),
        .. scrJolvController.instance!.Object.GetAllInChildren<SpriteRenderer>()
            .Select(static part => $"{part.Object.Name} {part.Transform.Position - scrCamera.instance.Transform.Position:0.0} {part.Transform.EulerDeg.Z:0}"),
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(1.5f)]
    public void Flying_toys_and_hammers_hit_on_the_beat_of_their_tile_and_disappear(float pitch)
    {
        (GCS.speedTrialMode, GCS.currentSpeedTrial, GCS.nextSpeedRun) = (true, pitch, pitch);
        Load(Name, isAuto: true);
        Start();
        List<ffxJolvEnemy> toys = All<ffxJolvEnemy>();
        List<ffxJolvHammer> hammers = All<ffxJolvHammer>();
        Assert.Equal(ToyBoxScore.Arrivals.Count(), toys.Count + hammers.Count);
        Assert.Equal(5, toys.Select(static toy => toy.enemyType).Distinct().Count());
        // The song only runs forwards, so the things must be awaited in the order of their tiles;
        // otherwise a hit would be noticed too late for the time check.
        foreach (ffxPlusBase thing in toys.Concat<ffxPlusBase>(hammers).OrderBy(static thing => thing.floor.seqID))
        {
            RunUntil(() => thing is ffxJolvEnemy { hit: true } or ffxJolvHammer { hit: true });
            Assert.InRange(SongTime - thing.floor.entryTime, -0.03, 0.06);
            if (thing is ffxJolvEnemy toy) Assert.InRange(Vector3.Distance(toy.enemyTr!.Position, toy.Transform.Position), 0, 0.8f);
            else Assert.InRange(MathF.IEEERemainder(((ffxJolvHammer)thing).hammerTr!.LocalEulerDeg.Z, 360), -20, 10);
        }
        RunUntil(() => Level.songBeat > LastLine + 40);
        Assert.All(toys, static toy => Assert.False(toy.enemyTr.Exists()));
        Assert.All(hammers, static hammer => Assert.False(hammer.hammerTr.Exists()));
    }

    [Fact]
    public void A_start_at_the_last_checkpoint_looks_like_a_run_from_the_beginning()
    {
        List<string> At(double beat, int fromTile)
        {
            Load(Name, fromTile, isAuto: true);
            Start();
            RunUntil(() => Level.songBeat >= beat);
            return Picture();
        }
        List<string> seen = At(LastLine + 1.5, 0);
        // Makes sure that a toy is in flight at this moment, since two empty pictures would also
        // be equal.
        Assert.Contains(seen, static thing => thing.StartsWith("BearBlue"));
        // The tile is looked up in the level left over from the first run, before At loads the
        // next one. The first run therefore has to come first.
        Assert.Equal(seen, At(LastLine + 1.5, Level.FirstTileFrom(LastLine)));
    }

    [Fact]
    public void Nothing_moves_while_the_game_is_paused()
    {
        Load(Name, isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat >= LastLine + 22.2);
        Controller.TogglePauseGame();
        // The picture is taken one frame after the pause, and must then stay the same for forty
        // more.
        Host.RunFrame();
        List<string> before = Picture();
        // Without a hammer in motion, the comparison would prove little.
        Assert.Contains(before, static thing => thing.StartsWith("hammer"));
        Frames(40);
        Assert.Equal(before, Picture());
    }

    [Fact]
    public void With_reduced_effects_the_jack_in_the_box_keeps_its_head_and_throws_nothing()
    {
        Persistence.visualEffects = VisualEffects.Minimum;
        Load(Name, isAuto: true);
        Start();
        scrJolvController box = scrJolvController.instance!;
        (Vector3, Sprite?) Head() => (box.Transform.LocalPosition, box.bossSpriteRenderer.Sprite);
        RunUntil(static () => Level.songBeat > 30);
        (Vector3, Sprite?) first = Head();
        RunUntil(static () => Level.songBeat > LastLine + 8);
        Assert.Equal(first, Head());
        Assert.All(All<ffxJolvEnemy>(), static toy => Assert.False(toy.enemyTr.Exists()));
    }
}
