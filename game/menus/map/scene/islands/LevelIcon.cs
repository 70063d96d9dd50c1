namespace Tessaroon;

/// <summary>A level's icon in its colour, and in white for tiles that give it theirs.</summary>
internal readonly record struct LevelIcon(Sprite Own, Sprite White);
