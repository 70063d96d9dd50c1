namespace Tessaroon;

/// <summary>
/// Changes how tiles light up when the planets reach them, for levels that the usual light doesn't suit. With reduced effects or
/// low quality the usual light stays.
/// </summary>
/// <param name="colors">For the styles Rando (a random colour on each beat) and Christmas (the first two in turn).</param>
public sealed class CustomTileFlash(TileFlashStyle style, params Color[] colors) : StoryPiece
{
    /// <summary>Pictures that lie on passed tiles. Each tile shows a random one, chosen again on every beat.</summary>
    public Sprite[] Stickers { get; init; } = [];

    public override void SetUp()
    {
        if (IsMotionReduced) return;
        scrVfx vfx = scrVfx.instance;
        (vfx.tileFlashStyle, vfx.arrTileFlashColours) = (style, colors);
        (vfx.overrideGlowSprites, vfx.arrTopGlowSprites) = (Stickers.Length > 0, Stickers);
        if (style == TileFlashStyle.Christmas)
            foreach (scrFloor tile in lm.listFloors) tile.arrColorsBottomGlow = colors;
    }

    /// <summary>Unlocks the look of the next tile if fading in has locked it, so that the style applies to it as well.</summary>
    public override void Update()
    {
        if (!IsMotionReduced && controller.currFloor.OrNull()?.nextfloor is { } next) next.dontChangeMySprite = false;
    }
}
