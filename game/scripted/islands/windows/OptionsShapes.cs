namespace Tessaroon;

/// <summary>The pictures of the shapes, in white, so that they can take any colour.</summary>
internal static class OptionsShapes
{
    public static Sprite? SpriteOf(OptionsShape shape) => Content.FindSprite(shape switch
    {
        OptionsShape.Plus => "figures/windows/plus",
        OptionsShape.Cross => "figures/windows/cross",
        OptionsShape.Square => "figures/windows/square",
        _ => "figures/windows/circle",
    });
}
