/*
 * Prepares a hidden slip with its text, fades both in below the tile of beat 1041 from beat 1032
 * on, and fades them out from 1047.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>On the last stretch, the inner voice of the warm-up speaks once more, on a slip of paper below the path.</summary>
public sealed class LastWords : FairPiece
{
    private const float ShowBeat = 1032, TileBeat = 1041, HideBeat = 1047, SlipScale = 2.3f, TextScale = 0.65f;
    private static readonly Vector3 slipOffset = new(0, -2.9f, 0);

    public Text almostThere = null!;
    private Vorivi_Sprite slip = null!;

    public override void SetUp()
    {
        slip = MakeSprite("slip", order: 30, layer: "Bg");
        slip.Transform.LocalScale = new Vector3(SlipScale);
        slip.render.Enabled = false;
        almostThere = AddText(slip, slumpo ? "vorivi.almostThere2" : "vorivi.almostThere");
        almostThere.Transform.Parent!.LocalScale *= TextScale;
    }

    public override void RegisterActions()
    {
        mb(ShowBeat, Show, HideBeat);
        mb(HideBeat, Hide, -1);
    }

    private void Show()
    {
        // Placed only now, so the slip follows wherever the tile is when it shows, and before it
        // is enabled, so it isn't seen elsewhere.
        slip.Transform.Position = PositionOf(level.TileAt(TileBeat)) + slipOffset;
        level.EnableStuff(slip);
        Fade(1, beats(2));
    }

    private void Hide() => Fade(0, beats(1));

    /// <summary>
    /// Slip and text are faded by separate calls, so both need the same opacity and duration to
    /// stay together.
    /// </summary>
    private void Fade(float opacity, float seconds)
    {
        level.FadeStuff(slip, opacity, seconds);
        almostThere.FadeTo(opacity, seconds);
    }
}
