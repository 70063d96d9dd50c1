namespace Tessaroon;

/// <summary>An <see cref="ffxFlashSprite"/> that keeps to the song's pitch.</summary>
public sealed class ffxFlashSpritePlus : ffxPlusBase
{
    public SceneObject? objFade;
    /// <summary>In seconds at pitch 1.</summary>
    public float time;

    public override void StartEffect() => ffxFlashSprite.StartEffectStatic(objFade, time / cond.song.Pitch);

    /// <summary>The scheduler starts it late when a run begins behind it.</summary>
    public override void ScrubToTime(float t) { }
}
