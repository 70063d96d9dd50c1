/*
 * Loads scenes by their registered names and lets them run for some frames. One test collects the
 * errors that are logged in each scene, and the other registers a small scene of its own, whose
 * path is built by FourTiles, and wins it with autoplay.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Tests scenes that are built in code, without a level file.</summary>
public class StageTests : PlayTest
{
    [Fact]
    public void Every_scene_runs_without_an_error()
    {
        List<string> errors = [];
        // Errors are gathered with the name of their scene and checked after the loop, so one
        // failure lists all affected scenes.
        Log.Written += entry => { if (entry.Level >= LogLevel.Error) errors.Add($"{QuorBase.sceneName}: {entry.Text}"); };
        foreach (string scene in Scenes.Names)
        {
            // Set again for each scene, so that a value left by the one before has no influence.
            GCS.sceneToLoad = GCNS.sceneSplash;
            Scenes.Load(scene);
            Frames(30);
        }
        Assert.Empty(errors);
    }

    [Fact]
    public void A_level_that_belongs_to_no_world_can_be_won()
    {
        Scenes.Register("Q7-X", static () =>
        {
            PlayStage.Build();
            new SceneObject("Path").Add<FourTiles>();
        });
        Scenes.Load("Q7-X");
        RunUntil(static () => Controller.Exists() && Controller.currentState == States.Start);
        Frames(60);
        QelC.auto = true;
        Start();
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    private sealed class FourTiles : QuorBase
    {
        public override void OnCreate()
        {
            lm.floorAngles = [0, 0, 90, 0];
            (lm.bpm_forSceneUseOnly, lm.pitch_forSceneUseOnly) = (120, 1);
            lm.CopyProperties();
            // The last tile becomes the portal, the goal that this run has to reach.
            lm.MakeLevel()[^1].isportal = true;
        }
    }
}
