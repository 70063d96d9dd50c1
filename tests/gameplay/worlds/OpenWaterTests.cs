using System.Numerics;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The free-roam fields in the shipped levels of world 8.</summary>
public class OpenWaterTests : PlayTest
{
    private static readonly (int X, int Y)[] clockwise = [(0, 1), (1, 0), (0, -1), (-1, 0)];
    private const int Left = 3;
    private const double QuarterTurnBeats = 0.5;

    /// <summary>Players may stay where they are, but a way that can't be completed in time would be misleading.</summary>
    [Theory]
    [InlineData("8-1")]
    [InlineData("8-2")]
    [InlineData("8-3")]
    [InlineData("8-X")]
    public void There_is_time_to_swim_to_the_tile_where_the_path_continues(string level)
    {
        Load(level);
        Assert.Equal(2, scrLevelMaker.instance.listFreeroam.Count);
        foreach (FreeroamArea field in scrLevelMaker.instance.listFreeroam)
        {
            scrFloor start = field.parentFloor, next = start.nextfloor!;
            double beat = scrConductor.instance!.crotchetAtStart / start.speed;
            double beats = (next.entryTime - start.entryTime) / beat - start.freeroamEndEarlyBeats;
            Assert.InRange(SwimBeats(field, start.Transform.Position, next.Transform.Position), 1, beats);
        }
    }

    /// <summary>
    /// How many beats the fastest way out of the field takes. In half a beat, the planets turn by a quarter; a press steps in the
    /// direction in which they point.
    /// </summary>
    private static double SwimBeats(FreeroamArea field, Vector3 from, Vector3 roadBehind)
    {
        Dictionary<(int X, int Y), scrFloor> water =
            field.Where(static tile => !tile.freeroamRemoved).ToDictionary(static tile => tile.freeroamPosition);
        (int X, int Y) entry = water.Values.MinBy(tile => Vector3.Distance(tile.Transform.Position, from))!.freeroamPosition;
        (int X, int Y) exit = water.Values.MinBy(tile => Vector3.Distance(tile.Transform.Position, roadBehind))!.freeroamPosition;
        bool isCounter = field.parentFloor.isCCW != water[entry].isSwirl;
        var seen = new HashSet<((int, int), int, bool)>();
        var open = new PriorityQueue<((int X, int Y) Place, int Pointing, bool IsCounter), double>([((entry, Left, isCounter), 0)]);
        while (open.TryDequeue(out var now, out double beats))
        {
            if (now.Place == exit) return beats;
            if (!seen.Add(now)) continue;
            for (int quarters = 1; quarters <= 4; quarters++)
            {
                int pointing = (now.Pointing + (now.IsCounter ? 4 - quarters : quarters)) % 4;
                (int X, int Y) place = (now.Place.X + clockwise[pointing].X, now.Place.Y + clockwise[pointing].Y);
                if (water.TryGetValue(place, out scrFloor? tile))
                    open.Enqueue((place, (pointing + 2) % 4, now.IsCounter != tile.isSwirl), beats + QuarterTurnBeats * quarters);
            }
        }
        return double.PositiveInfinity;
    }
}
