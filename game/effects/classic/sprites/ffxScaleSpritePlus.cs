namespace Tessaroon;

/// <summary>An <see cref="ffxSpriteScale"/> at a moment of the song.</summary>
public sealed class ffxScaleSpritePlus : ffxPlusBase
{
    public SceneObject? objScale;
    public Vector3 scale;
    /// <summary>In seconds at pitch 1.</summary>
    public float time;

    public override void StartEffect() => ffxSpriteScale.StartEffectStatic(objScale, scale, time / cond.song.Pitch, ease);

    /// <summary>The scheduler starts it late when a run begins behind it.</summary>
    public override void ScrubToTime(float t) { }
}
