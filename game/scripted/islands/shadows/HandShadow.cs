namespace Tessaroon;

/// <summary>One <see cref="HandShape"/> on the wall. <see cref="HandPlay"/> shows the large ones, <see cref="Orrery"/> small ones.</summary>
internal sealed class HandShadow
{
    private readonly List<(Transform Transform, HandShape.Limb Limb)> limbs = [];

    /// <param name="order">Sorting order of the first part; the others use the next ones.</param>
    public HandShadow(Transform parent, IEnumerable<HandShape.Limb> parts, int order)
    {
        Root = WorldParts.Holder(parent, "Shadow", Vector2.Zero).Transform;
        FrameSheet drawing = Content.LoadDrawing("figures/shadows")!;
        foreach (HandShape.Limb limb in parts)
        {
            Transform transform = WorldParts.Picture(Root, limb.Frame, drawing.Find(limb.Frame), order + limbs.Count, "Bg").Transform;
            transform.LocalPosition = new Vector3(limb.X, limb.Y, 0);
            transform.LocalScale = new Vector3(limb.IsMirrored ? -1 : 1, 1, 1);
            limbs.Add((transform, limb));
        }
        SwingLimbs(0);
    }

    public Transform Root { get; }

    /// <param name="movement">1 when a note begins, 0 at rest.</param>
    public void SwingLimbs(float movement)
    {
        foreach ((Transform transform, HandShape.Limb limb) in limbs)
            transform.LocalEulerDeg = new Vector3(0, 0, limb.TurnDeg + limb.SwingDeg * movement);
    }
}
