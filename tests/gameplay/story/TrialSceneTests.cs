/*
 * Loads trial scenes and checks that they run and that their path scripts react. Open brings a
 * playable scene to its start state, while the bending path is loaded directly and gets a single
 * frame first. Errors logged between construction and Dispose gather in one list, which the scene
 * run expects to be empty.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Scenes in which developers try things out: they run without errors, and what they show works.</summary>
public sealed class TrialSceneTests : PlayTest
{
    private readonly List<string> errors = [];

    public TrialSceneTests() => Log.Written += KeepErrors;

    public override void Dispose()
    {
        // Log.Written is reached through its type, so a handler left on it would keep this object
        // alive and go on collecting in later tests.
        Log.Written -= KeepErrors;
        base.Dispose();
    }

    [Theory]
    [InlineData("Showcase")]
    [InlineData("MeshTestBG")]
    [InlineData("TestRoom")]
    [InlineData("TrailerScene1")]
    [InlineData("TrailerScene2")]
    [InlineData("TrailerScene3")]
    public void Each_scene_runs_without_errors(string scene)
    {
        Open(scene);
        QelC.auto = true;
        Tap();
        RunUntil(static () => Controller.currentSeqID == 18);
        Assert.Empty(errors);
    }

    [Fact]
    public void Landings_light_up_the_other_paths_and_the_climax_changes_the_lava()
    {
        Open("Showcase");
        WendrelManager showcase = WendrelManager.instance!;
        Color before = showcase.lavaFloors[0].Color;
        WendrelManager.LightUpFloor(32);
        Assert.Equal((true, false, before), (showcase.path[32].hasLit, showcase.path[33].hasLit, showcase.lavaFloors[0].Color));
        Assert.Equal(showcase.floorGlow, showcase.pathGenerator.floors[32].material);
        Assert.Equal(Tiles[32].Transform.Position.X, showcase.pathGenerator.floors[32].Transform.Position.X, 1e-3);
        WendrelManager.LightUpFloor(33);
        Assert.Equal(showcase.greenLava, showcase.lavaFloors[0].Color);
        // Nothing is asserted afterwards: the call passes by not throwing.
        WendrelManager.LightUpFloor(99);
    }

    [Fact]
    public void A_bending_path_turns_by_the_smaller_angle()
    {
        Scenes.Load(nameof(PathGenerator2));
        Host.RunFrame();
        PathGenerator2 road = World.Find<PathGenerator2>()!;
        road.Gen([350, 0], 0);
        Assert.Equal(new Vector2(1.985f, -0.174f), End(road), new Nearly());
        // Halfway from 350 to 10 the short way is 0 degrees, so two unit steps end at (2, 0). The
        // long way would pass 180 and end at (0, 0).
        road.Gen([10, 0], 1);
        Frames(30);
        Assert.Equal(new Vector2(2, 0), End(road), new Nearly());
    }

    private static Vector2 End(PathGenerator2 road) => road.floors[1].Transform.Position.xy();

    private void Open(string scene)
    {
        Scenes.Load(scene);
        // Exists is asked first, so that currentState is not read before there is a controller.
        RunUntil(static () => Controller.Exists() && Controller.currentState == States.Start);
        Frames(30);
    }

    private void KeepErrors(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Error) errors.Add(entry.FullText);
    }

    private sealed class Nearly : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < 0.02f;
        /// <summary>
        /// Vectors that count as equal need equal hash codes, and with mere closeness only a
        /// constant ensures that.
        /// </summary>
        public int GetHashCode(Vector2 place) => 0;
    }
}
