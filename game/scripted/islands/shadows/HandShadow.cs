namespace Tessaroon;

/// <summary>One <see cref="HandShape"/> on the wall. <see cref="HandPlay"/> shows the large ones, <see cref="Orrery"/> small ones.</summary>
internal sealed class HandShadow
{
    private readonly List<(Transform Thing, HandShape.Limb Limb)> limbs = [];

    /// <param name="order">Sorting order of the first part; the others use the next ones.</param>
    public HandShadow(Transform parent, IEnumerable<HandShape.Limb> parts, int order)
    {
        Place = WorldParts.Holder(parent, "Shadow", Vector2.Zero).Transform;
        FrameSheet drawing = Content.LoadDrawing("figures/shadows")!;
        foreach (HandShape.Limb limb in parts)
        {
            Transform thing = WorldParts.Picture(Place, limb.Frame, drawing.Find(limb.Frame), order + limbs.Count, "Bg").Transform;
            thing.LocalPosition = new Vector3(limb.X, limb.Y, 0);
            thing.LocalScale = new Vector3(limb.IsMirrored ? -1 : 1, 1, 1);
            limbs.Add((thing, limb));
        }
        Act(0);
    }

    public Transform Place { get; }

    /// <param name="struck">1 when a note begins, 0 at rest.</param>
    public void Act(float struck)
    {
        foreach ((Transform thing, HandShape.Limb limb) in limbs) thing.LocalEulerDeg = new Vector3(0, 0, limb.TurnDeg + limb.SwingDeg * struck);
    }
}
