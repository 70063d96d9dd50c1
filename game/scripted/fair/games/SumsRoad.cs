using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Turns over about half of the fair's forks, before the road is laid and timed: the right answer then lies on the other side, and its
/// turn comes earlier or later. The two steps of a branch last as long together either way.
/// </summary>
public static class SumsRoad
{
    private const int Branch = 4;

    public static void Prepare(LevelData level, bool isExtra)
    {
        foreach (int fork in (isExtra ? FairTiles.Extra : FairTiles.Normal).Sums)
            if (Chance.Range(0, 1) == 0) TurnOver(level, fork);
    }

    internal static void TurnOver(LevelData level, int fork)
    {
        level.angleData[fork] = (360 - level.angleData[fork]) % 360;
        foreach (LevelEvent back in level.levelEvents)
        {
            if (back.floor != fork + Branch || back.eventType != LevelEventType.PositionTrack) continue;
            Vector2 way = back.GetVector2("positionOffset");
            back["positionOffset"] = way with { Y = -way.Y };
        }
    }
}
