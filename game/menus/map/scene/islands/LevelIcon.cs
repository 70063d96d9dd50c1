namespace Tessaroon;

/// <summary>A level's icon in its own colour, and in white for tiles that colour it themselves.</summary>
internal readonly record struct LevelIcon(Sprite Colored, Sprite White);
