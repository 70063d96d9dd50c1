namespace Tessaroon;

/// <summary>How tiles shine that the planets have passed, where the usual light doesn't suit the story. With few effects it is the usual one.</summary>
/// <param name="colors">They take turns on the beat, if the style has colours.</param>
public sealed class PassedTiles(TileFlashStyle style, params Color[] colors) : StoryPiece
{
    /// <summary>Each passed tile has one of them, another on each beat.</summary>
    public Sprite[] Stickers { get; init; } = [];

    public override void SetUp()
    {
        if (IsCalm) return;
        scrVfx vfx = scrVfx.instance;
        (vfx.tileFlashStyle, vfx.arrTileFlashColours) = (style, colors);
        (vfx.overrideGlowSprites, vfx.arrTopGlowSprites) = (Stickers.Length > 0, Stickers);
        if (style == TileFlashStyle.Christmas)
            foreach (scrFloor tile in lm.listFloors) tile.arrColorsBottomGlow = colors;
    }

    /// <summary>Tiles that fade into view keep their look; where the planets are going next it may change again.</summary>
    public override void Update()
    {
        if (!IsCalm && controller.currFloor.OrNull()?.nextfloor is { } next) next.dontChangeMySprite = false;
    }
}
