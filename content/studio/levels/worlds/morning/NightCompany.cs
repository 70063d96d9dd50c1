using static Tessaroon.Studio.Daybreak;

namespace Tessaroon.Studio;

/// <summary>
/// Figures from earlier levels in the street of <see cref="Daybreak"/>. They pass by in turn while the letters arrive, and after
/// the last letter a crowd of them gathers there.
/// </summary>
internal static class NightCompany
{
    /// <summary>How far the hedgehog and his friends fly to reach their places, and how far to leave the picture.</summary>
    public const double FlownWay = 11;
    private const double Beyond = 21, Below = -14, FirstGuest = 192, VerseBeats = 16;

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
        Thing[][] left = [.. stage.All("left").Select(static guest => new[] { guest })];
        Thing[][] right = [[.. stage.All("duck")], [stage["mole"]], [stage["sef"]], [.. stage.All("late")], [stage["owl"]]];
        foreach ((int side, Thing[][] guests) in new[] { left, right }.Index())
            foreach ((int i, Thing[] guest) in guests.Index())
            {
                double sets = FirstGuest + i, beats = Math.Max(2, 4 - 0.5 * i), way = (side == 0 ? -1 : 1) * (Beyond + 5 - Math.Abs(guest[0].At(End).X));
                foreach (Thing part in guest)
                {
                    ThingState home = part.At(End);
                    part.Go(FirstGuest, x: home.X + way);
                    part.Go(sets + 0.02, beats, home.X, ease: "OutSine");
                    for (double step = 0; step < beats; step += 0.5) Jump(part, sets + step + 0.02, 0.3);
                }
                foreach (Thing part in guest)
                    stage.Repeat(FirstGuest + 9 + 2 * side, End, BarBeats, () => Jump(part, FirstGuest + 9 + 2 * side, 0.5));
            }
        // On the last note, some of them look up to the window.
        (string Name, string Picture)[] looks =
            [("left-1", "hedgehog/wonder"), ("left-2", "snowed-in/hare-listen"), ("left-5", "glassblower/frog-marvels"), ("late-cow", "milk-round/cow-stop")];
        foreach ((string name, string picture) in looks) stage[name].Go(End, picture: picture);
    }

    private static void Jump(Thing guest, double beat, double height)
    {
        double ground = guest.At(beat).Y;
        guest.Go(beat, 0.22, y: ground + height, ease: "OutQuad");
        guest.Go(beat + 0.23, 0.22, y: ground, ease: "InQuad");
    }

    private static void ComeUp(Thing thing, double beat)
    {
        const double depth = 6;
        double ground = thing.At(beat + BarBeats).Y;
        thing.Go(beat, y: ground - depth, opacity: 100);
        thing.Go(beat + 0.02, 1.5, y: ground, ease: "OutBack");
    }

    private static void GoDown(Thing thing, double beat) => thing.Go(beat, 1, y: Below, ease: "InQuad");

    /// <summary>The frog blows one ball that becomes the letter, and a second one that takes him three bars.</summary>
    private static void BlowGlass(Stage stage, double verse)
    {
        const double letGo = 2.2, small = 0.04;
        (double X, double Y) pipeEnd = (-4.6, -7.8);
        Thing ball = stage["ball"], frog = stage["frog"];
        ThingState full = ball.At(verse);
        foreach (Thing thing in new[] { frog, stage["pipe"] })
        {
            ComeUp(thing, verse - 6);
            GoDown(thing, verse + VerseBeats - 1);
        }
        frog.Run(verse - BarBeats, verse + VerseBeats - BarBeats, 1, "glassblower/frog-3", "glassblower/frog-2", "glassblower/frog-1", "glassblower/frog-0");
        Blow(verse - BarBeats, BarBeats - letGo);
        ball.Go(verse - letGo, opacity: 0);
        Blow(verse, VerseBeats - BarBeats);
        ball.Go(verse + VerseBeats - BarBeats + 0.1, 3.5, y: 2, opacity: 0);

        void Blow(double beat, double beats)
        {
            ball.Go(beat, x: pipeEnd.X, y: pipeEnd.Y, size: small, opacity: 100);
            ball.Go(beat + 0.02, beats, full.X, full.Y, size: full.Height, ease: "Linear");
        }
    }

    /// <summary>The fire would rather sleep, and dozes off soon after it has thrown the letter.</summary>
    private static void Stoke(Thing fire, double verse)
    {
        ComeUp(fire, verse - BarBeats);
        fire.Go(verse + 1, picture: "fire/awake-0");
        fire.Go(verse + 3, picture: "fire/yawn");
        fire.Run(verse + BarBeats, verse + 3.5 * BarBeats, 1, "fire/doze-0", "fire/doze-1");
        GoDown(fire, verse + VerseBeats - 1);
    }

    /// <summary>The hare crosses the picture with three hops in each bar, and listens on the fourth beat.</summary>
    private static void Hop(Thing hare, double verse)
    {
        const int bars = 5, hops = 3;
        double x = -Beyond, hop = 2 * Beyond / (bars * hops), ground = hare.At(verse).Y, first = verse - BarBeats;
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
        const double beats = 2.3, swayBeats = 2, leaves = 12;
        (string Name, int From, double Late)[] flyers = [("hedgehog", -1, 0), ("mouse", -1, 1), ("grub", 1, 0.5), ("snail", 1, 1.5)];
        foreach ((string name, int side, double late) in flyers)
            foreach (Thing part in new[] { stage[name], stage[name == "hedgehog" ? "hair" : name + "-seed"] })
            {
                ThingState home = part.At(verse);
                double arrives = verse - 4.7 + late;
                part.Go(arrives, x: home.X + side * FlownWay, opacity: 100);
                part.Go(arrives + 0.02, beats, home.X, ease: "OutSine");
                part.Sway(verse, verse + leaves, swayBeats, y: late % 1 == 0 ? 0.3 : -0.3);
                part.Go(verse + leaves + late / 3, 3.4, y: home.Y + FlownWay, ease: "InQuad");
            }
    }

    /// <summary>The duck and her ducklings walk along the street.</summary>
    private static void Cross(Stage stage, double verse)
    {
        const double early = 2, beats = 12;
        foreach ((int i, Thing duck) in stage.All("crossing").Index())
        {
            double home = duck.At(verse).X - stage["crossing-0"].At(verse).X;
            string name = i == 0 ? "duck" : "duckling";
            duck.Go(verse - early, x: home - Beyond, opacity: 100);
            duck.Go(verse - early + 0.02, beats, home + Beyond + 6, ease: "Linear");
            duck.Run(verse - early, verse - early + beats, 0.5, $"red-light/{name}-{i % 2}", $"red-light/{name}-{1 - i % 2}");
        }
    }

    private static void DeliverMilk(Stage stage, double verse)
    {
        const double early = 2, beats = 17, wheelDeg = -40;
        double middle = stage["early-bike"].At(verse).X;
        foreach (Thing part in stage.All("early"))
        {
            double home = part.At(verse).X - middle;
            part.Go(verse - early, x: home - Beyond, opacity: 100);
            part.Go(verse - early + 0.02, beats, home + Beyond, turn: part.Name.Contains("wheel", StringComparison.Ordinal) ? beats * wheelDeg : null, ease: "Linear");
        }
        stage["early-cow"].Run(verse - early, verse + beats - early, 1, "milk-round/cow-0", "milk-round/cow-1");
    }

    /// <summary>
    /// The mole looks out of the ground in the verse that begins with the letter of its own world, which is made of ferns.
    /// </summary>
    private static void LookOut(Thing mole, double verse)
    {
        ComeUp(mole, verse - BarBeats);
        GoDown(mole, verse + VerseBeats - 1);
    }
}
