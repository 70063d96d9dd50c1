namespace Tessaroon;

/// <summary>Sets an object to another size on a beat and tweens it back to size 1. Makes backgrounds pulse.</summary>
internal static class BeatPulse
{
    /// <summary>Does nothing before the first beat, when it would be out of step, or while the player isn't in control.</summary>
    /// <param name="running">The tween of the previous pulse, which is stopped; receives the new one.</param>
    /// <param name="beats">How long the object takes to return to size 1.</param>
    public static void Start(ref Tween? running, Transform target, Vector3 scale, float beats, Ease ease = Ease.OutCubic)
    {
        scrConductor song = scrConductor.instance!;
        if (!song.hasSongStarted || song.beatNumber < 0 || scrController.instance.currentState != States.PlayerControl) return;
        running?.Kill();
        target.LocalScale = scale;
        running = target.ScaleTo(Vector3.One, beats * (float)song.crotchetAtStart / song.song.Pitch, ease);
    }
}
