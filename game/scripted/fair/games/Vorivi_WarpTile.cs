using System.Numerics;

namespace Tessaroon;

/// <summary>A ring from which the planets jump, the ring on which they come out, and the dotted line between them.</summary>
public sealed class Vorivi_WarpTile(Vorivi_Sprite tile, Vorivi_Sprite exit, Vorivi_Sprite ring, Vorivi_Sprite link)
{
    public readonly Vorivi_Sprite tile = tile, exit = exit, ring = ring, link = link;

    public IEnumerable<Vorivi_Sprite> objectsToFade => [tile, exit];

    /// <summary>Shows a burst. The jump itself is part of the path.</summary>
    public void Trip()
    {
        ring.render.Enabled = true;
        ring.Transform.LocalScale = Vector3.One;
        ring.Transform.ScaleTo(6, 0.5f, Ease.OutExpo);
        ring.materialColor = Color.White;
        ring.FadeMaterial(new Color(1, 1, 1, 0), 0.5f).WithEase(Ease.Linear);
    }
}
