namespace Tessaroon.Studio;

/// <summary>The fishing bear, who sits on the lake in several levels.</summary>
internal static class IceFisher
{
    /// <summary>On a level's last note, the bear puts down his rod and waves his hat.</summary>
    /// <param name="stage">The stage, whose list of actors must contain all parts of the bear.</param>
    /// <param name="beat">Beat of the song.</param>
    /// <param name="x">X of the middle of the ice floe on which the bear sits.</param>
    /// <param name="y">Y of the middle of the ice floe.</param>
    /// <param name="size">Scale of the drawings; 1 is their own size.</param>
    public static void LiftHat(Stage stage, double beat, double x, double y, double size)
    {
        const double raisedDeg = -24, waveDeg = 12;
        const int waves = 7;
        foreach (string part in new[] { "thread", "bob" }) stage[part].Go(beat, opacity: 0, isEssential: true);
        stage["rod"].Go(beat, 0.4, x + 1.07 * size, y - 1.03 * size, turn: -34, ease: "InQuad", isEssential: true);
        stage["head"].Go(beat, picture: "thin-ice/head-glad", isEssential: true);
        stage["arm"].Go(beat, picture: "thin-ice/arm-up", isEssential: true);
        Actor hat = stage["hat"];
        hat.Go(beat, 0.4, x + 3.03 * size, y + 3.92 * size, turn: raisedDeg, ease: "OutBack", isEssential: true);
        for (int i = 1; i <= waves; i++) hat.Go(beat + i, 1, turn: raisedDeg + (i % 2 == 0 ? 0 : waveDeg));
    }
}
