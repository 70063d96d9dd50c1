namespace Tessaroon.Engine;

/// <summary>
/// Plays a film file behind a scene. Nothing decodes films yet, so none is ever prepared and callers go on without.
/// </summary>
public sealed class VideoPlayer : Component
{
    public string? Path { get; set; }
    public bool IsPrepared => false;
    public bool IsPlaying => false;
    public bool IsPaused => false;
    public bool IsLooping { get; set; }
    /// <summary>1 is the film's own speed.</summary>
    public float Speed { get; set; } = 1;
    public double Seconds { get; set; }

    public void Prepare() { }
    public void Play() { }
    public void Pause() { }
    public void Stop() { }
}
