namespace Tessaroon;

/// <summary>What a <see cref="LevelScore"/> checks about a tile of a finished path.</summary>
public readonly record struct PathTile(double Beat, bool IsMidspin, bool IsHold, int Planets, (int Columns, int Rows) FreeRoamSize);
