/*
 * Loads small levels with decorations and checks where these are, how they look, what their
 * hitboxes do and what a restart undoes. LoadArrow and LoadObject build a level around one
 * decoration with the tag "it" and return it. Tests of placement then change the camera, a planet
 * or a tile and call Manager.LateUpdate directly, while others play the level with Start and
 * RunUntil. Describe turns the state of all decorations into lines of text, so that two moments
 * can be compared. Where a test sets QelC.auto, it does so after loading and before Start.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class DecorationTests : PlayTest
{
    private const string Decorated = "fixtures/levels/decorations/main.korvex";
    /// <summary>
    /// A piece of JSON without its braces, so that more members can follow it.
    /// </summary>
    private const string Arrow = "\"eventType\": \"AddDecoration\", \"decorationImage\": \"arrow.png\"";

    private static scrDecorationManager Manager => scrDecorationManager.instance;

    /// <summary>
    /// Throws unless exactly one decoration has the tag.
    /// </summary>
    private static scrDecoration Tagged(string tag) => Manager.taggedDecorations[tag].Single();

    /// <summary>Loads a level with straight tiles, 1.5 units each, and an arrow of 1.28 units as a decoration.</summary>
    private scrDecoration LoadArrow(string members, string events = "")
    {
        // The level names its picture relative to its own folder, so the file has to be there
        // before loading.
        File.Copy(
            Path.Combine(Path.GetDirectoryName(Decorated)!, "arrow.png"), Path.Combine(Folder, "arrow.png"), overwrite: true);
        // The members come last, so a test can repeat a key such as parallax or tag and its own
        // value takes effect. They may even close this object and open another, whose end is then
        // the final brace here.
        LoadNew("0, 0, 0, 0, 0, 0", events, decorations: $"{{{Arrow}, \"parallax\": [0, 0], \"tag\": \"it\", {members}}}");
        return Tagged("it");
    }

    [Fact]
    public void A_restart_resets_all_decorations()
    {
        Load(Decorated, isAuto: true);
        List<string> before = Describe();
        Start();
        RunUntil(() => Controller.currentSeqID == 12);
        List<string> changed = Describe();
        // Proves that playing has changed enough for the comparison after the reset to mean
        // something.
        Assert.True(before.Where((line, i) => line != changed[i]).Count() >= 9);
        scnGame.instance.ResetScene();
        Assert.Equal(before, Describe());
    }

    [Fact]
    public void A_start_in_the_middle_includes_earlier_changes_to_decorations()
    {
        Load(Decorated, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID == 12);
        // The first run plays up to tile 12, the second starts there, and both must show the same
        // state. Decorations that react to judgements or touches are left out, because the second
        // run skips those.
        List<string> expected = DescribeTimed();
        Load(Decorated, fromTile: 12, isAuto: true);
        Start();
        Assert.Equal(expected, DescribeTimed());
    }

    [Fact]
    public void Decorations_that_old_levels_lock_to_the_camera_also_follow_it_with_pro_events()
    {
        // Needs no expected numbers: the same level must give the same position and width with
        // both settings.
        Assert.Equal(Seen(hasProEvents: false), Seen(hasProEvents: true));

        string Seen(bool hasProEvents)
        {
            Persistence.enableProEvents = hasProEvents;
            // The backslashes stay in the text, since the value is itself JSON inside a JSON
            // string.
            const string components = """ "components": "\"scrLockToCamera\": {\"lockPos\": true, \"lockScale\": true}" """;
            LoadNew("0, 0, 0", settings: ", \"version\": 11, \"position\": [3, 2], \"zoom\": 200",
                decorations: $"{{{Arrow}, \"parallax\": [0, 0], \"tag\": \"it\", {components}}}");
            Transform shown = Tagged("it").childTransform;
            // The last number is the width of one unit in the world, which includes the scale of
            // all parents.
            return $"{shown.Position.X:0.00} {shown.Position.Y:0.00} {shown.ToWorld(Vector3.UnitX).X - shown.Position.X:0.00}";
        }
    }

    /// <summary>
    /// The expected text holds the movement in x and y, the rotation and the relative size after 30
    /// frames, which are half a second: 90 degrees per second give 45, and a velocity of [2, -1]
    /// gives 1 and -0.5. An object that has been switched off is "gone".
    /// </summary>
    [Theory]
    [InlineData("\"scrRotate\": {\"degreesPerSecond\": 90}", "0 0 45 1")]
    [InlineData("\"scrMove\": {\"velocity\": [2, -1]}", "1 -0.5 0 1")]
    [InlineData("\"scrVolumeTrackerScale\": {\"freq\": 99999, \"minmultiplier\": 3, \"maxmultiplier\": 3}", "0 0 0 3")]
    [InlineData("\"scrScroller\": {}, \"scrVolumeTrackerFade\": {}, \"scrScrambleText\": {}", "0 0 0 1")]
    [InlineData("\"scrFloatTween\": {\"duration\": 1e-30, \"distance\": 0}, \"scrComingSoon\": {\"maxX\": -1}", "0 0 0 1")]
    [InlineData("\"scrDisableIfWorldNotCompleteString\": {\"world\": \"nowhere\"}", "gone")]
    public void Levels_can_add_components_to_decorations_and_a_restart_undoes_their_changes(string behaviours, string expected)
    {
        Persistence.enableProEvents = true;
        // Several of the components change nothing that the text shows, so the test also makes
        // sure that none of them logs an error.
        int errors = Log.ErrorCount;
        string components = $"\"components\": \"{behaviours.Replace("\"", "\\\"")}\"";
        // Closes the arrow's object and opens one for a text, so that the components are tried on
        // both kinds of decoration.
        LoadArrow(components + "}, {\"eventType\": \"AddText\", \"decText\": \"here\", \"parallax\": [0, 0], \"tag\": \"words\", " + components);
        foreach (string tag in (string[])["it", "words"])
        {
            Transform shown = Tagged(tag).childTransform;
            for (int run = 0; run < 2; run++)
            {
                // Setup must undo the previous run. If it didn't, the second run would end at 90
                // degrees instead of 45, or find the size already tripled and measure a factor of
                // 1.
                Tagged(tag).Setup(Tagged(tag).sourceLevelEvent);
                Vector3 start = shown.LocalPosition, size = shown.LocalScale;
                Frames(30);
                Vector3 way = shown.LocalPosition - start;
                string change = FormattableString.Invariant(
                    $"{way.X:0.#} {way.Y:0.#} {shown.LocalEulerDeg.Z:0} {shown.LocalScale.X / size.X:0.#}");
                Assert.Equal(expected, shown.Object.ActiveSelf ? change : "gone");
            }
        }
        Assert.Equal(errors, Log.ErrorCount);
    }

    /// <summary>
    /// The hitbox lies on the path at tile 2, except in the last case, where 9 tiles up means 13.5
    /// units away from it.
    /// </summary>
    [Theory]
    [InlineData("\"relativeTo\": \"Tile\", \"hitbox\": \"Kill\"", false, true)]
    [InlineData("\"relativeTo\": \"Tile\", \"hitbox\": \"Kill\"", true, false)]
    [InlineData("\"relativeTo\": \"Global\", \"position\": [0, 9], \"hitbox\": \"Kill\"", false, false)]
    public void Touching_a_deadly_decoration_fails_the_run_except_in_autoplay(string members, bool isAuto, bool isDeadly)
    {
        LoadArrow("\"floor\": 2, " + members);
        QelC.auto = isAuto;
        Start();
        // The limit on the song time ends the play even if nothing fails the run.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => SongTime > 3);
        Assert.Equal(isDeadly, Controller.currentState is States.Fail or States.Fail2);
    }

    /// <summary>Before an attempt starts, the camera moves into place, and with it all decorations that follow it.</summary>
    [Fact]
    public void Components_that_move_a_decoration_start_from_its_position_in_every_attempt()
    {
        Persistence.enableProEvents = true;
        // With an amplitude of 0 the component doesn't move the decoration itself, so its recorded
        // start can be compared with the decoration's position.
        const string circling = """ "depth": 1, "position": [4, 2], "components": "\"dfxCircleMovement\": {\"amplitude\": 0}" """;
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0", settings: ", \"zoom\": 200, \"position\": [2, 1]", decorations: $$"""
            {"eventType": "AddDecoration", "decorationImage": "", "relativeTo": "CameraAspect", "parallax": [0, 0], {{circling}}},
            {"eventType": "AddDecoration", "decorationImage": "", "relativeTo": "Global", "parallax": [50, 50], {{circling}}}
            """);
        QelC.auto = true;
        // The camera starts elsewhere at tile 4. Going back to 0 shows that a start position from
        // the attempt before isn't kept.
        foreach (int checkpoint in new[] { 0, 4, 0 })
        {
            GCS.checkpointNum = checkpoint;
            BeginAgain();
            foreach (scrDecoration decoration in Manager.allDecorations)
            {
                var circle = decoration.childTransform.Get<dfxCircleMovement>()!;
                Vector3 place = decoration.Transform.Position;
                Assert.Equal((place.X, place.Y), (circle.startx, circle.starty));
            }
            Start();
            // Plays on beyond the checkpoint, so that the next attempt begins with a camera that
            // has moved.
            RunUntil(static () => Controller.currentSeqID >= 7);
        }
    }

    /// <summary>Smoothing is on by default, so it says nothing about pictures that only events show.</summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData("1-1", true)]
    public void Pictures_set_by_events_are_smooth_only_in_the_games_own_levels(string? internalLevel, bool isSmooth)
    {
        scrDecoration arrow = LoadArrow("\"depth\": 0",
            "{\"floor\": 1, \"eventType\": \"MoveDecorations\", \"tag\": \"it\", \"decorationImage\": \"arrow.png\"}");
        GCS.internalLevelName = internalLevel;
        QelC.auto = true;
        Start();
        // Tile 1 holds the event that sets the picture, so it has to be passed first.
        RunUntil(static () => Controller.currentSeqID > 1);
        Assert.Equal(isSmooth, arrow.childTransform.Get<SpriteRenderer>()!.Sprite!.Texture.IsSmooth);
    }

    [Fact]
    public void Decorations_without_a_picture_can_have_a_hitbox()
    {
        LoadNew("0, 0, 0, 0, 0, 0", decorations: """
            {"floor": 2, "eventType": "AddDecoration", "decorationImage": "", "relativeTo": "Tile", "parallax": [0, 0],
            "hitbox": "Kill"}
            """);
        Start();
        // Presses come from a key script, because in autoplay a deadly hitbox doesn't fail the
        // run.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => SongTime > 3);
        Assert.True(Controller.currentState is States.Fail or States.Fail2);
    }

    /// <summary>The planets keep circling after the win, here through a decoration beyond the last tile.</summary>
    [Fact]
    public void Deadly_decorations_do_no_harm_after_a_win()
    {
        // Tile 2 is the last one, and the position puts the decoration one tile, or 1.5 units,
        // further on.
        LoadNew("0, 0", decorations: """
            {"floor": 2, "eventType": "AddDecoration", "decorationImage": "", "relativeTo": "Tile", "position": [1, 0],
            "parallax": [0, 0], "hitbox": "Kill"}
            """);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
        // Gives the planets two seconds to circle into the hitbox.
        Frames(120);
        Assert.Equal(States.Won, Controller.currentState);
        Assert.All(Controller.planetarySystem.planetList, static planet => Assert.False(planet.dead));
    }

    /// <summary>
    /// Positions count in tiles of 1.5 units: tile 2 is at x = 3, and [1, 2] adds 1.5 and 3. Tile
    /// 99 doesn't exist, so the last tile at 6 * 1.5 = 9 stands in. A parallax of 50 follows half
    /// of the camera's 30 units. Relative to the camera, 10 means half the height of the view, so 5
    /// units, which CameraAspect also uses sideways. The green planet is at (4, 5).
    /// </summary>
    [Theory]
    [InlineData("\"floor\": 2, \"relativeTo\": \"Tile\", \"position\": [1, 2]", 4.5f, 3)]
    [InlineData("\"floor\": 99, \"relativeTo\": \"Tile\"", 9, 0)]
    [InlineData("\"relativeTo\": \"Global\", \"position\": [1, 2]", 1.5f, 3)]
    // The view is 10 units high, with its centre at (30, 0).
    [InlineData("\"relativeTo\": \"Global\", \"parallax\": [50, 100]", 15, 0)]
    [InlineData("\"relativeTo\": \"Global\", \"parallax\": [50, 100], \"parallaxOffset\": [1, 0]", 16.5f, 0)]
    [InlineData("\"relativeTo\": \"Camera\", \"position\": [0, 10]", 30, 5)]
    [InlineData("\"relativeTo\": \"CameraAspect\", \"position\": [10, 0]", 35, 0)]
    [InlineData("\"relativeTo\": \"GreenPlanet\", \"position\": [1, 2]", 5.5f, 8)]
    public void Positions_are_relative_to_the_tile_the_world_the_camera_or_a_planet(string members, float x, float y)
    {
        scrDecoration arrow = LoadArrow(members);
        scrCamera.instance.Transform.Position = new Vector3(30, 0, -10);
        Controller.planetGreen.Transform.Position = new Vector3(4, 5, 0);
        // Called directly, so that no frame runs in which the game could move the camera or the
        // planet away again.
        Manager.LateUpdate();
        Vector3 place = arrow.Transform.Position;
        Assert.Equal(x, place.X, 1e-3);
        Assert.Equal(y, place.Y, 1e-3);
    }

    /// <summary>
    /// The camera turns by 30 degrees and shows twice as much. To look the same on the screen, a
    /// decoration has to turn by 30 degrees too, or double its size. The first case locks nothing
    /// and keeps both values.
    /// </summary>
    [Theory]
    [InlineData("\"depth\": 1", 0, 1)]
    [InlineData("\"lockRotation\": true", 30, 1)]
    [InlineData("\"lockScale\": true", 0, 2)]
    public void Decorations_can_keep_their_rotation_or_size_on_the_screen(string members, float turnDeg, float scale)
    {
        scrDecoration arrow = LoadArrow(members);
        scrCamera.instance.Transform.EulerDeg = new Vector3(0, 0, 30);
        scrCamera.instance.camobj.Size *= 2;
        Manager.LateUpdate();
        Assert.Equal(turnDeg, arrow.Transform.EulerDeg.Z, 1e-3);
        Assert.Equal(scale, arrow.Transform.LocalScale.X, 1e-3);
    }

    /// <summary>
    /// The offset of [1, 1] is 1.5 units each way, and the tile moves up by 3 and turns by 90
    /// degrees. With stickToFloor the decoration moves and turns but keeps its offset, so it ends
    /// at (1.5, 4.5). With attachToTile the offset turns as well, to (-1.5, 1.5), which gives
    /// (-1.5, 4.5).
    /// </summary>
    [Theory]
    [InlineData("\"stickToFloor\": true", 1.5f, 4.5f, 90)]
    [InlineData("\"tag\": \"it [attachToTile]\"", -1.5f, 4.5f, 90)]
    [InlineData("\"depth\": 1", 1.5f, 1.5f, 0)]
    public void Decorations_follow_their_tile_only_if_attached_to_it(string members, float x, float y, float turnDeg)
    {
        scrDecoration arrow = LoadArrow("\"floor\": 0, \"relativeTo\": \"Tile\", \"position\": [1, 1], " + members);
        Transform tile = Tiles[0].Transform;
        tile.Position += new Vector3(0, 3, 0);
        tile.LocalEulerDeg = new Vector3(0, 0, 90);
        Manager.LateUpdate();
        Assert.Equal(x, arrow.Transform.Position.X, 1e-3);
        Assert.Equal(y, arrow.Transform.Position.Y, 1e-3);
        Assert.Equal(turnDeg, arrow.Transform.EulerDeg.Z, 1e-2);
    }

    /// <summary>The level has already rotated and enlarged the tile when the decoration is created.</summary>
    [Fact]
    public void Decorations_attached_to_a_tile_follow_only_its_later_changes()
    {
        scrDecoration arrow = LoadArrow("\"floor\": 2, \"relativeTo\": \"Tile\", \"position\": [1, 0], \"tag\": \"it [attachToTile]\"",
            """{"floor": 2, "eventType": "PositionTrack", "rotation": 90, "scale": 200, "justThisTile": true}""");
        Transform tile = Tiles[2].Transform;
        // The event's rotation of 90 degrees and scale of 200 leave no trace in the decoration.
        Assert.Equal("1.50 0.00 0 1.0", Pose());
        tile.LocalEulerDeg += new Vector3(0, 0, 90);
        tile.LocalScale *= 2;
        // The offset of 1.5 to the right doubles to 3 and turns upwards.
        Assert.Equal("0.00 3.00 90 2.0", Pose());

        string Pose()
        {
            Manager.LateUpdate();
            Vector3 way = arrow.Transform.Position - tile.Position;
            // The small additions keep rounding errors just below zero from being printed as -0.
            return FormattableString.Invariant(
                $"{way.X + 1e-4:0.00} {way.Y + 1e-4:0.00} {arrow.Transform.EulerDeg.Z + 1e-2:0} {arrow.Transform.LocalScale.X:0.0}");
        }
    }

    private scrObjectDecoration LoadObject(string members, string settings = "")
    {
        LoadNew("0, 0, 0", settings: settings,
            decorations: $"{{\"eventType\": \"AddObject\", \"parallax\": [0, 0], \"tag\": \"it\", {members}}}");
        // The cast fails if the tag belongs to another kind of decoration.
        return (scrObjectDecoration)Tagged("it");
    }

    [Fact]
    public void A_restart_resets_a_planet_decoration_that_was_moved_and_faded()
    {
        scrObjectDecoration thing = LoadObject("\"objectType\": \"Planet\", \"planetColorType\": \"Custom\", \"planetColor\": \"8fe3b0ff\"");
        PlanetRenderer planet = thing.planet!;
        float glow = planet.glow.Color.A;
        thing.SetPlanetColor(planet.GetPlanetColor().WithAlpha(0));
        // A tail appears only if the planet moves, so it is shifted by one unit per frame. The
        // check below makes sure that there is something to reset: no glow, but some particles.
        for (int i = 0; i < 5; i++)
        {
            thing.SetPositionX(i, default);
            Host.RunFrame();
        }
        Assert.Equal((0, true), (planet.glow.Color.A, planet.tailParticles.Count > 0));
        // Sets the decoration up again from its own event, which must bring back the glow and
        // remove the tail.
        thing.Setup(thing.sourceLevelEvent);
        Assert.Equal((glow, 0), (planet.glow.Color.A, planet.tailParticles.Count));
    }

    /// <summary>
    /// A depth of 5 moves the planet to the background layer unless the level sets legacyTween.
    /// Every renderer has to agree, or parts of the planet would be drawn apart.
    /// </summary>
    [Theory]
    [InlineData(false, "Bg")]
    [InlineData(true, "Default")]
    public void Planet_decorations_can_be_behind_the_path_except_in_levels_with_legacy_behaviour(bool isOld, string expected)
    {
        scrObjectDecoration thing = LoadObject("\"objectType\": \"Planet\", \"depth\": 5", isOld ? ", \"legacyTween\": true" : "");
        Assert.All(thing.planet!.appearanceRenderers, part => Assert.Equal(expected, part.SortingLayerName));
    }

    [Fact]
    public void Tile_decorations_glow_in_the_chosen_colour()
    {
        scrFloor tile = LoadObject("\"trackGlowEnabled\": true, \"trackGlowColor\": \"4080ffff\"").floor!;
        Host.RunFrame();
        // The level's colour ends with an alpha of ff, which the expected text leaves out.
        Assert.Equal("4080FF", tile.floorRenderer.Material.GetColor("_LightColor").ToHex());
    }

    /// <summary>
    /// The two depths are on either side of 0.
    /// </summary>
    [Theory]
    [InlineData("-1")]
    [InlineData("5")]
    public void The_glow_of_a_portal_is_drawn_directly_above_its_tile_at_any_depth(string depth)
    {
        scrFloor tile = LoadObject($"\"trackIcon\": \"Portal\", \"depth\": {depth}").floor!;
        var portal = tile.Object.GetInChildren<scrPortalParticles>()!;
        // The glow must come one step above the tile and the particles two, in the same layers, so
        // that nothing at another depth gets in between.
        Assert.Equal([PlaceOf(tile.floorRenderer, 1), PlaceOf(tile.floorRenderer, 2)], [PlaceOf(portal.glowSprite!), PlaceOf(portal.ps!)]);

        static (string, int, int) PlaceOf(Renderer part, int above = 0) => (part.SortingLayerName, part.SortingOrder + above, part.Object.Layer);
    }

    [Fact]
    public void Decorations_that_stick_to_a_tile_fade_with_it()
    {
        scrDecoration arrow = LoadArrow("\"floor\": 0, \"relativeTo\": \"Tile\", \"stickToFloor\": true, \"opacity\": 50");
        // The decoration's own 50 percent is multiplied by the tile's opacity, to 0 and then to
        // 0.5. The second value shows that it also comes back.
        foreach (float opacity in new[] { 0, 1f })
        {
            Tiles[0].SetOpacity(opacity);
            Manager.LateUpdate();
            Assert.Equal(opacity / 2, arrow.GetAlpha());
        }
    }

    /// <summary>Keys and hitboxes can start moves of different tiles at the same time.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(4, true)]
    public void A_second_move_completes_the_first_but_is_relative_to_where_it_was_interrupted(int secondTile, bool startedByKeys)
    {
        // The first move goes to 10 tiles, or 15 units, and is interrupted half way at 7.5.
        // Starting the second one completes it, so the position jumps to 15. The second still
        // counts from 7.5 and ends one tile further, at 9.
        scrDecoration arrow = LoadArrow("\"relativeTo\": \"Global\"");
        ffxMoveDecorationsPlus Move(int tile, float x, DecPlacementType from)
        {
            var move = new LevelEvent(tile, LevelEventType.MoveDecorations) { ["tag"] = "it", ["relativeTo"] = from };
            move["duration"] = 2f;
            move["positionOffset"] = new Vector2(x, float.NaN);
            // Switches off all properties listed there but the two that the test needs. The keys
            // are copied because the loop writes to the same dictionary.
            foreach (string key in move.disabled.Keys.ToArray())
                move.disabled[key] = key is not ("positionOffset" or "relativeTo");
            var effect = (ffxMoveDecorationsPlus)scnGame.ApplyEvent(move, 120, 1, Tiles)!;
            effect.runManually = startedByKeys;
            return effect;
        }
        Move(1, 10, DecPlacementType.Global).StartEffect();
        arrow.eventTweens[TweenType.PositionX].Seek(0.5);
        Assert.Equal(7.5f, arrow.pivotPosVec.X, 1e-3);
        Move(secondTile, 1, DecPlacementType.LastPosition).StartEffect();
        Assert.Equal(15, arrow.pivotPosVec.X, 1e-3);
        arrow.eventTweens[TweenType.PositionX].Complete();
        Assert.Equal(9, arrow.pivotPosVec.X, 1e-3);
    }

    [Fact]
    public void Consecutive_moves_relative_to_the_last_position_add_up_at_a_low_frame_rate()
    {
        // Nineteen zeros make a straight path that is long enough for all repetitions. Each move
        // lasts one beat and the next starts as it ends, so at 25 frames per second an end and a
        // start can fall into the same frame.
        LoadNew(string.Join(", ", new int[19]), """
            {"floor": 1, "eventType": "RepeatEvents", "repetitions": 15, "interval": 1, "tag": "step"},
            {"floor": 1, "eventType": "MoveDecorations", "tag": "it", "relativeTo": "LastPosition", "positionOffset": [1, 0],
            "duration": 1, "eventTag": "step"}
            """, decorations: """{"eventType": "AddText", "decText": "here", "tag": "it", "parallax": [0, 0]}""");
        QelC.auto = true;
        Start();
        PlayToEnd(fps: 25);
        // The event itself and its 15 repetitions make 16 moves of one tile each.
        Assert.Equal(16 * Controller.tileSize, Tagged("it").pivotPosVec.X, 1e-3);
    }

    /// <summary>
    /// An invisible hitbox moves. The game is paused in between, for longer than the repeat interval. Nothing must trigger during
    /// the pause.
    /// </summary>
    [Theory]
    [InlineData("Once", 1)]
    [InlineData("PerTouch", 2)]
    [InlineData("Repeat", 4)]
    public void The_trigger_type_determines_how_often_a_hitbox_triggers(string trigger, int expected)
    {
        // The bell looks for either of two tags, of which only "hand" exists. The hand is 20 tiles
        // up, at y = 30, so the bell touches it at 30.5 and is clear of it at 40.
        scrDecoration bell = LoadArrow(
            "\"opacity\": 0, \"hitbox\": \"Event\", "
            + "\"hitboxDetectTarget\": \"Decoration\", \"hitboxDecoTag\": \"x hand\", "
            + $"\"hitboxTriggerType\": \"{trigger}\", \"hitboxRepeatInterval\": 100}}, "
            + $"{{{Arrow}, \"parallax\": [0, 0], \"tag\": \"hand\", \"position\": [0, 20], \"hitbox\": \"Event\"");
        RunUntil(static () => !scrUIController.instance!.transitionPanel.Object.IsActive);
        Host.FrameSeconds = 0.02;
        int fired = 0;
        // There are two touches of ten frames, or 0.2 seconds, each. With the repeat interval,
        // every touch triggers twice, which makes 4. The frame number stands still during the
        // pause.
        for (int frame = 0, pausedFrames = 0; frame < 40; frame += Controller.paused ? 0 : 1)
        {
            // The pause starts at frame 7 and ends after 20 paused frames, or 0.4 seconds. The
            // counter rises only at frame 7, because the first condition fails elsewhere.
            if (frame == 7 && pausedFrames++ is 0 or 20) Assert.Equal(pausedFrames == 1, Controller.TogglePauseGame());
            bool isTouching = frame is < 10 or >= 20 and < 30, wasSpent = bell.hitOnce;
            bell.SetPosition(new Vector2(0, isTouching ? 30.5f : 40), default);
            Host.RunFrame();
            // Counts the changes of hitOnce from false to true, so a trigger that stays spent
            // isn't counted twice.
            if (bell.hitOnce && !wasSpent) fired++;
        }
        Assert.Equal(expected, fired);
    }

    /// <summary>Leaves out decorations that wait for a judgement or a touch.</summary>
    private static List<string> DescribeTimed() =>
        [.. Describe().Where(static (_, i) => !Manager.allDecorations[i].tags.Any(static tag => tag is "judged" or "bell"))];

    /// <summary>
    /// Updates the decorations first, as their transforms may lag behind the values that events
    /// have set. The lines keep the order of allDecorations, on which DescribeTimed and the
    /// comparisons by index depend.
    /// </summary>
    private static List<string> Describe()
    {
        Manager.LateUpdate();
        return [.. Manager.allDecorations.Select(static decoration =>
        {
            Transform place = decoration.Transform;
            SpriteRenderer? picture = (decoration as scrVisualDecoration)?.spriteRenderer;
            // Parts that a kind of decoration doesn't have are null and add nothing to the line.
            return $"{decoration.Name} {decoration.scaleVec} {place.EulerDeg.Z:F3} {decoration.pivotPosVec} "
                + $"{decoration.rendererColor} {decoration.rendererEnabled} "
                + $"{picture?.SortingOrder} {picture?.Sprite?.Texture.Name} "
                + (decoration as scrTextDecoration)?.text.Content
                    + (decoration as scrParticleDecoration)?.particleSystem.StartColor
                + DescribeObject(decoration as scrObjectDecoration);
        })];
    }

    /// <summary>
    /// The planet has to come before the last case, which matches every other object and counts on
    /// its floor being there.
    /// </summary>
    private static string DescribeObject(scrObjectDecoration? thing) => thing switch
    {
        null => "",
        { objectType: ObjectDecorationType.Planet } => $"{thing.GetColor()}",
        { floor: var tile } => $"{thing.GetFloorAngle()} {tile!.specialColor1} {tile.floorIcon} {tile.opacity}",
    };
}
