namespace Tessaroon.Studio;

/// <summary>
/// The picture of 9-3: while fire and glass cool down, a frog tries to rock a small frog to sleep on a swing, but falls asleep
/// first. The swing follows the tempo of the song.
/// </summary>
internal static class CoolingDown
{
    private const double BarBeats = 4, VerseBeats = 16, AsleepBeat = 48, EndBeat = 60;
    private static readonly double[] swingDegs = [10, 8, 7, 4];
    /// <summary>The colours that a piece of glass takes on as it cools.</summary>
    private static readonly string[] colors = ["b78650", "a2738a", "6c9db2"];

    public static void Play(Stage stage)
    {
        stage.Add("9/sub3");
        Swing(stage["swing"]);
        PushSwing(stage["frog"]);
        Sleep(stage["frog"]);
        CoolGlass(stage);
        Flicker(stage);
        FinishGlassHare(stage);
    }

    /// <summary>The swing is back with the frog at the beginning of each bar.</summary>
    private static void Swing(Actor swing)
    {
        const double swingBeats = 2;
        for (double beat = 0; beat < EndBeat + 2 * BarBeats; beat += BarBeats)
        {
            double deg = swingDegs[Math.Min((int)(beat / VerseBeats), swingDegs.Length - 1)];
            double next = swingDegs[Math.Min((int)((beat + BarBeats) / VerseBeats), swingDegs.Length - 1)];
            swing.Go(beat, turn: -deg);
            swing.Go(beat + 0.01, swingBeats - 0.01, turn: deg);
            swing.Go(beat + swingBeats, swingBeats, turn: -next);
        }
    }

    private static void PushSwing(Actor frog)
    {
        for (double beat = 0; beat < AsleepBeat; beat += BarBeats)
        {
            frog.Go(beat, picture: "cooling/frog-pushes");
            frog.Go(beat + 0.5, picture: "cooling/frog-waits");
        }
    }

    /// <summary>While the frog sleeps, his throat swells and shrinks once in each bar.</summary>
    private static void Sleep(Actor frog)
    {
        string[] breath = ["frog-sleeps-0", "frog-sleeps-1", "frog-sleeps-2", "frog-sleeps-1"];
        for (double beat = AsleepBeat; beat < EndBeat + 2 * BarBeats; beat++) frog.Go(beat, picture: $"cooling/{breath[(int)beat % breath.Length]}");
    }

    /// <summary>Each piece of glass begins to cool a little after its neighbour. The last is clear on the last note.</summary>
    private static void CoolGlass(Stage stage)
    {
        const double firstBeat = 4, beatsPerPiece = 6, beatsPerColor = 10;
        Actor glint = stage["glint"];
        for (int piece = 0; piece < 7; piece++)
        {
            for (int i = 0; i < colors.Length; i++)
            {
                double beat = firstBeat + beatsPerPiece * piece + beatsPerColor * i;
                Actor glass = stage[$"glass-{piece}"];
                glass.Go(beat, 1, color: colors[i], isEssential: true);
                glint.Go(beat, x: glass.At(beat).X + 0.7, size: 0.2, turn: 0, opacity: 100);
                glint.Go(beat + 0.02, 0.4, size: 0.9, turn: 45, ease: "OutQuad");
                glint.Go(beat + 0.4, 0.5, opacity: 0);
            }
            stage[$"heat-{piece}"].Go(firstBeat + beatsPerPiece * piece, 3, opacity: 0, isEssential: true);
        }
    }

    private static void Flicker(Stage stage)
    {
        const double size = 1.05;
        for (double beat = 0; beat < 2 * VerseBeats; beat++)
        {
            stage["flames"].Go(beat, 0.15, width: size, height: 1.1 * size, ease: "OutQuad");
            stage["flames"].Go(beat + 0.17, 0.8, width: size, height: 0.96 * size);
        }
    }

    /// <summary>The glass hare is done, and the small frog is delighted.</summary>
    private static void FinishGlassHare(Stage stage)
    {
        Actor light = stage["heat-6"];
        light.Go(EndBeat, size: 3, color: "b8ecf8", isEssential: true);
        light.Go(EndBeat, 0.5, size: 9, opacity: 60, ease: "OutQuad", isEssential: true);
        light.Go(EndBeat + 1, 6, opacity: 30);
        stage["glass-6"].Go(EndBeat, 0.5, color: "b8ecf8", isEssential: true);
        stage["swing"].Go(EndBeat, picture: "cooling/swing-up", isEssential: true);
    }
}
