/*
 * Overwrites results as if worlds had been played, then grants the achievements and saves. The
 * methods for the first or main worlds erase all worlds beforehand through ResetAndComplete, while
 * CompleteAllWorlds and UnlockXtra keep what they don't set.
 */
namespace Tessaroon;

// Completing worlds by hand, for tests and the debug menus.
public static partial class Persistence
{
    public static void CompleteWorld(int world, bool includingSpeedTrials = false, bool golden = false)
    {
        SetResults(world, golden ? 1.1f : 0.9f, golden ? 1 : 0.85f);
        SetBestSpeedTrial(world, includingSpeedTrials ? 2 : 1);
        if (golden) SetIsHighestPossibleAcc(world, true, save: true);
    }

    public static void CompleteFirst() => ResetAndComplete(worldCount: 1);
    public static void CompleteFirst5() => ResetAndComplete(worldCount: 5, includingSpeedTrials: true);
    public static void CompleteAllMainLevels() => ResetAndComplete(worldCount: 6);
    public static void CompleteAllMainLevelsAndSpeedTrials() => ResetAndComplete(worldCount: 6, includingSpeedTrials: true);

    public static void CompleteAllWorlds()
    {
        foreach (string world in GCNS.allWorlds) CompleteWorld(IndexOf(world), includingSpeedTrials: true);
        GiveAchievementsAndSave();
    }

    public static void Complete100()
    {
        // Set before the worlds, because CompleteAllWorlds ends with the achievements and the
        // save.
        unlockedXF = unlockedXC = unlockedXH = unlockedXR = true;
        CompleteAllWorlds();
    }

    public static void UnlockXtra()
    {
        unlockedXF = true;
        GiveAchievementsAndSave();
    }

    private static void ResetAndComplete(int worldCount, bool includingSpeedTrials = false)
    {
        ResetAllWorldsProgress();
        // Indexes start at 0: a count of 5 completes worlds 0 to 4 and leaves the others erased.
        for (int world = 0; world < worldCount; world++) CompleteWorld(world, includingSpeedTrials);
        GiveAchievementsAndSave();
    }
}
