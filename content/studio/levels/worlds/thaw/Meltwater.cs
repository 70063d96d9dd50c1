namespace Tessaroon.Studio;

/// <summary>The picture of 10-2: water runs over a mill's wheel as long as a key is held. It stands in the one corner where no road comes.</summary>
internal static class Meltwater
{
    private const double End = 77, TurnDeg = 45;

    public static void Play(Stage stage)
    {
        stage.Hang("10/sub2");
        Thing stream = stage["stream"], wheel = stage["wheel"];
        double turnedDeg = 0;
        foreach ((Stage.Step held, Stage.Step released) in stage.Holds)
        {
            const double pause = 0.3;
            double beats = released.SongBeat - held.SongBeat;
            turnedDeg -= TurnDeg;
            stream.Go(held.SongBeat, picture: "watermill/stream-1");
            wheel.Go(held.SongBeat, beats - pause / 2, turn: turnedDeg);
            stream.Go(released.SongBeat - pause, picture: "watermill/stream-0");
            Drip(stage, released.SongBeat);
        }
        // It runs out.
        stream.Go(End, picture: "watermill/stream-1");
        wheel.Go(End, 8, turn: turnedDeg - 360, ease: "OutSine");
        stream.Go(End + 4, picture: "watermill/stream-0");
    }

    /// <summary>One drop falls where the planets let go, and the stream rings.</summary>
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
