/*
 * Plays levels from tiles other than the first and checks what carries over: judgements,
 * checkpoints, planets, effects and song volume. A test loads a level, calls Start, and then lets
 * either a key script or autoplay move the planets; switching QelC.auto off makes the run fail for
 * want of presses. Checkpoint and practice range live in the static GCS, which outlasts a reload,
 * while Controller and Tiles must be read again afterwards. Practise wraps the switch to and from
 * practice mode together with the wait for the reload.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class CheckpointTests : PlayTest
{
    [Fact]
    public void Pausing_right_after_a_start_in_the_middle_also_stops_the_song()
    {
        Load("1-X", fromTile: 40);
        Frames(60);
        Start();
        Assert.True(Controller.TogglePauseGame());
        // The song gets ten frames to come to a halt before its place is noted.
        Frames(10);
        double place = SongTime;
        Frames(120);
        Assert.Equal(place, SongTime, 0.001);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    [InlineData(14)]
    public void A_run_that_starts_on_a_later_tile_can_be_won_with_perfect_hits(int tile)
    {
        Load(Orrery, tile);
        Start();
        Assert.Equal(States.Checkpoint, Controller.currentState);
        // The song must start before the tile is due, or the first press could not be on time.
        Assert.InRange(SongTime, double.NegativeInfinity, Tiles[tile].entryTime);
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1, tile));
        Assert.Equal(States.Won, Controller.currentState);
        // The start tile itself is not judged. With 20 tiles and a start on tile 9, ten hits
        // remain.
        Assert.Equal(Tiles.Count - 1 - tile, Hits(HitMargin.Perfect));
    }

    /// <summary>On tile 3, an additional planet is the pivot. Its colour depends on those that the player has chosen.</summary>
    [Fact]
    public void At_the_press_that_starts_a_run_in_the_middle_the_waiting_planet_keeps_its_position_and_colour()
    {
        Persistence.SetPlayerColor(new Color(0.6f, 0.2f, 0.9f), red: true);
        Persistence.SetPlayerColor(new Color(0.1f, 0.8f, 0.8f), red: false);
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0", """{"floor": 2, "eventType": "MultiPlanet", "planets": 3}""", fromTile: 3);
        Frames(60);
        scrPlanet planet = Controller.chosenPlanet;
        // Guards the setup: only an additional planet gets its colour from the two chosen ones.
        Assert.True(planet.isExtra);
        (Vector3, Color) waiting = PositionAndColor();
        Host.Press(KeyCode.Space);
        while (Controller.currentState != States.Checkpoint)
        {
            // Compared in each frame between the press and the change of state, so that a jump
            // lasting a single frame is found too.
            Assert.Equal(waiting, PositionAndColor());
            Host.RunFrame();
        }

        (Vector3, Color) PositionAndColor() => (planet.Transform.Position, planet.planetRenderer.GetPlanetColor());
    }

    [Fact]
    public void After_a_fail_the_run_restarts_from_the_checkpoint_and_keeps_earlier_judgements()
    {
        Load(Orrery);
        Start();
        QelC.auto = true;
        RunUntil(() => Controller.currentSeqID == 16);
        // From here on nobody presses, so the run fails a little after tile 16, behind the
        // checkpoint on tile 14.
        QelC.auto = false;
        Assert.Equal(14, GCS.checkpointNum);
        PlayToEnd();
        RunUntil(() => Controller.currentState == States.Fail2);
        Frames(60);
        Tap();
        RunUntil(() => Controller.currentState == States.Start && !scnGame.instance.isLoading);
        Frames(60);
        Start();
        Assert.Equal(14, Controller.currentSeqID);
        // The hits on tiles 15 and 16 are dropped, because these tiles will be played again.
        Assert.Equal(14, Hits(HitMargin.Perfect));
        Assert.Equal(1, scrController.checkpointsUsed);
    }

    /// <summary>The restart begins one tile before the free-roam field, so the landing on the field is judged again.</summary>
    [Fact]
    public void Restarting_from_a_checkpoint_on_a_field_counts_no_judgement_twice()
    {
        LoadNew("0, 0, 0, 0, 0, 0", """
            {"floor": 3, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "outTime": 4}, {"floor": 3, "eventType": "Checkpoint"}
            """);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID == 4);
        BeginAgain();
        Start();
        // The landing on tile 3 was already judged in the first run. Its judgement must be gone,
        // leaving those of tiles 1 and 2.
        Assert.Equal((2, 2), (Controller.currentSeqID, Hits(HitMargin.Perfect)));
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1, fromTile: 2));
        // One judgement for each tile after the first, so a landing counted twice would give one
        // too many.
        Assert.Equal((States.Won, Tiles.Count - 1), (Controller.currentState, Hits(HitMargin.Perfect)));
    }

    /// <summary>
    /// The saved run is from the fail, before the next checkpoint was passed. The reloaded scene must not return to it.
    /// </summary>
    [Fact]
    public void A_reloaded_scene_continues_from_the_latest_checkpoint()
    {
        // Edited by hand: the saved run has no level, so it must be ignored.
        Persistence.SetSavedProgress(new() { ["checkpointNum"] = 90, ["checkpointsUsed"] = 1, ["hitMargins"] = "3" });
        Load("6-X", isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID > 50);
        QelC.auto = false;
        RunUntil(() => Controller.currentState == States.Fail2);
        // Both are noted after the fail. The checkpoint must move on from here, but the number of
        // checkpoints used must not.
        int first = GCS.checkpointNum, used = scrController.checkpointsUsed;
        BeginAgain();
        QelC.auto = true;
        Start();
        RunUntil(() => GCS.checkpointNum > first);
        int latest = GCS.checkpointNum;
        Controller.Restart(fromBeginning: false);
        // The pattern is false for null, so the condition can also be tested while the scene has
        // no controller.
        RunUntil(static () => Controller is { currentState: States.Start } && !scnGame.instance.isLoading);
        Assert.Equal((latest, used), (GCS.checkpointNum, scrController.checkpointsUsed));
    }

    [Fact]
    public void Practice_counts_its_own_judgements_and_restores_those_before_the_checkpoint()
    {
        Load(Orrery, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID == 16);
        Practise(true);
        // Practise has left autoplay on, so this run plays itself.
        Start();
        PlayToEnd();
        // Only the tiles from the start of the practice range count, not the 14 hits made before
        // it.
        Assert.Equal(Controller.currentSeqID - GCS.checkpointNum, Hits(HitMargin.Perfect));
        Practise(false);
        Start();
        // The hits of the practice run are gone and those up to the checkpoint are back.
        Assert.Equal((14, 14), (GCS.checkpointNum, Hits(HitMargin.Perfect)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Returning_from_practice_uses_the_checkpoint_once_unless_the_level_was_already_won(bool hasFailed)
    {
        Load(Orrery, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID == 16);
        QelC.auto = false;
        // In one case the run has failed before practice begins, in the other it is interrupted.
        // Both must count one use of the checkpoint, not two or none.
        if (hasFailed) RunUntil(static () => Controller.currentState == States.Fail2);
        Practise(true);
        Start();
        PlayToEnd();
        // The accuracy is that of the practice run alone, so a fail before it has no influence.
        Assert.Equal(1, Controller.mistakesManager.percentXAcc);
        Practise(false);
        Assert.Equal((14, 1, 1), (GCS.checkpointNum, scrController.checkpointsUsed, scnGame.instance.checkpointsUsed));
        // After a win, practice returns to the beginning of the level instead.
        QelC.auto = true;
        // Autoplay had to be switched on again because Practise(false) turns it off.
        Start();
        PlayToEnd();
        Practise(true);
        Practise(false);
        Assert.Equal((0, 0), (GCS.checkpointNum, scrController.checkpointsUsed));
    }

    [Fact]
    public void When_a_run_starts_in_the_middle_the_song_fades_in_before_the_start_tile()
    {
        LoadNew(string.Join(", ", new int[40]), fromTile: 30);
        Start();
        // The volume rises evenly over two seconds, as 1 - secondsBefore / 2: 1.9 seconds before
        // the tile it is 0.05, halfway it is 0.5.
        foreach ((double secondsBefore, float volume) in new[] { (1.9, 0.05f), (1, 0.5f), (0.1, 0.95f) })
        {
            RunUntil(() => SongTime >= Tiles[30].entryTime - secondsBefore);
            Assert.Equal(volume, scrConductor.instance!.song.Volume / Controller.startVolume, 0.02f);
        }
    }

    [Theory]
    [InlineData(Orrery)]
    [InlineData("1-X")]
    public void Getting_further_in_practice_is_not_a_new_best(string level)
    {
        Load(level, isAuto: true);
        Start();
        FailBehind(5);
        Assert.Equal(EndLevelType.NewBest, Controller.endLevelInfo.endLevelType);
        Practise(true);
        Start();
        // Tile 8 is further than the 5 reached before, so outside practice this would be a new
        // best.
        FailBehind(8);
        Assert.Equal(EndLevelType.None, Controller.endLevelInfo.endLevelType);

        // Needs autoplay to be on, which Load provides for the first call and Practise for the
        // second.
        void FailBehind(int tile)
        {
            RunUntil(() => Controller.currentSeqID == tile);
            QelC.auto = false;
            RunUntil(static () => Controller.currentState == States.Fail2);
        }
    }

    [Fact]
    public void Planet_order_and_filled_holds_are_the_same_after_a_start_in_the_middle()
    {
        (string Next, float Filled, Color Filling) SeenFrom(int tile)
        {
            LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0", """
                {"floor": 2, "eventType": "MultiPlanet", "planets": 3}, {"floor": 4, "eventType": "Hold", "duration": 1}
                """, tile);
            QelC.auto = true;
            Start();
            RunUntil(static () => Controller.currentSeqID == 9);
            // The planet is compared by name, since each load creates new objects.
            return (Controller.chosenPlanet.next.Name, Tiles[4].holdCompletionEased, Tiles[4].holdRenderer!.touchColor);
        }
        // A start on tile 6 skips the hold on tile 4, which must still look as if it had been
        // played.
        Assert.Equal(SeenFrom(0), SeenFrom(6));
    }

    /// <summary>
    /// With three planets, a straight tile takes only two thirds of a beat, and so does each number of the countdown.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void When_a_run_starts_in_the_middle_the_countdown_shows_go_exactly_on_the_start_tile(int planets)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0", $$"""{"floor": 2, "eventType": "MultiPlanet", "planets": {{planets}}}""", fromTile: 7);
        Start();
        string go = QelString.Get("status.go");
        // At 500 frames per second a frame lasts 2 milliseconds, which is fine enough for the
        // tolerance of 5 below.
        RunUntil(() => scrUIController.instance!.txtCountdown.Content == go, fps: 500);
        Assert.Equal(Tiles[7].entryTime, SongTime, 0.005);
    }

    /// <summary>
    /// Rounded to single precision, the entry time of one tile is slightly too late, that of the other slightly too early.
    /// </summary>
    [Theory]
    [InlineData(7)]
    [InlineData(9)]
    public void Camera_moves_on_the_start_tile_apply_before_play_but_flashes_and_particles_wait(int tile)
    {
        LoadNew(string.Join(", ", new int[20]), $$"""
            {"floor": 1, "eventType": "SetSpeed", "beatsPerMinute": 150},
            {"floor": {{tile}}, "eventType": "MoveCamera", "duration": 0, "rotation": 90},
            {"floor": {{tile}}, "eventType": "Flash", "duration": 4, "plane": "Foreground"},
            {"floor": {{tile}}, "eventType": "EmitParticle", "tag": "sparks", "count": 9}
            """, fromTile: tile, decorations: """{"eventType": "AddParticle", "tag": "sparks", "autoPlay": false, "parallax": [0, 0]}""");
        // Checked before Start, while the level is still waiting for the press.
        Assert.Equal(90, scrVfxPlus.instance.camAngle, 1e-3);
        Assert.Equal((0, 0), (Cover(), Sparks()));
        Start();
        RunUntil(() => SongTime > Tiles[tile].entryTime + 0.1);
        Assert.InRange(Cover(), 0.5f, 1);
        // The decoration doesn't play by itself, so these particles come from the event alone.
        Assert.Equal(9, Sparks());

        static float Cover() => scrCamera.instance.flashPlusRendererFg.Material.GetColor(scrFloor.ShaderProperty_Color).A;
        static int Sparks() => World.Find<scrParticleDecoration>()!.particleSystem.Count;
    }

    /// <summary>
    /// The practice range then begins on the tile before the field, from where the planets enter it, and gets longer by this
    /// tile.
    /// </summary>
    [Fact]
    public void A_practice_range_that_begins_on_a_field_keeps_its_end()
    {
        LoadNew(string.Join(", ", new int[40]), """{"floor": 3, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "outTime": 4}""");
        QelC.auto = true;
        Start();
        RunUntil(static () => Controller.currentSeqID == 4);
        // Must be computed before practice starts, from the tiles of the current run.
        int end = Controller.GetFloorByTime((float)Tiles[4].entryTime + 10);
        Practise(true);
        // If the end is tile 20, a range from tile 3 has length 17. Beginning on tile 2, it needs
        // 18 to end on the same tile.
        Assert.Equal((2, end), (GCS.checkpointNum, GCS.checkpointNum + GCS.practiceLength));
    }

    [Fact]
    public void Practice_plays_a_short_range_at_90_percent_speed_until_it_is_switched_off()
    {
        Load(Effects, isAuto: true);
        Start();
        RunUntil(() => SongTime > 8);
        // The range begins at the tile that was due 2.5 seconds before the current one. This is
        // worked out first, because the reload changes the current tile.
        int start = Controller.GetFloorByTime((float)Tiles[Controller.currentSeqID].entryTime - 2.5f);
        Controller.SetPracticeMode(true);
        RunUntil(() => Controller.currentState == States.Start && !scnGame.instance.isLoading);
        Assert.Equal(start, GCS.checkpointNum);
        Assert.Equal(0.9f, scrConductor.instance!.song.Pitch, 4);

        Frames(60);
        QelC.auto = true;
        Start();
        PlayToEnd();
        // A range that reaches beyond the level ends on its last tile.
        Assert.Equal(Math.Min(start + GCS.practiceLength, Tiles.Count - 1), Controller.currentSeqID);

        Controller.SetPracticeMode(false);
        Assert.Equal(0, GCS.checkpointNum);
        Assert.Equal(1, GCS.nextSpeedRun);
    }

    /// <summary>The field lasts longer than a practice range, which must not end on the tile where the field begins.</summary>
    [Fact]
    public void A_field_in_which_the_player_has_failed_can_be_practised()
    {
        Load("T5-X", fromTile: 404);
        Start();
        // The only press leads onto tile 405. After that the player does nothing and fails on the
        // field.
        Play(new KeyScript([(Tiles[405].entryTime, Tiles[405].entryTime)]), isOver: static () => Controller.currentState == States.Fail2);
        // Confirms that the fail happened on the field and not before it.
        Assert.True(Controller.currFloor!.freeroamGenerated);
        Practise(true);
        Assert.InRange(GCS.checkpointNum, 390, 404);
        // The range has to reach tile 406, the one after the field, however long the field lasts.
        Assert.Equal(406, GCS.checkpointNum + GCS.practiceLength);
    }

    /// <summary>Switches practice mode, and autoplay with it, and runs until the level can be started.</summary>
    private void Practise(bool isOn)
    {
        Controller.SetPracticeMode(isOn);
        RunUntil(static () => Controller.currentState == States.Start && !scnGame.instance.isLoading);
        Frames(60);
        // Set after the wait, so callers that leave practice and want autoplay must switch it on
        // themselves.
        QelC.auto = isOn;
    }
}
