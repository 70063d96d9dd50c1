/*
 * Checks that a level's path can be altered before its times are calculated, and that alterations
 * during play vanish with the attempt. Both kinds of test replace the level's entry in the shared
 * StoryLevels table, which Dispose puts back. For the restoring test, Meddler disturbs the scene
 * during each run, and snapshots from SceneLook are compared with those of untouched loads.
 * PlayAndFail, BeginAgain and a full restart drive the attempts.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The path of a story level: prepared before its times are calculated, and restored for each attempt.</summary>
public class StoryRoadTests() : PlayTest(hasPictures: true)
{
    private const string Level = "T1-X";
    /// <summary>
    /// Meddler acts from tile 30 and autoplay lasts beyond tile 40, so the change always happens
    /// after the checkpoint and before the fail.
    /// </summary>
    private const int Checkpoint = 20, ChangedTile = 50;

    private readonly StagedLevel shipped = StoryLevels.levels[Level];

    /// <summary>
    /// xUnit also calls this after a failed test, so the replaced entry can't leak into other
    /// tests.
    /// </summary>
    public override void Dispose()
    {
        StoryLevels.levels[Level] = shipped;
        base.Dispose();
    }

    [Fact]
    public void Changes_that_a_script_makes_end_with_the_attempt()
    {
        StoryLevels.levels[Level] = new StagedLevel(static () => new SceneObject("Meddler").Add(new Meddler()).Object);
        // The reference looks are taken before anything is played. The level is then loaded at the
        // start once more, because the second look left it at the checkpoint.
        Dictionary<string, string> fresh = LoadedAt(0), inside = LoadedAt(Checkpoint);
        LoadedAt(0);
        AudioClip song = scrConductor.instance!.song.Clip!;
        // Several attempts in a row also reveal leftovers that only build up over time.
        for (int attempt = 0; attempt < 3; attempt++)
        {
            PlayAndFail();
            GCS.checkpointNum = 0;
            BeginAgain();
            SceneLook.AssertSame(fresh, SceneLook.Take());
            Assert.Same(song, scrConductor.instance!.song.Clip);
        }
        PlayAndFail();
        GCS.checkpointNum = Checkpoint;
        BeginAgain();
        SceneLook.AssertSame(inside, SceneLook.Take());

        PlayAndFail();
        Controller.Restart(fromBeginning: true);
        scnGame before = scnGame.instance;
        // The restart replaces the scene object, so waiting for a different instance avoids
        // comparing the old scene.
        RunUntil(() => scnGame.instance != before && !scnGame.instance.isLoading);
        Wait();
        SceneLook.AssertSame(fresh, SceneLook.Take());
    }

    [Fact]
    public void Changes_in_Prepare_affect_positions_times_and_song()
    {
        Load(Level);
        (double time, Vector3 place) = (Tiles[^1].entryTime, Tiles[5].startPos);
        StoryLevels.levels[Level] = shipped with
        {
            PrepareData = static level =>
            {
                // Turning the other way at this angle mirrors what follows, so the y coordinate of
                // tile 5 changes its sign.
                level.angleData[4] = -level.angleData[4];
                level.levelEvents.Add(new LevelEvent(10, LevelEventType.Pause) { ["duration"] = 17f });
                level.songFilename = "";
            },
        };
        Load(Level);
        // The pause delays the last tile by its 17 beats in seconds, which would be 8.5 s at 120
        // beats a minute.
        Assert.Equal(17 * 60 / scrConductor.instance!.bpm, Tiles[^1].entryTime - time, 1e-3);
        Assert.Equal(0, Vector3.Distance(place * new Vector3(1, -1, 1), Tiles[5].startPos), 1e-3);
        Assert.Null(scrConductor.instance!.song.Clip);
    }

    /// <summary>
    /// A tile exactly on the given beat is too late: 98 leads to the one on 97.5, and 98.1 to the
    /// one on 98.
    /// </summary>
    [Theory]
    [InlineData(98, 97.5)]
    [InlineData(98.1, 98)]
    public void A_level_can_be_started_on_the_last_tile_before_a_beat(double beat, double beatOfTile)
    {
        Load(Level, fromBeat: beat);
        Assert.Equal(scnGame.instance.TimeOfBeat(beatOfTile), Tiles[Controller.currentSeqID].entryTime, 1e-3);
        // Song beats lag four behind the level's beats, so a start on 97.5 reads 93.5.
        Assert.Equal(beatOfTile - 4, PemmelBGScript.instance!.songBeat, 0.01);
    }

    private Dictionary<string, string> LoadedAt(int tile)
    {
        Load(Level, tile);
        Wait();
        return SceneLook.Take();
    }

    /// <summary>
    /// Once autoplay is off no presses come, so PlayToEnd ends in a fail.
    /// </summary>
    private void PlayAndFail()
    {
        QelC.auto = true;
        Start();
        RunUntil(static () => Controller.currentSeqID > ChangedTile - 10);
        QelC.auto = false;
        PlayToEnd();
        // Proves that Meddler has acted. Otherwise the comparison of looks would pass without
        // testing anything.
        Assert.True(Tiles[ChangedTile].isSafe);
    }

    private void Wait()
    {
        Frames(60);
    }

    /// <summary>Does what story scripts do: changes tiles, planets, camera and texts, and moves something in real time.</summary>
    private sealed class Meddler : QuorBase
    {
        public override void Update()
        {
            // The tile's isSafe flag doubles as the mark that the changes are made, so they happen
            // once per attempt and again after the flag has been restored.
            if (controller.currentSeqID < ChangedTile - 20 || lm.listFloors[ChangedTile].isSafe) return;
            scrFloor tile = lm.listFloors[ChangedTile];
            tile.isSafe = true;
            tile.exitangle += 1;
            tile.Transform.Position += Vector3.One;
            tile.nextfloor!.Object.SetActive(false);
            controller.planetRed.planetRenderer.tailParticles.Transform.LocalPosition = Vector3.One;
            uiController.txtResults.RectTransform.AnchoredPosition = Vector2.One;
            scrCamera view = controller.camy;
            // The setter looks up the current camera on each call, so a tween that outlived its
            // attempt would visibly zoom the next one.
            Tweens.To(() => view.zoomSize, value => scrCamera.instance.zoomSize = value, 3, 20).OnRealTime();
        }
    }
}
