using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A wheel that the player moves: for each tile that is reached, one tooth passes below the anchor and shines. With reduced
/// effects or low quality, it stands still.
/// </summary>
public sealed class Escapement : StoryPiece
{
    private const float ToothDeg = 24, SwingDeg = 4;
    /// <summary>Angle at which the anchor holds the wheel, counted from the top.</summary>
    private const float AnchorContactDeg = -2 * ToothDeg;
    private const float TeethPerSecond = 9;

    [Part] private Transform escape = null!, anchor = null!, tooth = null!;

    private float turnedTeeth;

    public override void Start() => turnedTeeth = controller.currentSeqID;

    public override void Update()
    {
        if (IsMotionReduced) return;
        int reachedTile = controller.currentSeqID;
        turnedTeeth = reachedTile - turnedTeeth > 1 ? reachedTile - 1 : MathF.Min(reachedTile, turnedTeeth + TeethPerSecond * Time.Delta);
        float remaining = reachedTile - turnedTeeth, swing = reachedTile % 2 == 0 ? 1 : -1;
        escape.LocalEulerDeg = new Vector3(0, 0, -ToothDeg * turnedTeeth);
        tooth.LocalEulerDeg = new Vector3(0, 0, AnchorContactDeg + ToothDeg * remaining);
        anchor.LocalEulerDeg = new Vector3(0, 0, SwingDeg * swing * (1 - 2 * remaining));
    }
}
