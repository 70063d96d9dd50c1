namespace Tessaroon;

/// <summary>Practice mode repeats a short section of the level, usually a little slower.</summary>
public partial class scrController
{
    private const float PracticeSecondsBeforeCurrentTile = 2.5f, PracticeSecondsAfterCurrentTile = 10, PracticeSpeed = 0.9f;

    /// <summary>Enters or leaves practice around the current tile, and restarts.</summary>
    public void SetPracticeMode(bool practice)
    {
        if (practice) BeginPractice();
        else EndPractice();
        if (customLevel.Exists()) StartRoutine(ResetCustomLevel());
        else Restart(fromBeginning: false);
    }

    /// <summary>The last tile that is entered before a song position.</summary>
    public int GetFloorByTime(float time)
    {
        int i = 0;
        while (i + 1 < lm.listFloors.Count && lm.listFloors[i + 1].entryTime < time) i++;
        return i;
    }

    /// <summary>Whether practice shouldn't start or end here. A free-roam field would be over as soon as it is entered.</summary>
    internal static bool IsUnsuitablePracticeBoundary(int tile) => lm.listFloors[tile] is { midSpin: true } or { freeroam: true };

    private void BeginPractice()
    {
        SaveProgress(save: false);
        CountReturnToCheckpoint();
        float currentTime = (float)lm.listFloors[currentSeqID].entryTime;
        int start = GetFloorByTime(currentTime - PracticeSecondsBeforeCurrentTile),
            end = GetFloorByTime(currentTime + PracticeSecondsAfterCurrentTile);
        while (end < lm.listFloors.Count - 1 && IsUnsuitablePracticeBoundary(end)) end++;
        if (end <= start) start = Math.Max(0, start - 1);
        GCS.plan = GCS.plan.ForPractice(start, Math.Max(1, end - start), PracticeSpeed);
        GCS.nextSpeedRun = PracticeSpeed;
        scrMistakesManager.SetAsideForPractice();
        checkpointsUsed = 1;
    }

    private static void EndPractice()
    {
        GCS.plan = GCS.plan.Practice?.PreviousPlan ?? GCS.plan;
        GCS.nextSpeedRun = GCS.speedTrialMode ? GCS.currentSpeedTrial : 1;
        scrMistakesManager.RestoreAfterPractice();
        // After a win, the level starts from the beginning.
        if (GCS.checkpointNum == 0) checkpointsUsed = 0;
    }
}
