namespace Tessaroon.Studio;

/// <summary>The picture of 5-2: three of the toadstools dance, unless the mole comes up to see who is stamping.</summary>
internal static class MushroomRing
{
    private const double VerseBeats = 20, RestBeat = 16, LastVerseBeat = 40, HadEnoughBeat = 42.5, EndBeat = 50;
    /// <summary>The dancers in the order in which their planets land, and where on the ring they start and end.</summary>
    private static readonly (string Name, double HomeDeg, double EndDeg)[] dancers = [("coral", 224, 216), ("blue", 300, 332), ("green", 167, 172)];
    /// <summary>How far the dancers are from their places on each beat of the bar: three steps on, two steps back.</summary>
    private static readonly double[] danceOffsetsDeg = [12, 24, 36, 18, 0];

    public static void Play(Stage stage)
    {
        stage.Add("5/sub2");
        Undergrowth.Sway(stage, "far", EndBeat + 5);
        foreach ((double begin, double until) in new[] { (0, RestBeat), (VerseBeats, VerseBeats + RestBeat), (LastVerseBeat, EndBeat) })
        {
            NodToadstools(stage, begin, until);
            Dance(stage, begin, until);
            foreach (Actor lamp in stage.All("lamp"))
                lamp.PlayFrames(begin, until, 1, $"lantern-flower/fly-{ColorOf(lamp)}-1", $"lantern-flower/fly-{ColorOf(lamp)}-0");
        }
        for (int bar = 1; bar < EndBeat / Undergrowth.BarBeats; bar++)
            stage["hill"].Go(bar * Undergrowth.BarBeats, 0.5, size: 0.5 + 0.09 * bar, ease: "OutBack", isEssential: true);
        CalmDown(stage, RestBeat);
        CalmDown(stage, VerseBeats + RestBeat);
        JoinDance(stage);
        Bow(stage);
    }

    private static string ColorOf(Actor lamp) => dancers[lamp.Name[^1] - '0'].Name;

    /// <summary>Five toadstools nod in turn on the five beats of the bar, and all of them on the first.</summary>
    private static void NodToadstools(Stage stage, double begin, double until)
    {
        for (double beat = begin; beat < until; beat++)
        {
            int beatInBar = (int)(beat % Undergrowth.BarBeats);
            foreach ((int i, Actor toadstool) in stage.All("beat").OrderBy(static each => each.Name, StringComparer.Ordinal).Index())
            {
                if (beatInBar != 0 && beatInBar != i) continue;
                toadstool.Go(beat, 0.15, turn: i % 2 == 0 ? -7 : 7, ease: "OutQuad");
                toadstool.Go(beat + 0.2, 0.7, turn: 0, ease: "OutBack");
            }
        }
    }

    /// <summary>The dancer with the colour of the landing planet is in the air, the others have a foot on the ground.</summary>
    private static void Dance(Stage stage, double begin, double until)
    {
        for (double beat = begin; beat < until; beat++)
            foreach ((string name, double homeDeg, _) in dancers)
                StepTo(stage, name, beat, homeDeg + danceOffsetsDeg[(int)(beat % Undergrowth.BarBeats)]);
        foreach (Stage.Step step in stage.Steps.Where(step => step.SongBeat >= begin && step.SongBeat < until))
            foreach ((int i, (string name, _, _)) in dancers.Index())
            {
                bool lands = step.Tile % dancers.Length == i;
                stage[name].Go(step.SongBeat, picture: $"fairy-ring/{name}-{(lands ? 1 : 0)}");
                stage[name + "-shade"].Go(step.SongBeat, size: lands ? 0.4 : 0.52);
            }
    }

    private static void StepTo(Stage stage, string name, double beat, double ringDeg, bool isEssential = false)
    {
        const double middle = -6.27, across = 7.6, up = 1.6, underFoot = 0.05;
        (double sin, double cos) = Math.SinCos(ringDeg * Math.PI / 180);
        stage[name].Go(beat, 0.5, across * cos, middle + up * sin, ease: "OutQuad", isEssential: isEssential);
        stage[name + "-shade"].Go(beat, 0.5, across * cos, middle + up * sin - underFoot, ease: "OutQuad", isEssential: isEssential);
    }

    /// <summary>
    /// The dancers go back to their places and stand still, and the fireflies dim. The mole comes up, finds nothing but a forest,
    /// and goes down again.
    /// </summary>
    private static void CalmDown(Stage stage, double beat)
    {
        foreach ((string name, double homeDeg, _) in dancers)
        {
            StepTo(stage, name, beat, homeDeg);
            stage[name].Go(beat, picture: $"fairy-ring/{name}-hush");
            stage[name].Go(beat + 0.5, picture: $"fairy-ring/{name}-still");
            stage[name + "-shade"].Go(beat, size: 0.52);
        }
        foreach (Actor lamp in stage.All("lamp"))
        {
            lamp.Go(beat + 0.5, opacity: 50, color: "716e60");
            lamp.Go(beat + 4, opacity: 100, color: "ffffff");
        }
        ComeUp(stage["mole"], beat + 1);
        for (int i = 0; i < 3; i++) stage["mole"].Go(beat + 3 + i / 9.0, picture: $"fairy-ring/mole-{2 - i}");
        stage["mole"].Go(beat + 3.4, opacity: 0);
    }

    private static void ComeUp(Actor mole, double beat, bool isEssential = false)
    {
        mole.Go(beat, opacity: 100, isEssential: isEssential);
        for (int i = 0; i < 4; i++) mole.Go(beat + i / 9.0, picture: $"fairy-ring/mole-{i}", isEssential: isEssential);
    }

    /// <summary>The mole has had enough of it: he comes up during the dance, and sways along.</summary>
    private static void JoinDance(Stage stage)
    {
        Actor mole = stage["mole"];
        ComeUp(mole, HadEnoughBeat, isEssential: true);
        mole.Sway(HadEnoughBeat + 0.5, EndBeat, 1, turn: 7);
    }

    /// <summary>At the end everybody jumps once, and then stands still.</summary>
    private static void Bow(Stage stage)
    {
        foreach ((string name, _, double endDeg) in dancers)
        {
            StepTo(stage, name, EndBeat - 0.5, endDeg, isEssential: true);
            stage[name].Go(EndBeat, picture: $"fairy-ring/{name}-1");
            stage[name].Go(EndBeat + 1, picture: $"fairy-ring/{name}-still", isEssential: true);
        }
        foreach (Actor actor in stage.All("beat").Append(stage["mole"]).Concat(dancers.Select(dancer => stage[dancer.Name])))
        {
            double ground = actor.At(0).Y;
            if (dancers.FirstOrDefault(dancer => dancer.Name == actor.Name) is { Name: not null } own)
                ground = -6.27 + 1.6 * Math.Sin(own.EndDeg * Math.PI / 180);
            actor.Go(EndBeat + 0.02, 0.5, y: ground + 1, ease: "OutQuad");
            actor.Go(EndBeat + 0.54, 0.44, y: ground, ease: "InQuad");
        }
    }
}
