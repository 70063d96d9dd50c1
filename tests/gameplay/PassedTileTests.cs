using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>How tiles shine that the planets have passed, by the world's way of flashing.</summary>
public class PassedTileTests : PlayTest
{
    private static readonly Color red = new(1, 0, 0), green = new(0, 1, 0);

    private void PlayTo(int tile, TileFlashStyle style)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0");
        QelC.auto = true;
        (scrVfx.instance.tileFlashStyle, scrVfx.instance.arrTileFlashColours) = (style, [red, green]);
        Start();
        // Levels fade their tiles, which then keep their look unless a script gives it free.
        foreach (scrFloor floor in Tiles) (floor.arrColorsBottomGlow, floor.dontChangeMySprite) = ([red, green], false);
        RunUntil(() => Controller.currentSeqID >= tile);
    }

    [Fact]
    public void Their_colours_take_turns_on_the_beat_and_the_road_ahead_keeps_its_own()
    {
        PlayTo(3, TileFlashStyle.Christmas);
        var seen = new List<Color>();
        for (int i = 0; i < 3; i++)
        {
            Assert.NotEqual(Tiles[1].topGlow.Color.WithAlpha(1), Tiles[2].topGlow.Color.WithAlpha(1));
            seen.Add(Tiles[1].topGlow.Color.WithAlpha(1));
            int beat = scrConductor.instance!.beatNumber;
            RunUntil(() => scrConductor.instance!.beatNumber > beat);
        }
        Assert.Equal([seen[0], seen[0] == red ? green : red, seen[0]], seen);

        PlayTo(4, TileFlashStyle.Rando);
        Assert.Contains(Tiles[2].floorRenderer.color, new[] { red, green });
        Assert.DoesNotContain(Tiles[8].floorRenderer.color, new[] { red, green });
    }

    [Fact]
    public void A_new_try_begins_with_the_usual_light()
    {
        PlayTo(3, TileFlashStyle.MoveToTopLayer);
        Assert.Equal("FloorTop", Tiles[2].floorRenderer.SortingLayerName);
        BeginAgain();
        Assert.All(Tiles, static tile => Assert.Equal("Floor", tile.floorRenderer.SortingLayerName));
        Assert.Equal(TileFlashStyle.OnlyTopWhite, scrVfx.instance.tileFlashStyle);
    }

    [Fact]
    public void Pictures_change_where_planets_have_been()
    {
        LoadNew("0, 0, 0");
        Sprite plain = new(TilePictures.White), first = new(TilePictures.White), second = new(TilePictures.White);
        scrVfx vfx = scrVfx.instance;
        (vfx.overrideTileSprites, vfx.overrideStyle, vfx.arrLitTiles, vfx.unlitTile) = (true, TileOverrideStyle.Checkerboard, [first, second], plain);
        scrFloor[] row = [.. Enumerable.Range(0, 3).Select(x => TileTemplates.SpriteTile($"{x}", new(x, 0, 0), null, plain))];
        foreach (scrFloor tile in row[..2]) tile.LightUp(HitMargin.Perfect);
        foreach (scrFloor tile in row) tile.OnBeat();
        Assert.Same(plain, row[2].floorRenderer.sprite);
        Assert.Equal([first, second], row[..2].Select(static tile => tile.floorRenderer.sprite!).OrderBy(sprite => ReferenceEquals(sprite, second)));
        // A road is drawn by its angles, and wild choices do no harm.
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
