/*
 * Builds a screen from two sprites, a soft mint light and a figure in front of it, and returns
 * their common parent. The local function Part attaches each sprite to that parent, so the caller
 * can place the screen as a whole.
 */
namespace Tessaroon;

/// <summary>A door into the puzzle rooms, as a screen of a story hub on phones.</summary>
internal static class PuzzleRoomsTemplate
{
    /// <summary>
    /// One material serves every screen that Make creates, so changing it would affect them all.
    /// </summary>
    private static readonly Material light = new("Shapes/Glow");

    public static SceneObject Make()
    {
        var screen = new SceneObject("Puzzle Rooms Screen");
        SpriteRenderer gradient = Part("Gradient", Blank.Sprite, 0);
        (gradient.SharedMaterial, gradient.Color) = (light, Palette.Mint.WithAlpha(0.35f));
        gradient.Transform.LocalScale = new Vector3(7, 6, 1);
        Part("Burr", Content.FindSprite("figures/burr/awake-0"), 1).Transform.LocalPosition = new Vector3(0, -0.4f, 0);
        return screen;

        SpriteRenderer Part(string name, Sprite? picture, int order)
        {
            var part = new SceneObject(name, screen.Transform).Add<SpriteRenderer>();
            (part.Sprite, part.SortingLayerName, part.SortingOrder) = (picture, "FloorTop", order);
            return part;
        }
    }
}
