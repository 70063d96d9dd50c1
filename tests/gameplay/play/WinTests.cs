/*
 * Plays levels to a win under automatic play and checks what the player sees afterwards: the path,
 * the camera, the light on the tiles and the size of the planet. Each test loads a level, starts
 * it and plays it to its end, then lets 240 frames pass so that the animations after the win have
 * time to finish before the final view is measured. Two tests also begin again, to check that a
 * restart undoes what the win changed.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class WinTests : PlayTest
{
    private const string Vanishing = """, "trackDisappearAnimation": "Shrink", "beatsBehind": 1, "trackColor": "336699" """;

    [Fact]
    public void After_a_win_the_whole_path_is_lit_and_in_view_until_a_restart()
    {
        LoadNew("0, 0, 0, 0, 90, 90, 0, 0, 0, 0, 0, 0", settings: Vanishing);
        QelC.auto = true;
        Color road = Tiles[3].floorRenderer.color;
        Start();
        // Stops one tile short of the end, when tile 3 has shrunk away and the win has not yet
        // brought it back. Without this step, the scale of 1 expected later would also pass if the
        // tiles had never vanished.
        RunUntil(() => Controller.currFloor == Tiles[^2]);
        Assert.Equal(0, Tiles[3].Transform.LocalScale.X, 3);
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
        Frames(240);

        Camera camera = Controller.camy.camobj;
        Assert.All(Tiles, tile =>
        {
            Assert.Equal(1, tile.Transform.LocalScale.X, 3);
            Vector3 off = tile.Transform.Position - camera.Transform.Position;
            Assert.True(MathF.Abs(off.X) < camera.HalfView.X && MathF.Abs(off.Y) < camera.HalfView.Y,
                $"tile {tile.seqID} is out of view");
            Assert.NotEqual(road, tile.floorRenderer.color);
        });

        BeginAgain();
        Assert.All(Tiles, tile => Assert.Equal(road, tile.floorRenderer.color));
        Assert.Equal(scrCamera.DefaultCameraOrthoSize, camera.Size, 1);
    }

    [Fact]
    public void Levels_that_move_the_camera_on_the_last_tile_keep_that_view_after_a_win()
    {
        LoadNew("0, 0, 0, 0, 0, 0", events: """{"floor": 6, "eventType": "MoveCamera", "duration": 1, "relativeTo": "Tile", "position": [0, 3], "zoom": 50}""");
        QelC.auto = true;
        Start();
        PlayToEnd();
        Frames(240);
        // The event's zoom of 50 is a percentage, so the camera reports 0.5. Its height is that of
        // tile 6 plus the 3 tiles of the event's position.
        Assert.Equal((0.5f, Tiles[6].startPos.Y + 3 * Controller.tileSize), (Controller.camy.zoomSize, Controller.camy.Transform.Position.Y));
    }

    /// <summary>One of the tiles is at the edge of the view, and disabled, when the level is won.</summary>
    [Fact]
    public void The_light_that_landings_leave_on_tiles_is_gone_after_a_win()
    {
        Load("1-X", fromTile: 205, isAuto: true);
        Start();
        PlayToEnd();
        Frames(240);
        int light = Shader.PropertyId("_LightColor");
        Assert.All(Tiles.TakeLast(20), tile => Assert.Equal(0, tile.floorRenderer.Material.GetColor(light).A));
    }

    [Fact]
    public void After_a_win_a_very_long_path_is_shown_as_a_strip_which_a_restart_removes()
    {
        LoadNew(string.Join(", ", Enumerable.Repeat(0, 80)), settings: """, "bpm": 900 """);
        QelC.auto = true;
        Start();
        PlayToEnd();
        Frames(1);
        List<LineRenderer> bands = World.FindObject("Poster")!.GetAllInChildren<LineRenderer>();
        // The limit must already hold one frame after the win, while the strip is still forming.
        Assert.All(bands, static band => Assert.InRange(band.StartWidth, 0, 2.1f * scrFloor.LongDimensions.Y));
        Frames(240);
        // The points of a band run backwards, from the last tile to the first.
        Assert.All(bands, static band => Assert.Equal((Tiles[^1].startPos.X, Tiles[0].startPos.X), (band.Points[0].X, band.Points[^1].X)));
        Assert.InRange(Controller.chosenPlanet.planetScale, 2, 5);

        BeginAgain();
        Assert.Null(World.FindObject("Poster"));
        Assert.Equal((1f, 1f), (Controller.chosenPlanet.planetScale, Tiles[40].opacity));
    }
}
