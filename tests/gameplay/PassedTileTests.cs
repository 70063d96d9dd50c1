/*
 * Checks how the settings in scrVfx change the colour, layer and sprite of tiles, and that tiles
 * not yet passed keep their look. The first two tests use PlayTo, which loads a straight level,
 * sets the flash style and lets autoplay run up to a tile. The sprite test doesn't play at all,
 * but calls LightUp and OnBeat on tiles that it makes itself.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The look of tiles that the planets have passed, which depends on the world's flash style.</summary>
public class PassedTileTests : PlayTest
{
    private static readonly Color red = new(1, 0, 0), green = new(0, 1, 0);

    /// <summary>
    /// The style has to be set after loading and before the start, as beginning a level anew puts
    /// it back to OnlyTopWhite.
    /// </summary>
    private void PlayTo(int tile, TileFlashStyle style)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0");
        QelC.auto = true;
        (scrVfx.instance.tileFlashStyle, scrVfx.instance.arrTileFlashColours) = (style, [red, green]);
        Start();
        // Levels fade their tiles, which then keep their look unless a script allows changes again.
        foreach (scrFloor floor in Tiles) (floor.arrColorsBottomGlow, floor.dontChangeMySprite) = ([red, green], false);
        RunUntil(() => Controller.currentSeqID >= tile);
    }

    [Fact]
    public void Passed_tiles_change_colour_on_the_beat_and_later_ones_keep_theirs()
    {
        PlayTo(3, TileFlashStyle.Christmas);
        var seen = new List<Color>();
        for (int i = 0; i < 3; i++)
        {
            // Neighbours have different colours at any time. Alpha is evened out because only the
            // colour matters here.
            Assert.NotEqual(Tiles[1].topGlow.Color.WithAlpha(1), Tiles[2].topGlow.Color.WithAlpha(1));
            seen.Add(Tiles[1].topGlow.Color.WithAlpha(1));
            int beat = scrConductor.instance!.beatNumber;
            RunUntil(() => scrConductor.instance!.beatNumber > beat);
        }
        // Three beats must alternate, as red, green, red or the other way round, whichever colour
        // came first.
        Assert.Equal([seen[0], seen[0] == red ? green : red, seen[0]], seen);

        PlayTo(4, TileFlashStyle.Rando);
        // Rando may pick either colour, so only membership can be checked. Tile 8 is still ahead
        // when tile 4 is reached.
        Assert.Contains(Tiles[2].floorRenderer.color, new[] { red, green });
        Assert.DoesNotContain(Tiles[8].floorRenderer.color, new[] { red, green });
    }

    [Fact]
    public void A_restart_resets_flash_style_and_layer_of_the_tiles()
    {
        PlayTo(3, TileFlashStyle.MoveToTopLayer);
        // Without this, the test would pass even if the style had never moved a tile.
        Assert.Equal("FloorTop", Tiles[2].floorRenderer.SortingLayerName);
        BeginAgain();
        Assert.All(Tiles, static tile => Assert.Equal("Floor", tile.floorRenderer.SortingLayerName));
        Assert.Equal(TileFlashStyle.OnlyTopWhite, scrVfx.instance.tileFlashStyle);
    }

    [Fact]
    public void Only_passed_tiles_change_their_sprites()
    {
        LoadNew("0, 0, 0");
        Sprite plain = new(TilePictures.White), first = new(TilePictures.White), second = new(TilePictures.White);
        scrVfx vfx = scrVfx.instance;
        (vfx.overrideTileSprites, vfx.overrideStyle, vfx.arrLitTiles, vfx.unlitTile) = (true, TileOverrideStyle.Checkerboard, [first, second], plain);
        // Only the first two of the three tiles are lit, but all get the beat.
        scrFloor[] row = [.. Enumerable.Range(0, 3).Select(x => TileTemplates.MakeSpriteTile($"{x}", new(x, 0, 0), null, plain))];
        foreach (scrFloor tile in row[..2]) tile.LightUp(HitMargin.Perfect);
        foreach (scrFloor tile in row) tile.OnBeat();
        Assert.Same(plain, row[2].floorRenderer.sprite);
        // The checkerboard may start with either sprite. False sorts before true, which puts the
        // second sprite last.
        Assert.Equal([first, second], row[..2].Select(static tile => tile.floorRenderer.sprite!).OrderBy(sprite => ReferenceEquals(sprite, second)));
        // Mesh tiles have no sprite to change, and no style fails if there are no sprites for lit tiles.
        vfx.arrLitTiles = [];
        foreach (TileOverrideStyle style in Enum.GetValues<TileOverrideStyle>())
        {
            vfx.overrideStyle = style;
            Tiles[1].LightUp(HitMargin.Perfect);
            row[0].OnBeat();
        }
        Assert.Null(Tiles[1].floorRenderer.sprite);
    }
}
