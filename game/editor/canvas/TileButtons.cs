namespace Tessaroon;

/// <summary>The buttons around the selected tile, by which the path goes on, and the box for a typed angle.</summary>
public sealed class TileButtons : QuorBase;
