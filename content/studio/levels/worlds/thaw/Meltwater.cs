namespace Tessaroon.Studio;

/// <summary>
/// The picture of 10-2: water turns a mill's wheel while a key is held. Each time it stops, a paper boat sets out for the hare.
/// All this is low and at the sides, where the path rarely leads.
/// </summary>
internal static class Meltwater
{
    private const double End = 77, TurnDeg = 45;

    public static void Play(Stage stage)
    {
        stage.Hang("10/sub2");
        Thing stream = stage["stream"], wheel = stage["wheel"];
        double turnedDeg = 0;
        foreach ((int i, (Stage.Step held, Stage.Step released)) in stage.Holds.Index())
        {
            const double pause = 0.3;
            double beats = released.SongBeat - held.SongBeat;
            turnedDeg -= TurnDeg;
            stream.Go(held.SongBeat, picture: "watermill/stream-1");
            wheel.Go(held.SongBeat, beats - pause / 2, turn: turnedDeg);
            stream.Go(released.SongBeat - pause, picture: "watermill/stream-0");
            Drip(stage, released.SongBeat);
            SetOut(stage, i, released.SongBeat);
        }
        Arrive(stage);
        // At the end the wheel runs on, and slowly comes to rest.
        stream.Go(End, picture: "watermill/stream-1");
        wheel.Go(End, 8, turn: turnedDeg - 360, ease: "OutSine");
        stream.Go(End + 4, picture: "watermill/stream-0");
    }

    /// <summary>
    /// A boat drifts from the wheel to the other bank. There are enough boats for each one to arrive before it sets out again.
    /// </summary>
    private static void SetOut(Stage stage, int count, double beat)
    {
        const double from = -8, to = 9.5, beats = 14;
        if (beat >= End) return;
        Thing[] boats = [.. stage.All("boat")];
        Thing boat = boats[count % boats.Length];
        double water = WaterAt(stage, beat);
        boat.Go(beat, x: from, y: water, opacity: 0);
        boat.Go(beat + 0.02, 1, opacity: 100);
        boat.Go(beat + 0.02, beats, to, WaterAt(stage, beat + beats), ease: "Linear");
        if (beat + beats < End) boat.Go(beat + beats, 1, opacity: 0);
    }

    /// <summary>At the end, three boats come to rest in front of the hare, who drinks to that. The others fade out.</summary>
    private static void Arrive(Stage stage)
    {
        // No more boats fit between the hare and the text that tells how to continue.
        const int seen = 3;
        const double last = 10.5, apart = 1.6;
        foreach ((int i, Thing boat) in stage.All("boat").Index())
        {
            if (i >= seen) boat.Go(End, 1, opacity: 0);
            else boat.Go(End, 3, last - apart * i, WaterAt(stage, End), opacity: 100, ease: "OutSine", stays: true);
        }
        stage["hare"].Go(End, picture: "icicles/hare-drinks", stays: true);
    }

    private static double WaterAt(Stage stage, double beat) => stage["edge"].At(beat).Y + 0.1;

    /// <summary>A drop falls when the key is released, and makes a ring on the stream.</summary>
    private static void Drip(Stage stage, double beat)
    {
        const double falls = 0.6, from = -3.4;
        Thing drop = stage["drop"], ripple = stage["ripple"];
        double water = stage["edge"].At(beat).Y - 0.8;
        drop.Go(beat, y: from, opacity: 100);
        drop.Go(beat + 0.01, falls - 0.01, y: water, ease: "InQuad");
        drop.Go(beat + falls, opacity: 0);
        ripple.Go(beat + falls, y: water, size: 0.2, opacity: 70);
        ripple.Go(beat + falls + 0.01, 0.85, size: 1, ease: "OutCubic");
        ripple.Go(beat + falls + 0.01, 0.85, opacity: 0);
    }
}
