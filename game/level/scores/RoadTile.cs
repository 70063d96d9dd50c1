namespace Tessaroon;

/// <summary>What a <see cref="LevelScore"/> checks about a tile of a finished path.</summary>
public readonly record struct RoadTile(double Beat, bool IsMidspin, bool IsHold, int Planets, (int Columns, int Rows) Field);
