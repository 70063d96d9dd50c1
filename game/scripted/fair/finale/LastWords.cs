using System.Numerics;

namespace Tessaroon;

/// <summary>On the last stretch, the inner voice of the warm-up speaks once more, on a slip of paper below the path.</summary>
public sealed class LastWords : FairPiece
{
    private const float Comes = 1032, Stands = 1041, Goes = 1047, Size = 2.3f, LetterSize = 0.65f;
    private static readonly Vector3 belowRoad = new(0, -2.9f, 0);

    public Text almostThere = null!;
    private Vorivi_Sprite slip = null!;

    public override void SetUp()
    {
        slip = Make("slip", order: 30, layer: "Bg");
        slip.Transform.LocalScale = new Vector3(Size);
        slip.render.Enabled = false;
        almostThere = WriteOn(slip, slumpo ? "vorivi.almostThere2" : "vorivi.almostThere");
        almostThere.Transform.Parent!.LocalScale *= LetterSize;
    }

    public override void WriteBeats()
    {
        mb(Comes, Show, Goes);
        mb(Goes, Hide, -1);
    }

    private void Show()
    {
        slip.Transform.Position = PlaceOf(level.TileAt(Stands)) + belowRoad;
        level.EnableStuff(slip);
        Fade(1, beats(2));
    }

    private void Hide() => Fade(0, beats(1));

    private void Fade(float opacity, float seconds)
    {
        level.FadeStuff(slip, opacity, seconds);
        almostThere.FadeTo(opacity, seconds);
    }
}
