namespace Tessaroon;

/// <summary>The patterns of the wallpaper level, which repeat in all directions.</summary>
internal static class Papers
{
    public static Sprite Find(string pattern) => Content.LoadDrawing($"figures/papers/{pattern}")!.FullDrawing;

    /// <summary>Covers a rectangle around the middle of an object with a pattern.</summary>
    public static SpriteRenderer AddPattern(SceneObject target, string pattern, Vector2 size)
    {
        SpriteRenderer wall = WorldParts.Fill(target, size, "Scenery/Pattern");
        wall.Sprite = Find(pattern);
        return wall;
    }
}
