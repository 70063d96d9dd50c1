namespace Tessaroon;

/// <summary>Sorting order of the tile and its glows, which keep their distance to it.</summary>
public sealed partial class scrFloor
{
    /// <summary>Difference in sorting order between neighbouring tiles.</summary>
    public const int SortingOrderOffset = 5;
    private const int TopGlowOrderAboveTile = 10, BottomGlowOrderBelowTile = 12;

    public void SetSortingOrder(int order)
    {
        floorRenderer.SortingOrder = order;
        UpdateGlowSortingOrder();
    }

    public void MoveToBack() => SetSortingOrder(97);

    public void MoveBackBy(int layers) => SetSortingOrder(floorRenderer.SortingOrder - layers * SortingOrderOffset);

    private void UpdateGlowSortingOrder()
    {
        int order = floorRenderer.SortingOrder;
        if (bottomGlow.Exists()) bottomGlow.SortingOrder = order - BottomGlowOrderBelowTile;
        if (!glow.Exists()) return;
        glow.SortingOrder = order + TopGlowOrderAboveTile;
        if (!isFake) return;
        glow.SortingLayer = floorRenderer.SortingLayer;
        glow.Object.Layer = Object.Layer;
    }
}
