namespace Tessaroon;

// Merges saves from the cloud: the better result is kept. The declarations of most values say how they are merged.
public static partial class Persistence
{
    public static bool IsCompatibleWithCloud(PlayerPrefsJson cloud) => (VersionOf(cloud) ?? 0) <= GCNS.releaseNumber;

    /// <summary>
    /// Merges a save from the cloud into this one. The first load since the program started also adopts some settings.
    /// </summary>
    public static void CheckWithCloud(PlayerPrefsJson cloud, bool firstTime)
    {
        foreach (SavedValue value in SavedValue.All)
        {
            if (value.CloudRule == CloudMergeRule.None) continue;
            if (!value.HasPlaceholder) value.Merge(cloud, "", firstTime);
            else foreach (string world in GCNS.allWorlds) value.Merge(cloud, dd(IndexOf(world)), firstTime);
        }
        foreach (string world in GCNS.allWorlds.Where(QelUtils.IsPemmel)) MergeMedals(cloud, world);
    }

    private static void MergeMedals(PlayerPrefsJson cloud, string world)
    {
        int[] theirs = ParseMedals(world, savedMedals.ReadFrom(cloud, world));
        SetMedalsForDLCLevel(world, GetMedalsForDLCLevel(world).Zip(theirs, Math.Max).ToArray());
    }
}
