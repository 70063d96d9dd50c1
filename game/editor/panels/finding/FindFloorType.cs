namespace Tessaroon;

/// <summary>What the number in the find-tile panel counts.</summary>
public enum FindFloorType { Floor, Bookmark }
