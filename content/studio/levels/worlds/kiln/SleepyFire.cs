namespace Tessaroon.Studio;

/// <summary>The picture of 3-1: two bellows take turns to wake a fire that would rather sleep on.</summary>
internal static class SleepyFire
{
    private const double BarBeats = 4, SecondVerse = 16, QuietVerse = 32, LastVerse = 48, End = 60;
    private const int Left = 0, Right = 1;

    public static void Play(Stage stage)
    {
        stage.Hang("3/sub1");
        foreach ((double from, double until) in new[] { (0, SecondVerse), (SecondVerse, QuietVerse), (LastVerse, End) })
        {
            stage.Repeat(from + 1, until + 1, BarBeats, () => Breathe(stage, Left, from + 1));
            // At the end the right bellows wait, to blow together with the left ones.
            stage.Repeat(from + 3, until == End ? End - 1 : until + 3, BarBeats, () => Breathe(stage, Right, from + 3));
        }
        stage.Repeat(QuietVerse + 3, LastVerse + 3, BarBeats, () => Sigh(stage, QuietVerse + 3));
        Wake(stage);
        WatchThemGo(stage);
    }

    /// <summary>The bellows shut within half a beat, and are open again before their next turn.</summary>
    private static void Breathe(Stage stage, int side, double beat)
    {
        Shut(stage, side, beat);
        for (int frame = 1; frame <= 4; frame++) stage[$"bellows-{side}"].Go(beat + 1 + (frame - 1) / 3.0, picture: $"bellows/breath-{frame}");
        Thing fire = stage["fire"];
        double size = fire.At(beat).Height;
        fire.Go(beat, 0.15, size: 1.06 * size, ease: "OutQuad");
        fire.Go(beat + 0.17, 1.5, size: size);
    }

    private static void Shut(Stage stage, int side, double beat)
    {
        for (int frame = 0; frame < 4; frame++) stage[$"bellows-{side}"].Go(beat + frame / 8.0, picture: $"bellows/breath-{3 - frame}");
        stage[$"puff-{side}"].Go(beat, opacity: 40);
        stage[$"puff-{side}"].Go(beat + 1 / 3.0, opacity: 0);
        // Embers fly off on the side opposite the bellows.
        for (int i = 2 * side; i < 2 * side + 2; i++) Rise(stage[$"ember-{i}"], beat + i % 2 * 0.2, side == Left ? 1 : -1);
    }

    private static void Rise(Thing ember, double beat, int way)
    {
        ThingState home = ember.At(beat);
        ember.Go(beat, x: home.X, y: home.Y, opacity: 100);
        ember.Go(beat + 0.02, 1.6, home.X + way * 1.6, home.Y + 4.2, ease: "OutSine");
        ember.Go(beat + 0.9, 0.7, opacity: 0);
    }

    /// <summary>In the quiet verse only the right bellows blow, and softly.</summary>
    private static void Sigh(Stage stage, double beat)
    {
        foreach ((int i, int frame) in new[] { 3, 2, 3, 4 }.Index()) stage["bellows-1"].Go(beat + i / 2.0, picture: $"bellows/breath-{frame}");
        stage["puff-1"].Go(beat, opacity: 20);
        stage["puff-1"].Go(beat + 1 / 3.0, opacity: 0);
        Rise(stage["ember-3"], beat, -1);
    }

    private static void Wake(Stage stage)
    {
        Thing fire = stage["fire"];
        fire.Run(0, SecondVerse, 1, "fire/asleep-0", "fire/asleep-1");
        fire.Go(SecondVerse, picture: "fire/yawn");
        fire.Run(SecondVerse + 2, QuietVerse, 1, "fire/awake-0", "fire/awake-1");
        fire.Run(QuietVerse, LastVerse, 1, "fire/doze-0", "fire/doze-1");
        stage["coals"].Run(LastVerse, End, 1, "hearth/coals-1", "hearth/coals-0");
        Sing(fire, stage.Steps.Where(static step => step.SongBeat >= LastVerse));
    }

    /// <summary>The fire sings along with the tune, and hums the short notes.</summary>
    internal static void Sing(Thing fire, IEnumerable<Stage.Step> steps)
    {
        foreach ((int i, Stage.Step step) in steps.Index()) fire.Go(step.SongBeat, picture: $"fire/{(step.Note.Beats < 0.9 ? "hum" : "up")}-{i % 2}");
    }

    private static void WatchThemGo(Stage stage)
    {
        Shut(stage, Left, End);
        Shut(stage, Right, End);
        Thing fire = stage["fire"];
        fire.Go(End, 0.2, size: 1.25, ease: "OutQuad");
        fire.Go(End + 1, 0.8, size: 1.08);
        fire.Go(End + 1, picture: "fire/look", stays: true);
    }
}
