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
    private const float HeldDeg = -2 * ToothDeg;
    private const float TicksPerSecond = 9;

    [Part] private Transform escape = null!, anchor = null!, tooth = null!;

    private float steps;

    public override void Start() => steps = controller.currentSeqID;

    public override void Update()
    {
        if (IsCalm) return;
        int taken = controller.currentSeqID;
        steps = taken - steps > 1 ? taken - 1 : MathF.Min(taken, steps + TicksPerSecond * Time.Delta);
        float left = taken - steps, swing = taken % 2 == 0 ? 1 : -1;
        escape.LocalEulerDeg = new Vector3(0, 0, -ToothDeg * steps);
        tooth.LocalEulerDeg = new Vector3(0, 0, HeldDeg + ToothDeg * left);
        anchor.LocalEulerDeg = new Vector3(0, 0, SwingDeg * swing * (1 - 2 * left));
    }
}
