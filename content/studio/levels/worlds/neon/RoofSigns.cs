namespace Tessaroon.Studio;

/// <summary>The picture of 6-1: arrow signs on the roofs show the way, and turn round when the path turns back.</summary>
internal static class RoofSigns
{
    private const double LastVerseBeat = 48, EndBeat = 60;

    private sealed record Sign(string Name, double LitBeat, Actor[] Turning, Actor[] Chevrons, Actor Bulbs)
    {
        public double TurnDeg { get; set; }
    }

    public static void Play(Stage stage)
    {
        stage.Add("6/sub1");
        Sign pink = Find("pink", 0), cyan = Find("cyan", 13), gold = Find("gold", 45);
        foreach (Sign sign in new[] { pink, cyan, gold }) LightSign(stage, sign);

        int back = 0;
        foreach (double beat in stage.Steps.Where(static step => step.Note.Press == Press.Midspin).Select(static step => step.SongBeat))
        {
            Sign[] signsToTurn = beat >= LastVerseBeat ? [pink, cyan, gold] : beat < cyan.LitBeat || back++ % 2 == 1 ? [pink] : [cyan];
            foreach (Sign sign in signsToTurn) TurnSign(sign, beat, 0.6, sign.TurnDeg + 180, isEssential: stage.VerseStartBeats.Contains(beat));
        }
        // At the end all three signs turn the shorter way round, to point at the last tile once the whole path is in view.
        foreach ((Sign sign, double toDeg) in new[] { (pink, -50.0), (cyan, 27.0), (gold, -15.0) })
            TurnSign(sign, EndBeat, 1, sign.TurnDeg + Math.IEEERemainder(toDeg - sign.TurnDeg, 360), isEssential: true);

        Sign Find(string name, double litBeat)
        {
            Actor[] chevrons = [.. stage.All(name + "-chevron")];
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
    private static void LightSign(Stage stage, Sign sign)
    {
        const double intervalBeats = 2;
        if (sign.LitBeat > 0)
            foreach (double beat in new[] { 0.15, 0.45, 0.7 })
            {
                stage[sign.Name].Go(sign.LitBeat + beat, picture: "arrow-sign/sign-off");
                stage[sign.Name].Go(sign.LitBeat + beat + 0.12, picture: "arrow-sign/sign-" + sign.Name);
            }
        double from = Math.Ceiling(sign.LitBeat);
        sign.Bulbs.PlayFrames(from, EndBeat, 1, "arrow-sign/bulbs-a", "arrow-sign/bulbs-b");
        stage.Repeat(from, EndBeat, intervalBeats, () =>
        {
            foreach ((int i, Actor chevron) in sign.Chevrons.Index())
            {
                chevron.Go(from, opacity: i == 0 ? 100 : 0);
                if (i > 0) chevron.Go(from + 0.5 * i, opacity: 100);
            }
        });
        foreach (Actor chevron in sign.Chevrons) chevron.Go(EndBeat, opacity: 100);
    }

    private static void TurnSign(Sign sign, double beat, double beats, double toDeg, bool isEssential = false)
    {
        sign.TurnDeg = toDeg;
        foreach (Actor part in sign.Turning) part.Go(beat, beats, turn: toDeg, ease: "OutBack", isEssential: isEssential);
    }
}
