namespace Tessaroon;

// Operations on many saved values at once: achievements, erasing, and completing for tests.
public static partial class Persistence
{
    public static string GetWorldAchievementPrefix(string world) => ""; // declared only
    public static void GiveAchievements() { } // declared only
    public static void GiveAchievementsAndSave() { } // declared only
    public static void UnlockAchievementWithName(string name) => GameServices.Instance.UnlockAchievementWithName(name);
    public static void RecoverSaveDataFromAchievements() { } // declared only

    public static void ClearData() { } // declared only
    public static void ResetWorldProgress(string world) { } // declared only
    public static void ResetPemmelStoryProgress() { } // declared only
    public static void ResetAllWorldsProgress() { } // declared only

    public static void CompleteWorld(int world, bool includingSpeedTrials = false, bool golden = false) { } // declared only
    public static void CompleteFirst() { } // declared only
    public static void CompleteFirst5() { } // declared only
    public static void CompleteAllMainLevels() { } // declared only
    public static void CompleteAllMainLevelsAndSpeedTrials() { } // declared only
    public static void CompleteAllWorlds() { } // declared only
    public static void Complete100() { } // declared only
    public static void UnlockXtra() { } // declared only
}
