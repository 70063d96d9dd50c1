namespace Tessaroon;

/// <summary>Starts in the middle of a level: after a checkpoint, in the editor, in practice.</summary>
public partial class scrController
{
    /// <summary>Restarts from a checkpoint in the current run.</summary>
    public static int checkpointsUsed;

    public bool startedFromCheckpoint;
    public int customCheckpoint;
    /// <summary>The song's volume, which a start in the middle fades in to.</summary>
    public float startVolume;
    public double startTime;
    public scrPlanet? scrubchosen;

    /// <summary>Progress inside the level may be saved.</summary>
    public bool saveProgressConditions => false; // declared only

    public void Scrub(int floorNum, bool forceDontStartMusicFourTilesBefore) { } // declared only
    public void ScrubAdjacent(bool forward) { } // declared only
    public int FindScrubStart(int floorNum, bool forceDontStartMusicFourTilesBefore) => 0; // declared only
    /// <summary>Loads the current scene again.</summary>
    public void Restart(bool fromBeginning) { } // declared only
    public void RestartProgress() { } // declared only
    public void SetPracticeMode(bool practice) { } // declared only
    public int GetFloorByTime(float time) => 0; // declared only
    public void SaveProgress(bool save) { } // declared only
}
