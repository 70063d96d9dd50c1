namespace Tessaroon.Studio;

/// <summary>The picture of 3-2: each verse forges one thing. The last is a star, which flies off into the night sky.</summary>
internal static class Smithy
{
    private const double VerseBeats = 16, ShapedBeat = 8, RestBeat = 13, EndBeat = 60;
    /// <summary>The pieces that lie on the anvil one after the other, and where each hangs when it is cold.</summary>
    private static readonly (string Shape, double X, double Y, double TurnDeg, double Width, double Height)[] pieces =
        [("bar", 7.9, 7.8, 0, 3.08, 1), ("hook", 3.8, 5.84, -90, 1.05, 1.05), ("key", 7.12, 5.52, -90, 1.05, 1.05), ("star", -13, 5.5, 20, 0.35, 0.35)];

    public static void Play(Stage stage)
    {
        stage.Add("3/sub2");
        for (int verse = 0; verse < pieces.Length; verse++)
        {
            double begin = verse * VerseBeats;
            bool isLast = verse == pieces.Length - 1;
            stage.Repeat(begin, begin + (isLast ? EndBeat - 3 * VerseBeats + 2 : RestBeat + 1), 2,
                () => Strike(stage["hammer"], stage["sparks"], begin));
            Forge(stage["piece"], verse, begin);
            FlyOff(stage["piece"], verse, isLast ? EndBeat + 0.3 : begin + RestBeat, isLast ? 4 : 2);
        }
    }

    /// <summary>The hammer strikes on the beat, bounces, strikes again two thirds of a beat later, and slowly rises.</summary>
    internal static void Strike(Actor hammer, Actor sparks, double beat)
    {
        const double raisedDeg = -32, bounceDeg = -8, third = 1 / 3.0;
        hammer.Go(beat - 0.1, 0.1, turn: 0, ease: "InQuad");
        hammer.Go(beat + 0.02, third - 0.02, turn: bounceDeg, ease: "OutQuad");
        hammer.Go(beat + third, third, turn: 0, ease: "InQuad");
        hammer.Go(beat + 2 * third + 0.02, 1.1, turn: raisedDeg);
        sparks.Go(beat, opacity: 100, picture: "anvil/sparks-0");
        sparks.Go(beat + third / 2, picture: "anvil/sparks-1");
        sparks.Go(beat + third, picture: "anvil/sparks-2");
        sparks.Go(beat + 1.5 * third, opacity: 0);
    }

    /// <summary>The piece begins as a short bar, and gets longer with each blow until it has its shape.</summary>
    private static void Forge(Actor piece, int verse, double begin)
    {
        ActorState home = piece.At(begin);
        piece.Go(begin, x: home.X, y: home.Y, turn: 0, width: 0.5 * home.Width, height: home.Height, picture: "anvil/bar-hot");
        for (int blow = 1; 2 * blow < ShapedBeat; blow++) piece.Go(begin + 2 * blow, width: (0.5 + 0.125 * blow) * home.Width);
        piece.Go(begin + ShapedBeat, size: home.Width, picture: $"anvil/{pieces[verse].Shape}-hot");
    }

    /// <summary>
    /// The finished piece flies in an arc to the place where it hangs from the next verse on; the star flies into the sky.
    /// </summary>
    private static void FlyOff(Actor piece, int verse, double beat, double beats)
    {
        (string shape, double x, double y, double turnDeg, double width, double height) = pieces[verse];
        const double risingFraction = 0.6, above = 1.2;
        piece.Go(beat, picture: "anvil/" + shape);
        piece.Go(beat, beats, x, turn: turnDeg, width: width, height: height, ease: "Linear");
        piece.Go(beat, risingFraction * beats, y: y + above, ease: "OutQuad");
        piece.Go(beat + risingFraction * beats, (1 - risingFraction) * beats, y: y, ease: "InQuad");
    }
}
