namespace Tessaroon;

/// <summary>The pictures of the shapes, white, so that each colour suits them.</summary>
internal static class OptionsShapes
{
    public static Sprite? PictureOf(OptionsShape shape) => Content.FindSprite(shape switch
    {
        OptionsShape.Plus => "figures/windows/plus",
        OptionsShape.Cross => "figures/windows/cross",
        OptionsShape.Square => "figures/windows/square",
        _ => "figures/windows/circle",
    });
}
