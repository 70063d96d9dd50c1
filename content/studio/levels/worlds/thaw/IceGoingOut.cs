using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// The picture of 10-X, a lake from above. First the ice only cracks; in both choruses its plates drift away. The flower that was
/// cut into them remains: the open water reflects the sky, with stars where the lines were. Two figures are left on the last
/// floe.
/// </summary>
internal sealed class IceGoingOut
{
    // Indices of lines of the song.
    private const int LastCrack = 2, FirstChorus = 3, Quiet = 4, Bridge = 5, LastChorus = 6, Open = 7;
    private const double End = 203;
    private const int Petals = 6;

    /// <summary>Plates are numbered from the middle outwards. The bear's plate isn't counted, because it never leaves.</summary>
    private const int InnerPlates = 7, Plates = 17;

    private static readonly string[] onFloe = ["last-floe", "hole-above", "bear-above", "chair-above", "hare-above"];

    private readonly Stage stage;
    private readonly double[] verses;

    private IceGoingOut(Stage stage) => (this.stage, verses) = (stage, [.. stage.VerseBeats]);

    public static void Play(Stage stage)
    {
        stage.Hang("10/main");
        var picture = new IceGoingOut(stage);
        foreach ((int i, (Stage.Step held, _)) in stage.Holds.Index())
        {
            if (held.Line <= LastCrack) picture.Crack(held, i);
            else if (held.Line is Quiet or Bridge) picture.Rock(held, i);
        }
        // The edges leave first, and the middle last of all.
        picture.Leave(FirstChorus, [.. Enumerable.Range(InnerPlates, Plates - InnerPlates).OrderByDescending(plate => picture.PlaceOf(plate).Length())]);
        picture.Leave(LastChorus, [3, 4, 5, 2, 1, 6, 0]);
        picture.Swim();
        picture.Visit();
        picture.Shine();
        picture.Drift();
        picture.Cross(stage["moon"]);
    }

    private Vector2 PlaceOf(int plate)
    {
        ThingState home = stage[$"plate-{plate}"].At(0);
        return new Vector2((float)home.X, (float)home.Y);
    }

    /// <summary>With each held note, one plate comes loose, and water shows around it.</summary>
    private void Crack(Stage.Step held, int count)
    {
        const float apart = 0.2f;
        int number = 5 * count % Plates;
        Thing plate = stage[$"plate-{number}"];
        ThingState home = plate.At(held.SongBeat);
        Vector2 way = apart * Vector2.Normalize(PlaceOf(number));
        plate.Go(held.SongBeat, held.Note.Beats, home.X + way.X, home.Y + way.Y, turn: home.TurnDeg + (count % 2 == 0 ? 1 : -1));
    }

    /// <summary>With each held note, the plates that are left turn to the other side.</summary>
    private void Rock(Stage.Step held, int count)
    {
        const double leanDeg = 4;
        for (int i = 0; i < InnerPlates; i++)
        {
            Thing plate = stage[$"plate-{i}"];
            plate.Go(held.SongBeat, held.Note.Beats, turn: plate.At(held.SongBeat).TurnDeg + ((i + count) % 2 == 0 ? leanDeg : -leanDeg));
        }
    }

    /// <summary>The plates leave one by one, on every second beat. At first they move and turn slowly.</summary>
    private void Leave(int line, int[] plates)
    {
        const double beats = 12, turnDeg = 40;
        const float way = 27;
        foreach ((int i, int number) in plates.Index())
        {
            double beat = verses[line] + 2 * i;
            // The middle plate drifts to the upper left, where there are no figures.
            Vector2 outwards = number == 0 ? new Vector2(-0.8f, 0.6f) : Vector2.Normalize(PlaceOf(number)), there = PlaceOf(number) + way * outwards;
            stage[$"plate-{number}"].Go(beat, beats, there.X, there.Y, turn: number % 2 == 0 ? turnDeg : -turnDeg, ease: "InQuad", stays: true);
        }
    }

    /// <summary>Fish swim below the gaps until the last chorus, and small pieces of ice rock to the end.</summary>
    private void Swim()
    {
        const double way = 5, barBeats = 7;
        foreach ((int i, Thing crumb) in stage.All("crumb").Index())
            crumb.Sway(verses[Quiet], End, barBeats, y: i % 2 == 0 ? 0.2 : -0.2, turn: i % 2 == 0 ? 7 : -7);
        foreach (Thing fish in stage.All("fish"))
        {
            ThingState home = fish.At(verses[Quiet]);
            (double sin, double cos) = Math.SinCos(home.TurnDeg * Math.PI / 180);
            fish.Go(verses[Quiet] + 0.02, verses[LastChorus] - verses[Quiet], home.X + way * cos, home.Y + way * sin, ease: "Linear");
        }
    }

    /// <summary>
    /// The hare comes a plate nearer to the bear with each verse up to the bridge, and gets onto the chair in the last one.
    /// </summary>
    private void Visit()
    {
        (double X, double Y)[] places = [(-4.6, -6.2), (-1.4, -7.4), (3.6, -7), (6.4, -5.2), (10.2, -4.8)];
        Thing hare = stage["hare-above"], tracks = stage["tracks"];
        ThingState start = hare.At(0);
        (double x, double y) = (start.X, start.Y);
        foreach ((int i, (double nextX, double nextY)) in places.Index())
        {
            double beat = verses[i + 1], headDeg = Math.Atan2(nextY - y, nextX - x) * 180 / Math.PI;
            if (i + 1 < FirstChorus) tracks.Go(beat, x: x - 1.5, y: y, turn: headDeg, opacity: 100);
            Hop(hare, beat, nextX, nextY, headDeg, start.Height);
            (x, y) = (nextX, nextY);
        }
        ThingState chair = stage["chair-above"].At(verses[Open]);
        Hop(hare, verses[Open], chair.X - 0.1, chair.Y - 0.05, chair.TurnDeg, start.Height);
    }

    /// <summary>The hare hops. Seen from above, it is larger for a moment.</summary>
    private static void Hop(Thing hare, double beat, double x, double y, double headDeg, double size)
    {
        const double beats = 0.9, nearer = 1.3;
        hare.Go(beat, turn: headDeg, stays: true);
        hare.Go(beat, beats, x, y, ease: "Linear", stays: true);
        hare.Go(beat, beats / 2, size: nearer * size, ease: "OutQuad");
        hare.Go(beat + beats / 2, beats / 2, size: size, ease: "InQuad");
    }

    /// <summary>Each step of the last verse lights the stars of a petal. During the last held note, the flower turns.</summary>
    private void Shine()
    {
        const string bright = "fff4dc";
        const double turnDeg = 120;
        // The colours of the petals in the last three lines, before they are lit: hardly lighter than the water.
        string[] asleep = ["3c356a", "51437e", "6e4f88"];
        Stage.Step[] steps = [.. stage.Steps.Where(static step => step.Line == Open)];
        for (int i = 0; i < Petals; i++)
        {
            Thing line = stage[$"petal-{i}"], stars = stage[$"stars-{i}"];
            string lit = line.At(End).Color;
            foreach ((int verse, string color) in asleep.Index())
            {
                line.Go(verses[Bridge + verse], color: color);
                stars.Go(verses[Bridge + verse], color: Thing.Mix(color, bright, 0.15));
            }
            line.Go(steps[i].SongBeat + 0.02, 1, color: lit);
            for (int step = i; step < steps.Length - 1; step += Petals)
            {
                stars.Go(steps[step].SongBeat + 0.02, color: bright);
                stars.Go(steps[step].SongBeat + 0.1, 2, color: stars.At(End).Color);
            }
            foreach (Thing part in new[] { line, stars })
                part.Go(steps[^2].SongBeat, steps[^2].Note.Beats, turn: part.At(0).TurnDeg + turnDeg);
            stars.Go(End, 1, color: bright, stays: true);
        }
    }

    /// <summary>The moon fades out, and reappears on the other side of the sky.</summary>
    private void Cross(Thing moon)
    {
        const double beats = 2;
        moon.Go(verses[Open] - beats, beats, opacity: 0);
        moon.Go(verses[Open], beats, opacity: moon.At(verses[Open]).Opacity);
    }

    /// <summary>While the last note sounds, the floe turns, and a fish bites at the bear's line.</summary>
    private void Drift()
    {
        const double beats = 8, turnDeg = 8;
        ThingState floe = stage["last-floe"].At(End);
        (double sin, double cos) = Math.SinCos(turnDeg * Math.PI / 180);
        foreach (string name in onFloe)
        {
            Thing thing = stage[name];
            ThingState home = thing.At(End);
            // The hare sits on the chair.
            if (name == "hare-above") home = stage["chair-above"].At(End);
            double x = home.X - floe.X, y = home.Y - floe.Y;
            thing.Go(End, beats, floe.X + cos * x - sin * y, floe.Y + sin * x + cos * y, turn: home.TurnDeg + turnDeg, ease: "OutSine");
        }
        Thing bite = stage["bite"];
        bite.Go(End, opacity: 100);
        bite.Go(End + 0.02, 3, size: 1.1, ease: "OutCubic");
        bite.Go(End + 1, 2, opacity: 0);
    }
}
