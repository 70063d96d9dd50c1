/*
 * Checks the background of a level: where a looping picture stands relative to the camera, what
 * events change about it, and what a restart restores. The position tests move the camera and call
 * the late updates by hand, so that no other frame logic interferes, and compare the result with
 * the plain parallax position. The tests of events and of the default shapes play the level twice,
 * because the second attempt must start from the same state as the first.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class BackgroundTests : PlayTest
{
    private const string Tiles20 = "0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0";

    private static scrCustomBackgroundSprite Picture => scnGame.instance.custBG;
    private static Vector2 View => 2 * scnGame.instance.camera.HalfView;

    /// <summary>
    /// Begins with a comma because the text is appended to the settings that the level already has.
    /// The colors, the loop and the locked rotation are the same in all tests that use it.
    /// </summary>
    private static string Settings(string mode, int parallax, int scale = 100) => $$"""
        , "backgroundColor": "102030", "bgImage": "wall.png", "bgDisplayMode": "{{mode}}", "parallax": [{{parallax}},
        {{parallax}}],
        "loopBG": true, "scalingRatio": {{scale}}, "imageSmoothing": false, "defaultBGTileColor": "404040", "lockRot": true
        """;

    /// <summary>Creates a background picture of 4 x 3 units.</summary>
    private void DrawWall() => Pictures.Save(Path.Combine(Folder, "wall.png"), 400, 300, new byte[400 * 300 * 4]);

    [Theory]
    [InlineData("FitToScreen", 100, 0)]
    [InlineData("FitToScreen", 50, 0)]
    [InlineData("Unscaled", 100, 0)]
    [InlineData("Unscaled", 100, 70)]
    [InlineData("Tiled", 100, 0)]
    [InlineData("Tiled", 50, 30)]
    public void A_looping_background_follows_the_camera_in_steps_of_whole_pictures(string mode, int scale, float turnDeg)
    {
        DrawWall();
        foreach (int parallax in new[] { 0, 50, 100 })
        {
            LoadNew(Tiles20, settings: Settings(mode, parallax, scale));
            // The distance between two equivalent places of the picture. A tiled background moves
            // by blocks of 6 x 4 pictures, an unscaled one by a single picture of 4 x 3 units, and
            // a fitted one by the whole view.
            Vector2 step = mode switch { "Tiled" => new Vector2(4 * 6, 3 * 4), "Unscaled" => new Vector2(4, 3), _ => View };
            step *= scale / 100f;
            scrCamera.instance.Transform.LocalEulerDeg = new Vector3(0, 0, turnDeg);
            foreach (Vector3 place in new Vector3[] { new(7, -3, -10), new(-300, 40, -10), new(1, 900, -10) })
            {
                scrCamera.instance.Transform.Position = place;
                // The parallax comes first: the picture then stands at the parallax position plus
                // whole steps.
                Picture.parallax.LateUpdate();
                Picture.LateUpdate();
                Vector2 away = AlongPicture(place - Picture.Transform.Position) / step;
                // The nearest repetition is at most half a step from the camera on either axis.
                // The extra 0.001 is for rounding.
                Assert.True(MathF.Abs(away.X) <= 0.501f && MathF.Abs(away.Y) <= 0.501f, $"{away} steps away at {parallax} %");
                // Counts the steps between the parallax position and the actual one, which must be
                // whole. With parallax 0, a step of 4 and the camera at x = 7, the picture stands
                // at 8: it is -0.25 steps away, and 7 / 4 + 0.25 = 2 hops.
                Vector2 hops = AlongPicture(place * (1 - parallax / 100f)) / step - away;
                Assert.Equal(0, (hops - new Vector2(MathF.Round(hops.X), MathF.Round(hops.Y))).Length(), 1e-2);
            }
        }

        // Turns a way in the world back by the camera's angle, as the locked picture turns with
        // the camera and its steps follow its own axes.
        Vector2 AlongPicture(Vector3 way) =>
            Vector2.Transform(new Vector2(way.X, way.Y), Matrix3x2.CreateRotation(-turnDeg * MathF.PI / 180));
    }

    [Fact]
    public void A_background_that_stops_looping_returns_immediately_to_its_parallax_position()
    {
        DrawWall();
        LoadNew(Tiles20, settings: Settings("Unscaled", 50));
        scrCamera.instance.Transform.Position = new Vector3(300, 40, -10);
        // While looping, the picture hops from x = 150 to within two units of the camera at 300.
        // Without looping, those hops must be gone after one update, leaving half the camera's
        // position.
        foreach (bool isLooping in new[] { true, false })
        {
            Picture.ToggleTiledAndLooping(tiledToggle: false, isLooping, fitScreenToggle: false);
            Picture.parallax.LateUpdate();
            Picture.LateUpdate();
        }
        Assert.Equal(new Vector3(150, 20, 0), Picture.Transform.Position);
    }

    [Fact]
    public void Events_change_the_background_and_a_restart_restores_the_original()
    {
        DrawWall();
        LoadNew(Tiles20, """
            {"floor": 2, "eventType": "CustomBackground", "color": "ff0000", "bgImage": "wall.png", "imageColor": "00ff00",
            "bgDisplayMode": "Tiled",
             "parallax": [0, 0], "scalingRatio": 50, "loopBG": true, "lockRot": true, "imageSmoothing": true},
            {"floor": 4, "eventType": "CustomBackground", "color": "0000ff", "bgImage": ""}
            """, settings: Settings("Unscaled", 30));
        QelC.auto = true;
        for (int run = 0; run < 2; run++)
        {
            // Kept to compare with the sprite after the restart, which must be the very same one,
            // with hard pixels again.
            Sprite hardPixels = Picture.displayedSprite.Sprite!;
            Assert.False(hardPixels.Texture.IsSmooth);
            Assert.Equal((new Vector2(0.3f), Vector3.One, false, Color.White),
                (Picture.parallax.multiplier, Picture.Transform.LocalScale, Picture.tiled, Picture.displayedSprite.Color));
            Assert.Equal(Vector2.Zero, Picture.parallax.endPosition);
            Assert.False(scnGame.instance.editorBG!.IsActive);
            Start();
            // Tile 3 is one tile after the first event and one before the second, so only the
            // first has taken effect.
            RunUntil(static () => SongTime >= Tiles[3].entryTime);
            Assert.Equal((Vector2.Zero, new Vector3(0.5f, 0.5f, 1), true, new Color(0, 1, 0)),
                (Picture.parallax.multiplier, Picture.Transform.LocalScale, Picture.tiled, Picture.displayedSprite.Color));
            Assert.True(Picture.displayedSprite.Sprite!.Texture.IsSmooth);
            Assert.Equal(new Color(1, 0, 0), scrCamera.instance.Bgcamstatic.ClearColor);
            RunUntil(static () => SongTime >= Tiles[19].entryTime);
            // An empty picture name removes the picture, so just the new background color is left.
            Assert.Null(Picture.displayedSprite.Sprite);
            Assert.Equal(new Color(0, 0, 1), scrCamera.instance.Bgcamstatic.ClearColor);
            BeginAgain();
            Assert.Equal(hardPixels, Picture.displayedSprite.Sprite);
        }
    }

    [Fact]
    public void Shapes_of_the_default_background_pulse_in_every_attempt()
    {
        LoadNew(Tiles20);
        QelC.auto = true;
        Transform[] things = [.. scnGame.instance.editorBG!.GetAllInChildren<SpriteRenderer>().Select(static thing => thing.Transform)];
        for (int run = 0; run < 2; run++)
        {
            Start();
            RunUntil(static () => Controller.currentSeqID == 4);
            Vector3[] sizes = [.. things.Select(static thing => thing.LocalScale)];
            bool stirs = false;
            RunUntil(() =>
            {
                // Collects changes over all frames from tile 4 to tile 12. A single comparison at
                // the end could miss a pulse that has already returned to its old size.
                stirs |= !things.Select(static thing => thing.LocalScale).SequenceEqual(sizes);
                return Controller.currentSeqID == 12;
            });
            Assert.True(stirs, $"nothing moved in attempt {run}");
            BeginAgain();
        }
    }
}
