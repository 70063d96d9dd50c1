namespace Tessaroon;

/// <summary>Plays a piece of a level's song in the browser.</summary>
public sealed class PreviewSongPlayer : QuorBase
{
    public AudioSource? audioSource;
    public bool playing;
}
