using System.Text.RegularExpressions;
using SkiaSharp;
using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>
/// The picture of 4-X: an elk skates, and held notes draw the petals of a flower on the ice behind him. The petals flash with the
/// steps, and stand up in the end.
/// </summary>
internal sealed partial class FrostFlower
{
    private const double FirstFlashBeat = 24, SilenceBeat = 75, SilenceEndBeat = 78, OpeningBeat = 110, LastNoteBeat = 117;
    private const double MiddleY = -4.8, StepsPerUnit = 50;
    /// <summary>Two held notes draw a petal, each of them half of its outline in four pieces.</summary>
    private const int PiecesPerNote = 4, NotesPerPetal = 2;

    /// <summary>The petals in the order in which they are drawn, chosen so that the path hardly covers the elk.</summary>
    private static readonly (int Petal, int FirstPiece)[] petals = [(3, 0), (0, 8), (4, 16), (5, 40), (2, 32), (1, 24)];
    /// <summary>The order in which the petals stand up: from the back to the front.</summary>
    private static readonly int[] rising = [0, 1, 5, 2, 4, 3];

    private readonly Stage stage;
    private readonly Actor elk;
    private readonly SKPathMeasure[] lines;
    private (double X, double Y) elkPosition = (0, MiddleY);
    private int side = 1;

    private FrostFlower(Stage stage)
    {
        this.stage = stage;
        elk = stage["elk"];
        lines = [.. Outlines.Matches(Content.ReadText("studio/drawings/ice-flower.svg")!)
            .Select(static line => new SKPathMeasure(SKPath.ParseSvgPathData(line.Groups[1].Value)))];
    }

    public static void Play(Stage stage)
    {
        stage.Add("4/main");
        var picture = new FrostFlower(stage);
        int heldNote = 0;
        foreach ((int i, Stage.Step step) in stage.Steps.Index())
        {
            if (step.Note.Press == Press.Hold) picture.SkatePetal(step.SongBeat, step.Note.Beats, heldNote++);
            else picture.BobElk(step);
            if (step.SongBeat >= FirstFlashBeat && !IsInQuietVerse(step))
                picture.LightPetal(step.SongBeat, petals[i % (heldNote / NotesPerPetal)].Petal);
        }
        picture.KeepSilence();
        picture.DropRime();
        picture.OpenFlower();
        picture.GreetFlower();
    }

    private static bool IsInQuietVerse(Stage.Step step) => step.Line == 6;

    /// <summary>The elk skates along half a petal, which appears behind him. With the other half, frost grows inside.</summary>
    private void SkatePetal(double from, double beats, int heldNote)
    {
        const int parts = 2;
        (int petal, int firstPiece) = petals[heldNote / NotesPerPetal];
        double pieceBeats = beats / PiecesPerNote, partBeats = pieceBeats / parts;
        elk.Go(from, picture: from < SilenceBeat ? "first-skates/glide" : "first-skates/free", isEssential: true);
        for (int i = 0; i < PiecesPerNote; i++)
        {
            int piece = firstPiece + heldNote % NotesPerPetal * PiecesPerNote + i;
            double begin = from + i * pieceBeats;
            for (int part = 0; part < parts; part++)
            {
                (double x, double y) = PointOn(piece, (part + 1.0) / parts);
                side = x > elkPosition.X ? 1 : -1;
                elkPosition = (x, y);
                elk.Go(begin + part * partBeats, partBeats, x, y, width: side * SizeAt(y), height: SizeAt(y), ease: "Linear",
                    isEssential: i == PiecesPerNote - 1 && part == parts - 1);
            }
            stage[$"cut-{piece}"].Go(begin + 0.4 * pieceBeats, 0.6 * pieceBeats, opacity: 100, isEssential: true);
        }
        if (heldNote % NotesPerPetal == 0) return;
        stage[$"frost-{petal}"].Go(from + beats - 1, 1.5, opacity: 85, isEssential: true);
        stage[$"glow-{petal}"].Go(from + beats - 1, 1.5, opacity: 25, isEssential: true);
    }

    private (double X, double Y) PointOn(int piece, double progress)
    {
        SKPoint point = lines[piece].GetPosition((float)progress * lines[piece].Length);
        return (point.X / StepsPerUnit, MiddleY - point.Y / StepsPerUnit);
    }

    /// <summary>The elk's size: he is farther away at the back of the flower than at its front.</summary>
    private static double SizeAt(double y) => 0.66 - 0.065 * (y - MiddleY);

    /// <summary>
    /// Between held notes, the elk bobs on the spot with each step on a beat, except in the quiet verse. In the middle of the
    /// flower, he also has room to raise a leg and to turn round.
    /// </summary>
    private void BobElk(Stage.Step step)
    {
        if (!step.IsOnEvery(1) || IsInQuietVerse(step) || step.SongBeat >= OpeningBeat) return;
        const double middle = 0.8;
        double beat = step.SongBeat, size = SizeAt(elkPosition.Y);
        bool isInMiddle = Math.Abs(elkPosition.X) < middle && Math.Abs(elkPosition.Y - MiddleY) < middle;
        if (!isInMiddle) side = elkPosition.X > 0 ? -1 : 1;
        else if (step.IsOnEvery(2 * step.BarBeats)) side = -side;
        if (step.IsOnEvery(step.BarBeats))
            elk.Go(beat, picture: isInMiddle && !step.IsOnEvery(2 * step.BarBeats) ? "first-skates/free" : "first-skates/glide");
        elk.Go(beat, 0.2, width: side * size, height: 0.93 * size, ease: "OutQuad");
        elk.Go(beat + 0.22, 0.4, width: side * size, height: size, ease: "OutBack");
    }

    private void LightPetal(double beat, int petal)
    {
        Actor glow = stage[$"glow-{petal}"];
        glow.Go(beat, opacity: 75);
        glow.Go(beat + 0.05, 1.9, opacity: 25);
    }

    /// <summary>
    /// In the quiet verse, the elk stands on one leg, and the sawfish beside the bear dives. When the song pauses, the hare
    /// listens, and the lines on the ice are pale.
    /// </summary>
    private void KeepSilence()
    {
        const double quietVerseBeat = 72, nextVerseBeat = 84;
        elk.Go(quietVerseBeat, picture: "first-skates/free", isEssential: true);
        stage["veil"].Go(SilenceBeat, 0.3, opacity: 40, isEssential: true);
        stage["veil"].Go(SilenceEndBeat, 1, opacity: 0, isEssential: true);
        stage["hare"].Go(SilenceBeat, picture: "snowed-in/hare-listen", isEssential: true);
        Actor fish = stage["sawfish"];
        fish.Go(48, opacity: 100, isEssential: true);
        fish.Go(48, 0.6, height: 0.5, ease: "OutBack", isEssential: true);
        fish.Go(quietVerseBeat, 1, height: 0.03, isEssential: true);
        fish.Go(quietVerseBeat + 1, opacity: 0, isEssential: true);
        fish.Go(nextVerseBeat, opacity: 100, isEssential: true);
        fish.Go(nextVerseBeat, 0.6, height: 0.5, ease: "OutBack", isEssential: true);
    }

    /// <summary>
    /// With each step on a beat, a flake of frost falls from the reeds, in turn on the left and on the right. In the quiet verse
    /// none fall.
    /// </summary>
    private void DropRime()
    {
        Actor[] flakes = [.. stage.All("flake")];
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.IsOnEvery(1) && !IsInQuietVerse(step)).Index())
        {
            Actor flake = flakes[i % flakes.Length];
            ActorState home = flake.At(0);
            flake.Go(step.SongBeat, 0, home.X, home.Y, turn: 0, opacity: 100);
            flake.Go(step.SongBeat + 0.02, 3, home.X + (i % 2 == 0 ? 0.8 : -0.8), home.Y - 6, turn: 200, ease: "InSine");
            flake.Go(step.SongBeat + 2, 1, opacity: 0);
        }
    }

    /// <summary>The lines on the ice grow pale, and the petals stand up, one on each beat.</summary>
    private void OpenFlower()
    {
        const double fullSize = 1.02;
        stage["veil"].Go(OpeningBeat, 2, opacity: 55, isEssential: true);
        stage["shine"].Go(OpeningBeat, LastNoteBeat - OpeningBeat, opacity: 75, isEssential: true);
        foreach ((int i, int petal) in rising.Index())
        {
            Actor up = stage[$"up-{petal}"];
            up.Go(OpeningBeat + i, opacity: 100, isEssential: true);
            up.Go(OpeningBeat + i, 0.9, height: fullSize, ease: "OutBack", isEssential: true);
        }
        foreach ((int i, Actor star) in stage.All("star").Index())
        {
            double beat = LastNoteBeat + i % 3 * 0.3;
            star.Go(beat, 0.5, opacity: 95, isEssential: true);
            for (int turn = 1; turn < 4; turn++) star.Go(beat + 2 * turn, 1, opacity: turn % 2 == 0 ? 95 : 30);
        }
    }

    /// <summary>The elk makes room for the flower. On the last note he bows, and the bear lifts his hat.</summary>
    private void GreetFlower()
    {
        const double x = -7.4, y = -8.7, size = 0.92;
        elk.Go(OpeningBeat, picture: "first-skates/free", isEssential: true);
        elk.Go(OpeningBeat, 0.3, width: -SizeAt(MiddleY), height: SizeAt(MiddleY));
        elk.Go(OpeningBeat + 0.3, 3, x, y, width: -size, height: size, ease: "OutSine", isEssential: true);
        elk.Go(OpeningBeat + 3.5, 0.4, size: size, isEssential: true);
        elk.Go(OpeningBeat + 4, picture: "first-skates/glide");
        elk.Go(LastNoteBeat, picture: "first-skates/bow", isEssential: true);

        const double bearX = -13.8, bearY = -3.3, bearSize = 0.66;
        IceFisher.LiftHat(stage, LastNoteBeat, bearX, bearY, bearSize);
    }

    [GeneratedRegex("""
        id="cut-\d+"><path d="([^"]+)"
        """)]
    private static partial Regex Outlines { get; }
}
