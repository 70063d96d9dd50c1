namespace Tessaroon;

/// <summary>An <see cref="ffxSpriteScale"/> that starts at a time in the song, not on a landing.</summary>
public sealed class ffxScaleSpritePlus : ffxPlusBase
{
    public SceneObject? objScale;
    public Vector3 scale;
    /// <summary>In seconds at pitch 1.</summary>
    public float time;

    public override void StartEffect() => ffxSpriteScale.StartEffectStatic(objScale, scale, time / cond.song.Pitch, ease);

    /// <summary>Ignores seeks. In runs that start after this effect, the scheduler starts it once the song plays.</summary>
    public override void ScrubToTime(float t) { }
}
