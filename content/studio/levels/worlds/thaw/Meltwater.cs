namespace Tessaroon.Studio;

/// <summary>
/// The picture of 10-2: water turns a mill's wheel while a key is held. Each time it stops, a paper boat sets out for the hare.
/// All this is low and at the sides, where the path rarely leads.
/// </summary>
internal static class Meltwater
{
    private const double EndBeat = 77, TurnDeg = 45;

    public static void Play(Stage stage)
    {
        stage.Add("10/sub2");
        Actor stream = stage["stream"], wheel = stage["wheel"];
        double turnedDeg = 0;
        foreach ((int i, (Stage.Step held, Stage.Step released)) in stage.Holds.Index())
        {
            const double pauseBeats = 0.3;
            double beats = released.SongBeat - held.SongBeat;
            turnedDeg -= TurnDeg;
            stream.Go(held.SongBeat, picture: "watermill/stream-1");
            wheel.Go(held.SongBeat, beats - pauseBeats / 2, turn: turnedDeg);
            stream.Go(released.SongBeat - pauseBeats, picture: "watermill/stream-0");
            Drip(stage, released.SongBeat);
            SendBoat(stage, i, released.SongBeat);
        }
        LandBoats(stage);
        // At the end the wheel runs on, and slowly comes to rest.
        stream.Go(EndBeat, picture: "watermill/stream-1");
        wheel.Go(EndBeat, 8, turn: turnedDeg - 360, ease: "OutSine");
        stream.Go(EndBeat + 4, picture: "watermill/stream-0");
    }

    /// <summary>
    /// A boat drifts from the wheel to the other bank. There are enough boats for each one to arrive before it sets out again.
    /// </summary>
    private static void SendBoat(Stage stage, int index, double beat)
    {
        const double from = -8, to = 9.5, beats = 14;
        if (beat >= EndBeat) return;
        Actor[] boats = [.. stage.All("boat")];
        Actor boat = boats[index % boats.Length];
        double water = WaterYAt(stage, beat);
        boat.Go(beat, x: from, y: water, opacity: 0);
        boat.Go(beat + 0.02, 1, opacity: 100);
        boat.Go(beat + 0.02, beats, to, WaterYAt(stage, beat + beats), ease: "Linear");
        if (beat + beats < EndBeat) boat.Go(beat + beats, 1, opacity: 0);
    }

    /// <summary>At the end, three boats come to rest in front of the hare, who drinks to that. The others fade out.</summary>
    private static void LandBoats(Stage stage)
    {
        // No more boats fit between the hare and the text that tells how to continue.
        const int visibleBoats = 3;
        const double last = 10.5, apart = 1.6;
        foreach ((int i, Actor boat) in stage.All("boat").Index())
        {
            if (i >= visibleBoats) boat.Go(EndBeat, 1, opacity: 0);
            else boat.Go(EndBeat, 3, last - apart * i, WaterYAt(stage, EndBeat), opacity: 100, ease: "OutSine", isEssential: true);
        }
        stage["hare"].Go(EndBeat, picture: "icicles/hare-drinks", isEssential: true);
    }

    private static double WaterYAt(Stage stage, double beat) => stage["edge"].At(beat).Y + 0.1;

    /// <summary>A drop falls when the key is released, and makes a ring on the stream.</summary>
    private static void Drip(Stage stage, double beat)
    {
        const double fallingBeats = 0.6, from = -3.4;
        Actor drop = stage["drop"], ripple = stage["ripple"];
        double water = stage["edge"].At(beat).Y - 0.8;
        drop.Go(beat, y: from, opacity: 100);
        drop.Go(beat + 0.01, fallingBeats - 0.01, y: water, ease: "InQuad");
        drop.Go(beat + fallingBeats, opacity: 0);
        ripple.Go(beat + fallingBeats, y: water, size: 0.2, opacity: 70);
        ripple.Go(beat + fallingBeats + 0.01, 0.85, size: 1, ease: "OutCubic");
        ripple.Go(beat + fallingBeats + 0.01, 0.85, opacity: 0);
    }
}
