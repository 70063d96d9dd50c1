using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Mirrors about half of the fair's forks, before the path is laid and timed. The right answer is then on the other side, and its
/// press comes earlier or later. The two steps of a branch together last the same time either way.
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
