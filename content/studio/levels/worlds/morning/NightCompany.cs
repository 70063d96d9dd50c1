using static Tessaroon.Studio.Daybreak;

namespace Tessaroon.Studio;

/// <summary>
/// Figures from earlier levels in the street of <see cref="Daybreak"/>. They pass by in turn while the letters arrive, and after
/// the last letter a crowd of them gathers there.
/// </summary>
internal static class NightCompany
{
    /// <summary>How far the hedgehog and his friends fly to reach their places, and how far to leave the picture.</summary>
    public const double FlightDistance = 11;
    private const double OutsideX = 21, HiddenY = -14, FirstGuestBeat = 192, VerseBeats = 16;

    public static void PassBy(Stage stage)
    {
        BlowGlass(stage, 64);
        Stoke(stage["stoker"], 80);
        Hop(stage["hopper"], 96);
        FlyBy(stage, 112);
        Cross(stage, 128);
        DeliverMilk(stage, 160);
        LookOut(stage["digger"], 176);
    }

    /// <summary>
    /// On each beat, the next figures set out from both sides, first those who stand in the middle. Then the left side hops on
    /// the second beat of each bar, the right one on the fourth.
    /// </summary>
    public static void Gather(Stage stage)
    {
        Actor[][] left = [.. stage.All("left").Select(static guest => new[] { guest })];
        Actor[][] right = [[.. stage.All("duck")], [stage["mole"]], [stage["sef"]], [.. stage.All("late")], [stage["owl"]]];
        foreach ((int side, Actor[][] guests) in new[] { left, right }.Index())
            foreach ((int i, Actor[] guest) in guests.Index())
            {
                double startBeat = FirstGuestBeat + i, beats = Math.Max(2, 4 - 0.5 * i),
                    startOffsetX = (side == 0 ? -1 : 1) * (OutsideX + 5 - Math.Abs(guest[0].At(EndBeat).X));
                foreach (Actor part in guest)
                {
                    ActorState home = part.At(EndBeat);
                    part.Go(FirstGuestBeat, x: home.X + startOffsetX);
                    part.Go(startBeat + 0.02, beats, home.X, ease: "OutSine");
                    for (double step = 0; step < beats; step += 0.5) Jump(part, startBeat + step + 0.02, 0.3);
                }
                foreach (Actor part in guest)
                    stage.Repeat(FirstGuestBeat + 9 + 2 * side, EndBeat, BarBeats, () => Jump(part, FirstGuestBeat + 9 + 2 * side, 0.5));
            }
        // On the last note, some of them look up to the window.
        (string Name, string Picture)[] reactions =
            [("left-1", "hedgehog/wonder"), ("left-2", "snowed-in/hare-listen"), ("left-5", "glassblower/frog-marvels"), ("late-cow", "milk-round/cow-stop")];
        foreach ((string name, string picture) in reactions) stage[name].Go(EndBeat, picture: picture);
    }

    private static void Jump(Actor guest, double beat, double height)
    {
        double ground = guest.At(beat).Y;
        guest.Go(beat, 0.22, y: ground + height, ease: "OutQuad");
        guest.Go(beat + 0.23, 0.22, y: ground, ease: "InQuad");
    }

    private static void ComeUp(Actor actor, double beat)
    {
        const double depth = 6;
        double ground = actor.At(beat + BarBeats).Y;
        actor.Go(beat, y: ground - depth, opacity: 100);
        actor.Go(beat + 0.02, 1.5, y: ground, ease: "OutBack");
    }

    private static void GoDown(Actor actor, double beat) => actor.Go(beat, 1, y: HiddenY, ease: "InQuad");

    /// <summary>The frog blows one ball that becomes the letter, and a second one that takes him three bars.</summary>
    private static void BlowGlass(Stage stage, double verse)
    {
        const double letGoBeats = 2.2, small = 0.04;
        (double X, double Y) pipeEnd = (-4.6, -7.8);
        Actor ball = stage["ball"], frog = stage["frog"];
        ActorState full = ball.At(verse);
        foreach (Actor actor in new[] { frog, stage["pipe"] })
        {
            ComeUp(actor, verse - 6);
            GoDown(actor, verse + VerseBeats - 1);
        }
        frog.PlayFrames(verse - BarBeats, verse + VerseBeats - BarBeats, 1, "glassblower/frog-3", "glassblower/frog-2", "glassblower/frog-1",
            "glassblower/frog-0");
        Blow(verse - BarBeats, BarBeats - letGoBeats);
        ball.Go(verse - letGoBeats, opacity: 0);
        Blow(verse, VerseBeats - BarBeats);
        ball.Go(verse + VerseBeats - BarBeats + 0.1, 3.5, y: 2, opacity: 0);

        void Blow(double beat, double beats)
        {
            ball.Go(beat, x: pipeEnd.X, y: pipeEnd.Y, size: small, opacity: 100);
            ball.Go(beat + 0.02, beats, full.X, full.Y, size: full.Height, ease: "Linear");
        }
    }

    /// <summary>The fire would rather sleep, and dozes off soon after it has thrown the letter.</summary>
    private static void Stoke(Actor fire, double verse)
    {
        ComeUp(fire, verse - BarBeats);
        fire.Go(verse + 1, picture: "fire/awake-0");
        fire.Go(verse + 3, picture: "fire/yawn");
        fire.PlayFrames(verse + BarBeats, verse + 3.5 * BarBeats, 1, "fire/doze-0", "fire/doze-1");
        GoDown(fire, verse + VerseBeats - 1);
    }

    /// <summary>The hare crosses the picture with three hops in each bar, and listens on the fourth beat.</summary>
    private static void Hop(Actor hare, double verse)
    {
        const int bars = 5, hops = 3;
        double x = -OutsideX, hop = 2 * OutsideX / (bars * hops), ground = hare.At(verse).Y, first = verse - BarBeats;
        hare.Go(first, x: x, opacity: 100);
        for (int bar = 0; bar < bars; bar++)
        {
            for (int i = 0; i < hops; i++)
            {
                double beat = first + 0.02 + bar * BarBeats + i;
                hare.Go(beat, picture: "snowed-in/hare-hop");
                hare.Go(beat, 0.7, x += hop, ease: "Linear");
                hare.Go(beat, 0.35, y: ground + 1, ease: "OutQuad");
                hare.Go(beat + 0.35, 0.35, y: ground, ease: "InQuad");
                hare.Go(beat + 0.72, picture: "snowed-in/hare-sit");
            }
            hare.Go(first + bar * BarBeats + hops, picture: "snowed-in/hare-listen");
        }
    }

    /// <summary>The hedgehog and his friends come from both sides, and rise out of the picture in the last bar.</summary>
    private static void FlyBy(Stage stage, double verse)
    {
        const double beats = 2.3, swayBeats = 2, stayBeats = 12;
        (string Name, int From, double Late)[] flyers = [("hedgehog", -1, 0), ("mouse", -1, 1), ("grub", 1, 0.5), ("snail", 1, 1.5)];
        foreach ((string name, int side, double late) in flyers)
            foreach (Actor part in new[] { stage[name], stage[name == "hedgehog" ? "hair" : name + "-seed"] })
            {
                ActorState home = part.At(verse);
                double arrives = verse - 4.7 + late;
                part.Go(arrives, x: home.X + side * FlightDistance, opacity: 100);
                part.Go(arrives + 0.02, beats, home.X, ease: "OutSine");
                part.Sway(verse, verse + stayBeats, swayBeats, y: late % 1 == 0 ? 0.3 : -0.3);
                part.Go(verse + stayBeats + late / 3, 3.4, y: home.Y + FlightDistance, ease: "InQuad");
            }
    }

    /// <summary>The duck and her ducklings walk along the street.</summary>
    private static void Cross(Stage stage, double verse)
    {
        const double earlyBeats = 2, beats = 12;
        foreach ((int i, Actor duck) in stage.All("crossing").Index())
        {
            double home = duck.At(verse).X - stage["crossing-0"].At(verse).X;
            string name = i == 0 ? "duck" : "duckling";
            duck.Go(verse - earlyBeats, x: home - OutsideX, opacity: 100);
            duck.Go(verse - earlyBeats + 0.02, beats, home + OutsideX + 6, ease: "Linear");
            duck.PlayFrames(verse - earlyBeats, verse - earlyBeats + beats, 0.5, $"red-light/{name}-{i % 2}", $"red-light/{name}-{1 - i % 2}");
        }
    }

    private static void DeliverMilk(Stage stage, double verse)
    {
        const double earlyBeats = 2, beats = 17, wheelDegPerBeat = -40;
        double middle = stage["early-bike"].At(verse).X;
        foreach (Actor part in stage.All("early"))
        {
            double home = part.At(verse).X - middle;
            part.Go(verse - earlyBeats, x: home - OutsideX, opacity: 100);
            part.Go(verse - earlyBeats + 0.02, beats, home + OutsideX,
                turn: part.Name.Contains("wheel", StringComparison.Ordinal) ? beats * wheelDegPerBeat : null, ease: "Linear");
        }
        stage["early-cow"].PlayFrames(verse - earlyBeats, verse + beats - earlyBeats, 1, "milk-round/cow-0", "milk-round/cow-1");
    }

    /// <summary>
    /// The mole looks out of the ground in the verse that begins with the letter of its own world, which is made of ferns.
    /// </summary>
    private static void LookOut(Actor mole, double verse)
    {
        ComeUp(mole, verse - BarBeats);
        GoDown(mole, verse + VerseBeats - 1);
    }
}
