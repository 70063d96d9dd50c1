using System.Collections;

namespace Tessaroon;

/// <summary>From the loaded level to the first beat.</summary>
public partial class scrController
{
    public int waitForStartCoCallCount;
    public bool forceNoCountdown;
    public bool levelWasSkipped;
    public bool goShown;
    public int curCountdown;
    public int numFastPresses;
    public bool recommendsTwoFingers;
    /// <summary>Seconds in which the planets come out when the song starts.</summary>
    public float popuptime = 0.5f;

    /// <summary>Prepares the level and starts it at the first press.</summary>
    public IEnumerator WaitForStartCo(int seqID, bool isRestart) { yield break; } // declared only
    /// <summary>Has the song started for a run from a tile; -1 keeps the checkpoint.</summary>
    public void Start_Rewind(int seqID) { } // declared only
    public void OnMusicScheduled() { } // declared only
    public void PostSong() { } // declared only
}
