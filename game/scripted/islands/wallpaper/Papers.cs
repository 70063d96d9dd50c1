namespace Tessaroon;

/// <summary>The patterns of the wallpaper level, which repeat in all directions.</summary>
internal static class Papers
{
    public static Sprite Find(string paper) => Content.LoadDrawing($"figures/papers/{paper}")!.Whole;

    /// <summary>Covers a rectangle around the middle of an object with a pattern.</summary>
    public static SpriteRenderer Hang(SceneObject thing, string paper, Vector2 size)
    {
        SpriteRenderer wall = WorldParts.Fill(thing, size, "Scenery/Pattern");
        wall.Sprite = Find(paper);
        return wall;
    }
}
