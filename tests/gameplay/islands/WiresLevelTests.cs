using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>A level whose path tears. The next tiles must be visible where they will be when the planets reach them.</summary>
public class WiresLevelTests() : PlayTest(hasPictures: true)
{
    private const double AheadBeats = 2;

    private static UngradedLevel Level => (UngradedLevel)PemmelBGScript.instance!;

    /// <summary>Plays the level at normal speed, faster, and from each checkpoint.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 1.5f)]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 1)]
    public void Tiles_are_in_their_final_position_two_beats_before_the_planets_arrive(int checkpoint, float speed)
    {
        (GCS.speedTrialMode, GCS.nextSpeedRun) = (speed != 1, speed);
        Load("XC-X");
        int[] starts = [0, .. scnGame.instance.levelData.levelEvents.Where(static one => one.eventType == LevelEventType.Checkpoint).Select(static one => one.floor)];
        Load("XC-X", starts[checkpoint], isAuto: true);
        Start();
        int torn = 0;
        RunUntil(() =>
        {
            torn += CheckRoadAhead();
            return Controller.currentState == States.Won;
        });
        Assert.InRange(torn, 7, 10_000);
        Assert.Equal(0, Hits(HitMargin.TooEarly) + Hits(HitMargin.TooLate) + Hits(HitMargin.FailMiss));
    }

    [Fact]
    public void A_restart_repairs_the_torn_path()
    {
        Load("XC-X", isAuto: true);
        Vector3[] whole = [.. Tiles.Select(static tile => tile.Transform.Position)];
        Start();
        RunUntil(static () => Level.songBeat > 28);
        Assert.NotEqual(whole[^1], Tiles[^1].Transform.Position);
        BeginAgain();
        Assert.Equal(whole, Tiles.Select(static tile => tile.Transform.Position));
    }

    /// <returns>How many of the tiles that are due within two beats are one step higher than the tile before them.</returns>
    private static int CheckRoadAhead()
    {
        int up = 0;
        for (int i = Math.Max(1, Controller.currentSeqID + 1); i < Tiles.Count && Level.BeatOf(Tiles[i]) < Level.songBeat + AheadBeats; i++)
        {
            Vector3 way = Tiles[i].Transform.Position - Tiles[i - 1].Transform.Position;
            (float sin, float cos) = MathF.SinCos((float)Tiles[i - 1].exitangle);
            Assert.True(Vector2.Distance(way.xy(), 1.5f * new Vector2(sin, cos)) < 0.01f, $"tile {i} lies {way} from the one before at beat {Level.songBeat}");
            if (way.Y > 1.2f && way.X > 0.7f) up++;
        }
        return up;
    }
}
