using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Sets the children that are switched on side by side, or one below the other, from the first edge on.</summary>
[LateOrder(80)]
public sealed class Stack : Component
{
    public bool IsVertical { get; set; }
    public float Spacing { get; set; }
    /// <summary>Begins at the right or bottom edge instead.</summary>
    public bool IsReversed { get; set; }

    public override void LateUpdate() => Arrange();

    /// <summary>Called once a frame; call it to use the places before the frame is over.</summary>
    public void Arrange()
    {
        float at = 0;
        IReadOnlyList<Transform> children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].Object.ActiveSelf || children[i] is not RectTransform rect) continue;
            Vector2 edge = IsVertical ? new Vector2(0.5f, IsReversed ? 0 : 1) : new Vector2(IsReversed ? 1 : 0, 0.5f);
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = edge;
            // Away from the edge it begins at: down and left are negative.
            float place = IsVertical != IsReversed ? -at : at;
            rect.AnchoredPosition = IsVertical ? new Vector2(0, place) : new Vector2(place, 0);
            at += (IsVertical ? rect.Size.Y : rect.Size.X) + Spacing;
        }
    }
}
