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
    private const int LastCrackLine = 2, FirstChorusLine = 3, QuietLine = 4, BridgeLine = 5, LastChorusLine = 6, OpenWaterLine = 7;
    private const double EndBeat = 203;
    private const int PetalCount = 6;

    /// <summary>Plates are numbered from the middle outwards. The bear's plate isn't counted, because it never leaves.</summary>
    private const int InnerPlateCount = 7, PlateCount = 17;

    private static readonly string[] onFloe = ["last-floe", "hole-above", "bear-above", "chair-above", "hare-above"];

    private readonly Stage stage;
    private readonly double[] verses;

    private IceGoingOut(Stage stage) => (this.stage, verses) = (stage, [.. stage.VerseStartBeats]);

    public static void Play(Stage stage)
    {
        stage.Add("10/main");
        var picture = new IceGoingOut(stage);
        foreach ((int i, (Stage.Step held, _)) in stage.Holds.Index())
        {
            if (held.Line <= LastCrackLine) picture.LoosenPlate(held, i);
            else if (held.Line is QuietLine or BridgeLine) picture.RockPlates(held, i);
        }
        // The edges leave first, and the middle last of all.
        picture.RemovePlates(FirstChorusLine,
            [.. Enumerable.Range(InnerPlateCount, PlateCount - InnerPlateCount).OrderByDescending(plate => picture.PositionOf(plate).Length())]);
        picture.RemovePlates(LastChorusLine, [3, 4, 5, 2, 1, 6, 0]);
        picture.MoveFish();
        picture.BringHare();
        picture.LightStars();
        picture.TurnFloe();
        picture.CrossSky(stage["moon"]);
    }

    private Vector2 PositionOf(int plate)
    {
        ActorState home = stage[$"plate-{plate}"].At(0);
        return new Vector2((float)home.X, (float)home.Y);
    }

    /// <summary>With each held note, one plate comes loose, and water shows around it.</summary>
    private void LoosenPlate(Stage.Step held, int holdIndex)
    {
        const float apart = 0.2f;
        int number = 5 * holdIndex % PlateCount;
        Actor plate = stage[$"plate-{number}"];
        ActorState home = plate.At(held.SongBeat);
        Vector2 offset = apart * Vector2.Normalize(PositionOf(number));
        plate.Go(held.SongBeat, held.Note.Beats, home.X + offset.X, home.Y + offset.Y, turn: home.TurnDeg + (holdIndex % 2 == 0 ? 1 : -1));
    }

    /// <summary>With each held note, the plates that are left turn to the other side.</summary>
    private void RockPlates(Stage.Step held, int holdIndex)
    {
        const double leanDeg = 4;
        for (int i = 0; i < InnerPlateCount; i++)
        {
            Actor plate = stage[$"plate-{i}"];
            plate.Go(held.SongBeat, held.Note.Beats, turn: plate.At(held.SongBeat).TurnDeg + ((i + holdIndex) % 2 == 0 ? leanDeg : -leanDeg));
        }
    }

    /// <summary>The plates leave one by one, on every second beat. At first they move and turn slowly.</summary>
    private void RemovePlates(int line, int[] plates)
    {
        const double beats = 12, turnDeg = 40;
        const float distance = 27;
        foreach ((int i, int number) in plates.Index())
        {
            double beat = verses[line] + 2 * i;
            // The middle plate drifts to the upper left, where there are no figures.
            Vector2 outwards = number == 0 ? new Vector2(-0.8f, 0.6f) : Vector2.Normalize(PositionOf(number)),
                target = PositionOf(number) + distance * outwards;
            stage[$"plate-{number}"].Go(beat, beats, target.X, target.Y, turn: number % 2 == 0 ? turnDeg : -turnDeg, ease: "InQuad",
                isEssential: true);
        }
    }

    /// <summary>Fish swim below the gaps until the last chorus, and small pieces of ice rock to the end.</summary>
    private void MoveFish()
    {
        const double distance = 5, barBeats = 7;
        foreach ((int i, Actor crumb) in stage.All("crumb").Index())
            crumb.Sway(verses[QuietLine], EndBeat, barBeats, y: i % 2 == 0 ? 0.2 : -0.2, turn: i % 2 == 0 ? 7 : -7);
        foreach (Actor fish in stage.All("fish"))
        {
            ActorState home = fish.At(verses[QuietLine]);
            (double sin, double cos) = Math.SinCos(home.TurnDeg * Math.PI / 180);
            fish.Go(verses[QuietLine] + 0.02, verses[LastChorusLine] - verses[QuietLine], home.X + distance * cos, home.Y + distance * sin,
                ease: "Linear");
        }
    }

    /// <summary>
    /// The hare comes a plate nearer to the bear with each verse up to the bridge, and gets onto the chair in the last one.
    /// </summary>
    private void BringHare()
    {
        (double X, double Y)[] positions = [(-4.6, -6.2), (-1.4, -7.4), (3.6, -7), (6.4, -5.2), (10.2, -4.8)];
        Actor hare = stage["hare-above"], tracks = stage["tracks"];
        ActorState start = hare.At(0);
        (double x, double y) = (start.X, start.Y);
        foreach ((int i, (double nextX, double nextY)) in positions.Index())
        {
            double beat = verses[i + 1], headDeg = Math.Atan2(nextY - y, nextX - x) * 180 / Math.PI;
            if (i + 1 < FirstChorusLine) tracks.Go(beat, x: x - 1.5, y: y, turn: headDeg, opacity: 100);
            Hop(hare, beat, nextX, nextY, headDeg, start.Height);
            (x, y) = (nextX, nextY);
        }
        ActorState chair = stage["chair-above"].At(verses[OpenWaterLine]);
        Hop(hare, verses[OpenWaterLine], chair.X - 0.1, chair.Y - 0.05, chair.TurnDeg, start.Height);
    }

    /// <summary>The hare hops. Seen from above, it is larger for a moment.</summary>
    private static void Hop(Actor hare, double beat, double x, double y, double headDeg, double size)
    {
        const double beats = 0.9, nearer = 1.3;
        hare.Go(beat, turn: headDeg, isEssential: true);
        hare.Go(beat, beats, x, y, ease: "Linear", isEssential: true);
        hare.Go(beat, beats / 2, size: nearer * size, ease: "OutQuad");
        hare.Go(beat + beats / 2, beats / 2, size: size, ease: "InQuad");
    }

    /// <summary>Each step of the last verse lights the stars of a petal. During the last held note, the flower turns.</summary>
    private void LightStars()
    {
        const string bright = "fff4dc";
        const double turnDeg = 120;
        // The colours of the petals in the last three lines, before they are lit: hardly lighter than the water.
        string[] asleep = ["3c356a", "51437e", "6e4f88"];
        Stage.Step[] steps = [.. stage.Steps.Where(static step => step.Line == OpenWaterLine)];
        for (int i = 0; i < PetalCount; i++)
        {
            Actor line = stage[$"petal-{i}"], stars = stage[$"stars-{i}"];
            string lit = line.At(EndBeat).Color;
            foreach ((int verse, string color) in asleep.Index())
            {
                line.Go(verses[BridgeLine + verse], color: color);
                stars.Go(verses[BridgeLine + verse], color: Actor.MixColors(color, bright, 0.15));
            }
            line.Go(steps[i].SongBeat + 0.02, 1, color: lit);
            for (int step = i; step < steps.Length - 1; step += PetalCount)
            {
                stars.Go(steps[step].SongBeat + 0.02, color: bright);
                stars.Go(steps[step].SongBeat + 0.1, 2, color: stars.At(EndBeat).Color);
            }
            foreach (Actor part in new[] { line, stars })
                part.Go(steps[^2].SongBeat, steps[^2].Note.Beats, turn: part.At(0).TurnDeg + turnDeg);
            stars.Go(EndBeat, 1, color: bright, isEssential: true);
        }
    }

    /// <summary>The moon fades out, and reappears on the other side of the sky.</summary>
    private void CrossSky(Actor moon)
    {
        const double beats = 2;
        moon.Go(verses[OpenWaterLine] - beats, beats, opacity: 0);
        moon.Go(verses[OpenWaterLine], beats, opacity: moon.At(verses[OpenWaterLine]).Opacity);
    }

    /// <summary>While the last note sounds, the floe turns, and a fish bites at the bear's line.</summary>
    private void TurnFloe()
    {
        const double beats = 8, turnDeg = 8;
        ActorState floe = stage["last-floe"].At(EndBeat);
        (double sin, double cos) = Math.SinCos(turnDeg * Math.PI / 180);
        foreach (string name in onFloe)
        {
            Actor actor = stage[name];
            ActorState home = actor.At(EndBeat);
            // The hare sits on the chair.
            if (name == "hare-above") home = stage["chair-above"].At(EndBeat);
            double x = home.X - floe.X, y = home.Y - floe.Y;
            actor.Go(EndBeat, beats, floe.X + cos * x - sin * y, floe.Y + sin * x + cos * y, turn: home.TurnDeg + turnDeg, ease: "OutSine");
        }
        Actor bite = stage["bite"];
        bite.Go(EndBeat, opacity: 100);
        bite.Go(EndBeat + 0.02, 3, size: 1.1, ease: "OutCubic");
        bite.Go(EndBeat + 1, 2, opacity: 0);
    }
}
