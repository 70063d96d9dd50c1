namespace Tessaroon;

/// <summary>Follows the song's loudness, for tiles that change colour with it.</summary>
public sealed class scrVolumeTrackerFloat : QuorBase
{
    public float output;
}
