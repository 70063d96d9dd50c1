namespace Tessaroon;

public sealed partial class scrConductor
{
    public enum DuckState
    {
        None,
        Starting,
        Ducked,
        Stopping,
    }

    public DuckState duckState;
    public float songPreduckVolume, song2PreduckVolume;

    /// <summary>Lowers the song under an interface sound.</summary>
    public void DuckSongStart(float duckFactor, float fadeLength) { } // declared only
    public void DuckSongStop(float fadeLength) { } // declared only
    public void DuckSongDucked() { } // declared only
    public void DuckSongFinish() { } // declared only
}
