namespace Tessaroon.Studio;

/// <summary>The picture of 6-1: arrow signs on the roofs show the way, and turn round when the path turns back.</summary>
internal static class RoofSigns
{
    private const double LastVerse = 48, End = 60;

    private sealed record Sign(string Name, double LitBeat, Thing[] Turning, Thing[] Chevrons, Thing Bulbs)
    {
        public double TurnDeg { get; set; }
    }

    public static void Play(Stage stage)
    {
        stage.Hang("6/sub1");
        Sign pink = Find("pink", 0), cyan = Find("cyan", 13), gold = Find("gold", 45);
        foreach (Sign sign in new[] { pink, cyan, gold }) Shine(stage, sign);

        int back = 0;
        foreach (double beat in stage.Steps.Where(static step => step.Note.Press == Press.Midspin).Select(static step => step.SongBeat))
        {
            Sign[] believed = beat >= LastVerse ? [pink, cyan, gold] : beat < cyan.LitBeat || back++ % 2 == 1 ? [pink] : [cyan];
            foreach (Sign sign in believed) Turn(sign, beat, 0.6, sign.TurnDeg + 180, stays: stage.VerseBeats.Contains(beat));
        }
        // At the end all three signs turn the shorter way round, to point at the last tile once the whole path is in view.
        foreach ((Sign sign, double toDeg) in new[] { (pink, -50.0), (cyan, 27.0), (gold, -15.0) })
            Turn(sign, End, 1, sign.TurnDeg + Math.IEEERemainder(toDeg - sign.TurnDeg, 360), stays: true);

        Sign Find(string name, double litBeat)
        {
            Thing[] chevrons = [.. stage.All(name + "-chevron")];
            return new Sign(name, litBeat, [stage[name], stage[name + "-bulbs"], .. chevrons], chevrons, stage[name + "-bulbs"])
            {
                TurnDeg = stage[name].At(0).TurnDeg,
            };
        }
    }

    /// <summary>
    /// Signs that come on during the song flicker first. Then the bulbs take turns, and the chevrons light up one by one towards
    /// the point.
    /// </summary>
    private static void Shine(Stage stage, Sign sign)
    {
        const double round = 2;
        if (sign.LitBeat > 0)
            foreach (double beat in new[] { 0.15, 0.45, 0.7 })
            {
                stage[sign.Name].Go(sign.LitBeat + beat, picture: "arrow-sign/sign-off");
                stage[sign.Name].Go(sign.LitBeat + beat + 0.12, picture: "arrow-sign/sign-" + sign.Name);
            }
        double from = Math.Ceiling(sign.LitBeat);
        sign.Bulbs.Run(from, End, 1, "arrow-sign/bulbs-a", "arrow-sign/bulbs-b");
        stage.Repeat(from, End, round, () =>
        {
            foreach ((int i, Thing chevron) in sign.Chevrons.Index())
            {
                chevron.Go(from, opacity: i == 0 ? 100 : 0);
                if (i > 0) chevron.Go(from + 0.5 * i, opacity: 100);
            }
        });
        foreach (Thing chevron in sign.Chevrons) chevron.Go(End, opacity: 100);
    }

    private static void Turn(Sign sign, double beat, double beats, double toDeg, bool stays = false)
    {
        sign.TurnDeg = toDeg;
        foreach (Thing part in sign.Turning) part.Go(beat, beats, turn: toDeg, ease: "OutBack", stays: stays);
    }
}
