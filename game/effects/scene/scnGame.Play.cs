namespace Tessaroon;

public sealed partial class scnGame
{
    /// <summary>Starts at a tile, 0 being the level's start.</summary>
    public bool Play(int seqID = 0, bool isRestart = false) => false; // declared only

    /// <summary>The last preparations, once the level is about to run.</summary>
    public void FinishCustomLevelLoading(int seqID, bool isRestart) { } // declared only
}
