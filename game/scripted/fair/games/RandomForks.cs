using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Mirrors about half of the fair's forks, before the path is laid and timed. The right answer is then on the other side, and its
/// press comes earlier or later. The two steps of a branch together last the same time either way.
/// </summary>
public static class RandomForks
{
    private const int BranchLength = 4;

    public static void Prepare(LevelData level, bool isExtra)
    {
        foreach (int fork in (isExtra ? FairTiles.Extra : FairTiles.Normal).Sums)
            if (Chance.Range(0, 1) == 0) MirrorFork(level, fork);
    }

    internal static void MirrorFork(LevelData level, int fork)
    {
        level.angleData[fork] = (360 - level.angleData[fork]) % 360;
        foreach (LevelEvent levelEvent in level.levelEvents)
        {
            if (levelEvent.floor != fork + BranchLength || levelEvent.eventType != LevelEventType.PositionTrack) continue;
            Vector2 offset = levelEvent.GetVector2("positionOffset");
            levelEvent["positionOffset"] = offset with { Y = -offset.Y };
        }
    }
}
