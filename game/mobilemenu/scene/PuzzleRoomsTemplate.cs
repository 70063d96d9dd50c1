namespace Tessaroon;

/// <summary>A door into the puzzle rooms, as a screen of a story hub on phones.</summary>
internal static class PuzzleRoomsTemplate
{
    private static readonly Material glowMaterial = new("Shapes/Glow");

    public static SceneObject Make()
    {
        var screen = new SceneObject("Puzzle Rooms Screen");
        SpriteRenderer gradient = WorldParts.Shape(screen.Transform, "Gradient", glowMaterial, layer: "FloorTop");
        gradient.Color = Palette.Mint.WithAlpha(0.35f);
        gradient.Transform.LocalScale = new Vector3(7, 6, 1);
        SpriteRenderer burr = WorldParts.Picture(screen.Transform, "Burr", Content.FindSprite("figures/burr/awake-0"), 1);
        burr.Transform.LocalPosition = new Vector3(0, -0.4f, 0);
        return screen;
    }
}
