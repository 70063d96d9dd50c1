namespace Tessaroon;

/// <summary>A thing that takes another size on a beat and returns to its own. Backgrounds swell and shrink by it.</summary>
internal static class BeatPulse
{
    /// <summary>Nothing happens while nobody plays: during the countdown it would be out of step.</summary>
    /// <param name="running">The one before, which ends; then the new one.</param>
    /// <param name="beats">Until it has its own size again.</param>
    public static void Start(ref Tween? running, Transform thing, Vector3 size, float beats, Ease ease = Ease.OutCubic)
    {
        scrConductor song = scrConductor.instance!;
        if (!song.hasSongStarted || song.beatNumber < 0 || scrController.instance.currentState != States.PlayerControl) return;
        running?.Kill();
        thing.LocalScale = size;
        running = thing.ScaleTo(Vector3.One, beats * (float)song.crotchetAtStart / song.song.Pitch, ease);
    }
}
