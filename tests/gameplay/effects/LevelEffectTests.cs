/*
 * Loads levels, most of them written as JSON in the test, and checks what their events have done.
 * Many tests start the song with Start() and let a key script or autoplay move the planets to a
 * certain tile, then compare the scene with values that follow from the events. Others leave the
 * song alone: the Start overload that takes an event type creates one effect on tile 1 and starts
 * it at once. Tests that loop over runs call BeginAgain to return to the state before Start(),
 * which shows whether a run leaves traces in the next.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>What level events do to tiles, decorations and the run during play.</summary>
public class LevelEffectTests : PlayTest
{
    /// <summary>
    /// Equal angles make a path without turns, on which each tile lasts one beat, or 180 degrees.
    /// </summary>
    private const string Straight = "0, 0, 0, 0, 0, 0, 0, 0";

    /// <summary>
    /// A decoration is listed under each of its tags, so one with the tags "a b" is found by "a"
    /// alone.
    /// </summary>
    private static List<scrDecoration> Tagged(string tag) => scrDecorationManager.instance.taggedDecorations[tag];

    /// <summary>
    /// Creates an effect at 120 beats a minute and starts it without the scheduler, so neither tags
    /// nor song time delay it. The effect is returned for tests that inspect it.
    /// </summary>
    private static ffxPlusBase Start(LevelEventType type, params (string Key, object Value)[] values)
    {
        var levelEvent = new LevelEvent(1, type);
        foreach ((string key, object value) in values)
        {
            // A property can be marked as disabled apart from its value, so the mark is cleared
            // together with setting the value.
            levelEvent[key] = value;
            levelEvent.disabled[key] = false;
        }
        ffxPlusBase effect = scnGame.ApplyEvent(levelEvent, 120, 1, Tiles)!;
        effect.StartEffect();
        return effect;
    }

    [Theory]
    [InlineData("perfectTag", true)]
    [InlineData("lateTag", false)]
    public void KillPlayer_fails_the_run_only_on_the_chosen_judgement(string condition, bool isDeadly)
    {
        // KillPlayer shares the tag x with the conditional event on its tile, so it waits for the
        // judgement that the condition names.
        LoadNew(Straight, $$"""
            {"floor": 3, "eventType": "SetConditionalEvents", "{{condition}}": "x"},
            {"floor": 3, "eventType": "KillPlayer", "eventTag": "x"}
            """);
        Start();
        // The keys are pressed with no delay and are judged perfect, so perfectTag starts the
        // effect and lateTag doesn't. Tile 5 lies two tiles after the event, which leaves time for
        // the run to fail.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID >= 5);
        Assert.Equal(isDeadly, Controller.currentState is States.Fail or States.Fail2);
    }

    /// <summary>The offset of 90 degrees is half a beat of the tile, 62.5 ms.</summary>
    [Fact]
    public void Effects_that_a_judgement_starts_are_delayed_according_to_the_speed_of_their_tile()
    {
        // At 120 beats a minute a beat lasts 0.5 s, and the multiplier shortens it to 0.125 s from
        // tile 1 on. If the delay ignored the speed of tile 3, it would be 0.25 s.
        LoadNew(Straight, """
            {"floor": 1, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": 4},
            {"floor": 3, "eventType": "SetConditionalEvents", "perfectTag": "x"},
            {"floor": 3, "eventType": "MoveDecorations", "tag": "a", "eventTag": "x", "angleOffset": 90, "duration": 0, "rotationOffset": 10}
            """, decorations: """{"eventType": "AddText", "decText": "o", "parallax": [0, 0], "tag": "a"}""");
        Start();
        // The rotation has no duration, so the first angle other than 0 marks the moment when the
        // effect starts. At 500 frames a second that moment is known to 2 ms, within the tolerance
        // of 5 ms.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), fps: 500, static () => Tagged("a")[0].rotAngle != 0);
        Assert.Equal(0.0625, SongTime - Tiles[3].entryTime, 0.005);
    }

    [Theory]
    [InlineData(VisualEffects.Full, 0, 0.5f)]
    [InlineData(VisualEffects.Minimum, 90, 1)]
    public void Events_can_be_limited_to_full_or_to_reduced_effects(
        VisualEffects setting, float cameraAngle, float opacity)
    {
        // Set before the level is loaded and played, so that both steps see the same setting.
        Persistence.visualEffects = setting;
        LoadNew(Straight, """
            {"floor": 2, "eventType": "MoveCamera", "minVfxOnly": true, "duration": 0, "rotation": 90},
            {"floor": 2, "eventType": "MoveTrack", "maxVfxOnly": true, "duration": 0, "opacity": 50}
            """);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID >= 3);
        // Exactly one of the two events may act. With full effects the tile becomes half
        // transparent and the camera stays level, and with minimum effects it is the other way
        // round.
        Assert.Equal((cameraAngle, opacity), (scrVfxPlus.instance.camAngle, Tiles[2].opacity));
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("x", 0)]
    public void Effects_wait_for_a_key_only_if_an_input_event_names_their_tag(string target, int expected)
    {
        LoadNew(Straight, $$"""
            {"floor": 3, "eventType": "SetInputEvent", "targetEventTag": "{{target}}", "eventTag": ""},
            {"floor": 3, "eventType": "Flash", "eventTag": "{{target}}"}
            """);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID >= 5);
        // An effect with runManually set waits to be started by something else. The count is
        // therefore 1 if the flash starts with the song and 0 if it waits for the key.
        Assert.Equal(expected, Tiles[3].plusEffects.OfType<ffxFlashPlus>().Count(static flash => !flash.runManually));
    }

    /// <summary>Forgiven misses and the end of a hold don't involve a key that goes down.</summary>
    [Theory]
    [InlineData(1, """{"floor": 0, "eventType": "AutoPlayTiles", "enabled": false, "safetyTiles": true}""")]
    [InlineData(2, """{"floor": 2, "eventType": "Hold", "duration": 1}""")]
    public void Ignoring_key_presses_does_not_stop_forgiven_misses_or_the_end_of_a_hold(int tile, string events)
    {
        LoadNew("0, 0, 0, 999, 0, 0, 0", $$"""{"floor": {{tile}}, "eventType": "SetInputEvent", "ignoreInput": true}, {{events}}""");
        Start();
        // Press early, so that the event's own tile is reached before the event starts.
        Play(KeyScript.WithDelay(-20, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID >= 4 || SongTime > 5);
        // If the planets get stuck, the limit of 5 s ends the run at an earlier tile and this
        // check fails.
        Assert.Equal(4, Controller.currentSeqID);
    }

    /// <summary>The camera first shows all tiles, zooms in while some of them fade out of view, and zooms out again.</summary>
    [Fact]
    public void Planet_guides_and_holds_fade_with_their_tiles_while_out_of_view()
    {
        // The zoom of 60 at tile 2 moves tiles 13 to 16 out of view. Their fade starts at tile 3
        // and takes half a beat, so it is over before the zoom of 300 at tile 5 brings them back.
        LoadNew(string.Join(", ", new int[20]), """
            {"floor": 14, "eventType": "MultiPlanet", "planets": 3}, {"floor": 15, "eventType": "Hold", "duration": 1},
            {"floor": 1, "eventType": "MoveCamera", "duration": 0, "zoom": 300},
            {"floor": 2, "eventType": "MoveCamera", "duration": 0, "zoom": 60},
            {"floor": 3, "eventType": "MoveTrack", "startTile": [13, "Start"], "endTile": [16, "Start"], "duration": 0.5, "opacity": 0},
            {"floor": 5, "eventType": "MoveCamera", "duration": 0, "zoom": 300}
            """);
        QelC.auto = true;
        Start();
        MeshRenderer strip = Tiles[15].holdRenderer!.m_meshRenderer!;
        // Waits until the fade is over, and then until the strip of the hold is either visible
        // again or switched off. If it came back into view while still switched on, the next check
        // would fail.
        RunUntil(() => SongTime > Tiles[4].entryTime && (strip.IsVisible || !strip.Enabled));
        Assert.False(strip.Enabled);
        // The guide line and the first dummy planet belong to tile 14, which is within the faded
        // range, so both must be fully transparent.
        Assert.Equal((0, 0), (Tiles[14].multiplanetLine!.StartColor.A, Tiles[14].dummyPlanets[0].GetPlanetColor().A));
    }

    /// <summary>Plays a sound at the very start and on each of the next two beats, which come sooner in a faster song.</summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(false, 3, 200)]
    [InlineData(true, 0)]
    public void Sounds_on_the_first_tile_are_played_unless_the_countdown_is_skipped(bool leavesOutCountdown, int expected, int pitch = 100)
    {
        // A beat is 180 degrees, so the offsets of 0, 180 and 360 put the sounds zero, one and two
        // beats after the start.
        string sounds = string.Join(", ", Enumerable.Range(0, 3).Select(static beat =>
            $$"""{"floor": 0, "eventType": "PlaySound", "hitsound": "Kick", "angleOffset": {{180 * beat}}}"""));
        LoadNew(Straight, sounds, settings: $", \"pitch\": {pitch}");
        // Loads the file that LoadNew has just written once more, this time in the mode that
        // leaves out the countdown.
        if (leavesOutCountdown) Load(Path.Combine(Folder, "level.korvex"), isAuto: true);
        HashSet<AudioSource> heard = [];
        Start();
        RunUntil(() =>
        {
            // A sound keeps playing over many frames, and the set counts its source once. The
            // position must be above 0, so a source that is only scheduled and hasn't begun isn't
            // counted.
            heard.UnionWith(World.FindAll<AudioSource>().Where(static source =>
                source is { IsPlaying: true, PositionSeconds: > 0, Group.Name: "ConductorPlaySound" }));
            return SongTime > 1.6;
        });
        Assert.Equal(expected, heard.Count);
    }

    [Theory]
    [InlineData("Grow")]
    [InlineData("Extend")]
    [InlineData("Fade")]
    [InlineData("Drop")]
    public void Appearing_tiles_reach_their_own_size_and_opacity(string animation)
    {
        // Only tile 5 gets a scale and opacity of its own. An animation that always ended at full
        // size and opacity would be right for tile 4 but wrong for tile 5.
        LoadNew(Straight, """{"floor": 5, "eventType": "PositionTrack", "scale": 50, "opacity": 40, "justThisTile": true}""",
            settings: $", \"trackAnimation\": \"{animation}\", \"beatsAhead\": 2");
        QelC.auto = true;
        for (int run = 0; run < 2; run++)
        {
            Start();
            // The tiles start to appear two beats ahead, so the animation of tile 5 is over when
            // the planets reach it.
            RunUntil(static () => Controller.currentSeqID >= 5);
            Assert.Equal((0.5f, 0.4f), (Tiles[5].Transform.LocalScale.X, Tiles[5].opacity));
            Assert.Equal((1, 1), (Tiles[4].Transform.LocalScale.X, Tiles[4].opacity));
            // The second run shows whether the tiles still reach their own values after an
            // animation has already changed them once.
            BeginAgain();
        }
    }

    /// <summary>In old levels, both planes share one renderer.</summary>
    [Fact]
    public void Flashes_in_old_levels_are_drawn_in_their_own_plane()
    {
        LoadNew(Straight, settings: ", \"legacyFlash\": true");
        // Background comes again after Foreground because the renderer is shared: the last flash
        // must move it back from the layer that the second one chose.
        foreach (FlashPlane plane in new[] { FlashPlane.Background, FlashPlane.Foreground, FlashPlane.Background })
        {
            var flash = (ffxFlashPlus)Start(LevelEventType.Flash, ("plane", plane));
            Assert.Equal(plane == FlashPlane.Foreground ? "FgFlash" : "Default", flash.flashRenderer!.SortingLayerName);
        }
    }

    [Fact]
    public void Planets_shrink_from_a_size_that_was_set_in_the_same_frame()
    {
        LoadNew(Straight);
        // Has no duration, so the planets are meant to be at three times their size before the
        // next effect begins.
        Start(LevelEventType.ScalePlanets, ("scale", 300f), ("duration", 0f));
        Start(LevelEventType.ScalePlanets, ("scale", 100f), ("duration", 4f));
        Host.RunFrame();
        // After one frame of a four-beat fade from 3 to 1 the size is still just below 3. A fade
        // that started from the size before the first event would be outside the range.
        Assert.InRange(Controller.planetRed.planetScale, 2.5f, 3);
    }

    [Fact]
    public void A_faded_tile_that_enters_the_view_has_the_right_opacity_in_every_run()
    {
        // The range is relative to the tile of the event, so [5, "ThisTile"] on tile 3 means tile
        // 8 alone. The offset of 90 degrees starts the change half a beat after tile 3.
        LoadNew(string.Join(", ", Enumerable.Repeat("0", 30)), """
            {"floor": 3, "eventType": "MoveTrack", "startTile": [5, "ThisTile"], "endTile": [5, "ThisTile"], "duration": 0, "opacity": 40,
                "positionOffset": [-2, 0], "angleOffset": 90}
            """);
        QelC.auto = true;
        for (int run = 0; run < 2; run++)
        {
            Start();
            RunUntil(static () => Controller.currentSeqID >= 7);
            // Reads the opacity from the material that is drawn, not from the field of the tile,
            // since the two could differ for a tile that was out of view when it changed.
            Assert.Equal(0.4f, Tiles[8].floorRenderer.Material.GetFloat(scrFloor.ShaderProperty_Alpha), 1e-4);
            // Plays far past tile 8 before the restart, so that the second run begins after the
            // view has moved on and has to bring the tile back.
            RunUntil(static () => Controller.currentSeqID >= 22);
            BeginAgain();
        }
    }

    [Theory]
    [InlineData(100)]
    [InlineData(150)]
    public void A_run_from_the_middle_looks_like_a_run_from_the_start(int pitch)
    {
        // The events put each kind of change in several states at tile 7, where the later runs
        // begin: finished, still running, replaced by a later event, or not started yet.
        const string events = """
            {"floor": 1, "eventType": "MoveTrack", "startTile": [8, "ThisTile"], "endTile": [8, "ThisTile"], "duration": 9, "positionOffset": [0, 2]},
            {"floor": 2, "eventType": "MoveDecorations", "tag": "a", "duration": 6, "positionOffset": [0, 4]},
            {"floor": 2, "eventType": "ScreenScroll", "scroll": [0, 80]}, {"floor": 5, "eventType": "ScreenScroll", "scroll": [0, 160]},
            {"floor": 3, "eventType": "MoveCamera", "duration": 8, "relativeTo": "Global", "position": [0, 3]},
            {"floor": 4, "eventType": "MoveCamera", "duration": 0, "zoom": 150},
            {"floor": 0, "eventType": "MoveCamera", "duration": 0, "angleOffset": -90, "rotation": 20},
            {"floor": 5, "eventType": "MoveDecorations", "tag": "a", "duration": 0, "relativeTo": "LastPosition", "positionOffset": [1, 0]},
            {"floor": 7, "eventType": "MoveDecorations", "tag": "a", "duration": 4, "rotationOffset": 10},
            {"floor": 0, "eventType": "EmitParticle", "tag": "burst", "count": 90},
            {"floor": 6, "eventType": "EmitParticle", "tag": "burst", "count": 7},
            {"floor": 1, "eventType": "MoveDecorations", "tag": "rain", "duration": 0, "positionOffset": [0, 10]},
            {"floor": 2, "eventType": "SetParticle", "tag": "rain short", "targetMode": "Start", "duration": 20},
            {"floor": 3, "eventType": "SetParticle", "tag": "short", "targetMode": "Stop", "duration": 0},
            {"floor": 4, "eventType": "SetParticle", "tag": "stopped", "simulationSpeed": 0, "duration": 0},
            {"floor": 2, "eventType": "MoveDecorations", "tag": "moving", "duration": 8, "positionOffset": [0, 40]},
            {"floor": 6, "eventType": "EmitParticle", "tag": "moving", "count": 7},
            {"floor": 3, "eventType": "SetParticle", "tag": "hidden", "targetMode": "Start", "duration": 0},
            {"floor": 8, "eventType": "MoveDecorations", "tag": "hidden", "duration": 0, "visible": true},
            {"floor": 4, "eventType": "MoveDecorations", "tag": "asleep", "duration": 0, "visible": false},
            {"floor": 8, "eventType": "MoveDecorations", "tag": "asleep", "duration": 0, "visible": true}
            """;
        // These particles stay where they are emitted.
        const string drops = """
            "eventType": "AddParticle", "autoPlay": false, "emissionRate": [200, 200], "particleLifetime": [2, 2], "parallax": [0, 0],
            "shapeRadius": 0, "velocity": [[0, 0], [0, 0]]
            """;
        // Plays from the given tile up to tile 9 and returns what can be seen there, so that runs
        // with different beginnings are compared at the same song time. The checks below pick
        // values by index, so a new value must not shift indices 2, 4 to 6 or the last one.
        float[] PlacesFrom(int tile, bool hearsBeatsBefore = false)
        {
            QelC.auto = false;
            LoadNew($"{Straight}, {Straight}", events, tile, $", \"trackAnimation\": \"Fade\", \"beatsAhead\": 2, \"pitch\": {pitch}", $$"""
                {"eventType": "AddText", "decText": "o", "parallax": [0, 0], "tag": "a"},
                {"tag": "burst", {{drops}}}, {"tag": "short", {{drops}}}, {"tag": "rain", "simulationSpace": "World", {{drops}}},
                {"tag": "moving", "simulationSpace": "World", {{drops}}}, {"tag": "hidden", "visible": false, {{drops}}},
                {"tag": "asleep", {{drops}}},
                {"tag": "stopped", "eventType": "AddParticle", "emissionRate": [200, 200], "particleLifetime": [0.5, 0.5], "parallax": [0, 0]}
                """);
            // Autoplay stays off during the wait only in the variant with hearsBeatsBefore. It is
            // switched on for both variants after Start.
            QelC.auto = !hearsBeatsBefore;
            // The player takes a moment before the first press.
            Frames(120);
            Start();
            QelC.auto = true;
            RunUntil(static () => SongTime >= Tiles[9].entryTime);
            scrDecoration decoration = Tagged("a")[0];
            // Large values are divided by 10 or 100 so that one tolerance of 0.3 suits them all.
            // For a count divided by 100 it allows a difference of 30 particles.
            return [Tiles[9].Transform.Position.Y, decoration.pivotPosVec.Y, decoration.rotAngle, scnGame.instance.camParent.Position.Y,
                FlyingFrom("burst").Count, FlyingFrom("short").Count,
                FlyingFrom("rain").Count / 100f, FlyingFrom("rain").Bounds.Min.Y / 10,
                FlyingFrom("moving").Bounds.Min.Y / 10, FlyingFrom("stopped").Count / 100f, FlyingFrom("hidden").Count / 100f,
                FlyingFrom("asleep").Count / 100f,
                scrVfxPlus.instance.camAngle / 10, Controller.camy.Get<ScreenScroll>()!.scrollOffset.Y];
        }
        static ParticleSystem FlyingFrom(string tag) => ((scrParticleDecoration)Tagged(tag)[0]).particleSystem;
        float[] played = PlacesFrom(0);
        // The rotation by 10 degrees starts at tile 7 and takes four beats, so it is halfway at
        // tile 9.
        Assert.Equal(5, played[2], 0.3);
        // The 90 particles from tile 0 have outlived their 2 s, and only the 7 from tile 6 are
        // left. The emitter that was stopped at tile 3 has none left. The one still running holds
        // 200 a second * 2 s = 400, which is 4 after the division.
        Assert.Equal([7, 0, 4], played[4..7].Select(static count => (int)MathF.Round(count)));
        foreach (float[] sought in new[] { PlacesFrom(7), PlacesFrom(7, hearsBeatsBefore: true) })
        {
            for (int i = 0; i < played.Length; i++) Assert.Equal(played[i], sought[i], 0.3);
            // The offset of the scrolling is a fraction of the screen, for which 0.3 would be far
            // too coarse.
            Assert.Equal(played[^1], sought[^1], 0.03);
        }
    }

    [Theory]
    [InlineData("Level")]
    [InlineData("")]
    public void Events_can_call_methods_that_all_scripts_have_even_if_the_level_names_no_script(string script)
    {
        // Set before loading, so that it already applies when the level with the CallMethod event
        // is read.
        Persistence.enableProEvents = true;
        LoadNew(Straight, """{"floor": 2, "eventType": "CallMethod", "method": "HideDecorations(str:lamp)"}""",
            settings: $", \"customClass\": \"{script}\"",
            decorations: """{"eventType": "AddText", "decText": "o", "parallax": [0, 0], "tag": "lamp"}""");
        QelC.auto = true;
        Start();
        var lamp = (scrTextDecoration)Assert.Single(Tagged("lamp"));
        // Confirms that the decoration is active at first. Otherwise the last check would pass
        // even if the method were never called.
        Assert.True(lamp.Object.IsActive);
        // Tile 3 is one beat after the event, so the call has been made by then.
        RunUntil(static () => Controller.currentSeqID >= 3);
        Assert.False(lamp.Object.IsActive);
    }

    [Fact]
    public void The_loudness_tracker_gives_varying_values_from_0_to_1_during_the_song()
    {
        Load(Orrery, isAuto: true);
        Start();
        var heard = new List<float>();
        RunUntil(() =>
        {
            // Takes one sample per frame, so that the checks cover the whole stretch and not just
            // the moment at which the run ends.
            heard.Add(scrVfxPlus.instance.vTrackerFloat!.output);
            return SongTime > 8;
        });
        Assert.All(heard, static loudness => Assert.InRange(loudness, 0, 1));
        // A tracker that always gave the same number would pass the range check, so the samples
        // must also spread over more than 0.3.
        Assert.True(heard.Max() - heard.Min() > 0.3, $"only from {heard.Min()} to {heard.Max()}");
    }

    [Fact]
    public void Track_events_accept_any_gap_length()
    {
        LoadNew(Straight);
        // A gap of 1 changes every second tile. With the largest int, adding 1 for the step to the
        // next tile would overflow, and only the first tile may change. With -1 that step would be
        // 0 and never advance, yet all tiles must change.
        foreach (int gap in new[] { 1, int.MaxValue, -1 })
        {
            // The previous gap left some tiles at opacity 0, which would be counted again.
            foreach (scrFloor tile in Tiles) tile.SetOpacity(1);
            Start(LevelEventType.MoveTrack, ("startTile", (0, TileRelativeTo.Start)), ("endTile", (0, TileRelativeTo.End)),
                ("gapLength", gap), ("opacity", 0f));
            // The result of this event isn't checked. It only has to come to an end, without an
            // exception, for the same gaps.
            Start(LevelEventType.RecolorTrack, ("endTile", (0, TileRelativeTo.End)), ("gapLength", gap));
            // Brings the opacity to its final value at once, so that the count doesn't depend on
            // the duration of the event.
            foreach (scrFloor tile in Tiles) tile.moveTweens.Complete(TweenType.Opacity);
            int moved = Tiles.Count(static tile => tile.opacity == 0);
            // With a gap of 1 the tiles 0, 2, 4 and so on are changed. Rounding up counts the last
            // one when the number of tiles is odd: of 9 tiles, 5 change.
            Assert.Equal(gap switch { 1 => (Tiles.Count + 1) / 2, -1 => Tiles.Count, _ => 1 }, moved);
        }
    }

    [Fact]
    public void Recolouring_tiles_fades_their_glow_only_if_it_changes()
    {
        LoadNew(Straight);
        scrFloor tile = Tiles[1];
        // The order matters, since each entry starts from the glow before it. The tile begins at
        // 100, so the first changes nothing, the second fades to 50, the third repeats 50 during
        // that fade, and the last goes back to 100.
        foreach ((float glow, bool fades) in new[] { (100f, false), (50f, true), (50f, false), (100f, true) })
        {
            Start(LevelEventType.RecolorTrack, ("duration", 4f), ("trackGlowIntensity", glow));
            // No frame runs between the entries, so a glow tween that is present must belong to
            // the event just started.
            Assert.Equal(fades, tile.moveTweens.ContainsKey(TweenType.Glow));
            // A fade that is still running ends at once when the tile is recoloured again.
            if (!fades) Assert.Equal(glow / 100, tile.glowMultiplier);
        }
    }

    [Fact]
    public void Particles_burst_once_per_tag_and_SetParticle_uses_the_units_of_AddParticle()
    {
        LoadNew(Straight, decorations: """
            {"eventType": "AddParticle", "tag": "a b", "autoPlay": false, "velocity": [[1, 2], [3, 4]], "shapeRadius": 2}
            """);
        ParticleSystem particles = ((scrParticleDecoration)Tagged("a").Single()).particleSystem;
        Start(LevelEventType.EmitParticle, ("tag", "a b"), ("count", 5));
        // The emitter has both tags that the event names, so it is reached twice and emits 2 * 5
        // particles.
        Assert.Equal(10, particles.Count);
        // Keeps the values that AddParticle produced and then clears them. The event below gets
        // the same numbers as the decoration, so it restores these values only if both convert
        // units in the same way.
        var before = (particles.VelocityX, particles.VelocityY, particles.ShapeRadius);
        (particles.VelocityX, particles.VelocityY, particles.ShapeRadius) = (0, 0, 0);
        Start(LevelEventType.SetParticle, ("tag", "a"), ("duration", 0f), ("shapeRadius", 2f),
            ("velocity", (new Vector2(1, 2), new Vector2(3, 4))), ("colorOverLifetime", new SerializedMinMaxGradient { color1 = "ff0000" }));
        // A change without duration is applied by the next frame.
        Host.RunFrame();
        Assert.Equal(before, (particles.VelocityX, particles.VelocityY, particles.ShapeRadius));
        // The emitter's colorOverLifetime is switched off, so the event doesn't change it.
        Assert.Equal(Color.White, particles.ColorOverLife);
    }

    [Fact]
    public void Starting_an_emitter_keeps_its_particles_and_Clear_removes_them()
    {
        LoadNew(Straight, decorations: """{"eventType": "AddParticle", "tag": "a", "autoPlay": false}""");
        ParticleSystem particles = ((scrParticleDecoration)Tagged("a").Single()).particleSystem;
        // The emitter doesn't play by itself, so these 5 are its only particles.
        Start(LevelEventType.EmitParticle, ("tag", "a"), ("count", 5));
        // Start has to come first, as Clear leaves nothing to keep. No frame runs in between, so
        // the started emitter can't add particles and the count stays exactly 5.
        foreach ((ParticlePlayMode mode, int expected) in new[] { (ParticlePlayMode.Start, 5), (ParticlePlayMode.Clear, 0) })
        {
            Start(LevelEventType.SetParticle, ("tag", "a"), ("duration", 0f), ("targetMode", mode));
            Assert.Equal(expected, particles.Count);
        }
    }

    [Fact]
    public void Camera_effects_do_not_change_the_cameras_distance()
    {
        Load(Effects, isAuto: true);
        Start();
        // Both begin at the usual distance of -10, so they stay equal to it only if the camera
        // never moves along Z.
        float nearest = -10, farthest = -10;
        RunUntil(() =>
        {
            // Checked in each frame up to the win, because an effect could move the camera for a
            // moment and put it back. Z is negative here, so the larger value is the nearer one.
            float place = scrCamera.instance.Transform.Position.Z;
            (nearest, farthest) = (Math.Max(nearest, place), Math.Min(farthest, place));
            return Controller.currentState == States.Won;
        });
        Assert.Equal((-10, -10), (nearest, farthest));
    }
}
