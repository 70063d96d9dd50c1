namespace Tessaroon;

/// <summary>What is drawn above what: the tile, its outline, icon and glows keep their distances.</summary>
public sealed partial class scrFloor
{
    /// <summary>Orders between one layer of tiles and the next.</summary>
    public const int SortingOrderOffset = 5;

    public void SetSortingOrder(int order) { } // declared only
    public void MoveToBack() => SetSortingOrder(97);
    public void MoveBackBy(int layers) => SetSortingOrder(floorRenderer.sortingOrder - layers * SortingOrderOffset);
    public void UpdateGlowSortingOrder() { } // declared only
    public void UpdateIconSortingOrder() { } // declared only
}
