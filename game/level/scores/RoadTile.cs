namespace Tessaroon;

/// <summary>A tile of a finished road, as a score asks about it.</summary>
public readonly record struct RoadTile(double Beat, bool IsMidspin, bool IsHold, int Planets, (int Columns, int Rows) Field);
