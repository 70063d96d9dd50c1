namespace Tessaroon;

/// <summary>An <see cref="ffxFlashSprite"/> whose duration depends on the song's pitch.</summary>
public sealed class ffxFlashSpritePlus : ffxPlusBase
{
    public SceneObject? objFade;
    /// <summary>In seconds at pitch 1.</summary>
    public float time;

    public override void StartEffect() => ffxFlashSprite.StartEffectStatic(objFade, time / cond.song.Pitch);

    /// <summary>Ignores seeks. In runs that start after this effect, the scheduler starts it once the song plays.</summary>
    public override void ScrubToTime(float t) { }
}
