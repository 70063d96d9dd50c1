using System.Numerics;

namespace Tessaroon;

/// <summary>A ring on the road, the one on which the planets come out again, and the dotted way between them.</summary>
public sealed class Vorivi_WarpTile(Vorivi_Sprite tile, Vorivi_Sprite exit, Vorivi_Sprite ring, Vorivi_Sprite link)
{
    public readonly Vorivi_Sprite tile = tile, exit = exit, ring = ring, link = link;

    public IEnumerable<Vorivi_Sprite> objectsToFade => [tile, exit];

    /// <summary>A burst; the road itself takes the planets away.</summary>
    public void Trip()
    {
        ring.render.Enabled = true;
        ring.Transform.LocalScale = Vector3.One;
        ring.Transform.ScaleTo(6, 0.5f, Ease.OutExpo);
        ring.materialColor = Color.White;
        ring.FadeMaterial(new Color(1, 1, 1, 0), 0.5f).WithEase(Ease.Linear);
    }
}
