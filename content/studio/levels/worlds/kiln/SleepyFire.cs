namespace Tessaroon.Studio;

/// <summary>The picture of 3-1: two bellows take turns to wake a fire that would rather sleep on.</summary>
internal static class SleepyFire
{
    private const double BarBeats = 4, SecondVerseBeat = 16, QuietVerseBeat = 32, LastVerseBeat = 48, EndBeat = 60;
    private const int Left = 0, Right = 1;

    public static void Play(Stage stage)
    {
        stage.Add("3/sub1");
        foreach ((double from, double until) in new[] { (0, SecondVerseBeat), (SecondVerseBeat, QuietVerseBeat), (LastVerseBeat, EndBeat) })
        {
            stage.Repeat(from + 1, until + 1, BarBeats, () => BlowBellows(stage, Left, from + 1));
            // At the end the right bellows wait, to blow together with the left ones.
            stage.Repeat(from + 3, until == EndBeat ? EndBeat - 1 : until + 3, BarBeats, () => BlowBellows(stage, Right, from + 3));
        }
        stage.Repeat(QuietVerseBeat + 3, LastVerseBeat + 3, BarBeats, () => SighSoftly(stage, QuietVerseBeat + 3));
        WakeFire(stage);
        WatchThemGo(stage);
    }

    /// <summary>The bellows shut within half a beat, and are open again before their next turn.</summary>
    private static void BlowBellows(Stage stage, int side, double beat)
    {
        ShutBellows(stage, side, beat);
        for (int frame = 1; frame <= 4; frame++) stage[$"bellows-{side}"].Go(beat + 1 + (frame - 1) / 3.0, picture: $"bellows/breath-{frame}");
        Actor fire = stage["fire"];
        double size = fire.At(beat).Height;
        fire.Go(beat, 0.15, size: 1.06 * size, ease: "OutQuad");
        fire.Go(beat + 0.17, 1.5, size: size);
    }

    private static void ShutBellows(Stage stage, int side, double beat)
    {
        for (int frame = 0; frame < 4; frame++) stage[$"bellows-{side}"].Go(beat + frame / 8.0, picture: $"bellows/breath-{3 - frame}");
        stage[$"puff-{side}"].Go(beat, opacity: 40);
        stage[$"puff-{side}"].Go(beat + 1 / 3.0, opacity: 0);
        // Embers fly off on the side opposite the bellows.
        for (int i = 2 * side; i < 2 * side + 2; i++) RaiseEmber(stage[$"ember-{i}"], beat + i % 2 * 0.2, side == Left ? 1 : -1);
    }

    private static void RaiseEmber(Actor ember, double beat, int direction)
    {
        ActorState home = ember.At(beat);
        ember.Go(beat, x: home.X, y: home.Y, opacity: 100);
        ember.Go(beat + 0.02, 1.6, home.X + direction * 1.6, home.Y + 4.2, ease: "OutSine");
        ember.Go(beat + 0.9, 0.7, opacity: 0);
    }

    /// <summary>In the quiet verse only the right bellows blow, and softly.</summary>
    private static void SighSoftly(Stage stage, double beat)
    {
        foreach ((int i, int frame) in new[] { 3, 2, 3, 4 }.Index()) stage["bellows-1"].Go(beat + i / 2.0, picture: $"bellows/breath-{frame}");
        stage["puff-1"].Go(beat, opacity: 20);
        stage["puff-1"].Go(beat + 1 / 3.0, opacity: 0);
        RaiseEmber(stage["ember-3"], beat, -1);
    }

    private static void WakeFire(Stage stage)
    {
        Actor fire = stage["fire"];
        fire.PlayFrames(0, SecondVerseBeat, 1, "fire/asleep-0", "fire/asleep-1");
        fire.Go(SecondVerseBeat, picture: "fire/yawn");
        fire.PlayFrames(SecondVerseBeat + 2, QuietVerseBeat, 1, "fire/awake-0", "fire/awake-1");
        fire.PlayFrames(QuietVerseBeat, LastVerseBeat, 1, "fire/doze-0", "fire/doze-1");
        stage["coals"].PlayFrames(LastVerseBeat, EndBeat, 1, "hearth/coals-1", "hearth/coals-0");
        Sing(fire, stage.Steps.Where(static step => step.SongBeat >= LastVerseBeat));
    }

    /// <summary>The fire sings along with the tune, and hums the short notes.</summary>
    internal static void Sing(Actor fire, IEnumerable<Stage.Step> steps)
    {
        foreach ((int i, Stage.Step step) in steps.Index()) fire.Go(step.SongBeat, picture: $"fire/{(step.Note.Beats < 0.9 ? "hum" : "up")}-{i % 2}");
    }

    private static void WatchThemGo(Stage stage)
    {
        ShutBellows(stage, Left, EndBeat);
        ShutBellows(stage, Right, EndBeat);
        Actor fire = stage["fire"];
        fire.Go(EndBeat, 0.2, size: 1.25, ease: "OutQuad");
        fire.Go(EndBeat + 1, 0.8, size: 1.08);
        fire.Go(EndBeat + 1, picture: "fire/look", isEssential: true);
    }
}
