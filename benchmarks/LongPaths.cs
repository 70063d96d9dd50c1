/*
 * Exercises the level maker directly: it sets the angles, builds the tiles and measures the
 * memory, the full build, the rebuild and then whole frames. Build runs the three steps that a
 * path needs, and Remove undoes it between rounds. The tiles stay in the maker's list from one
 * measurement to the next, so MeasureFrames draws those that the last rebuild left.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Measures a very long path: building it, rebuilding it after an edit, and a frame with thousands of its tiles in view.
/// </summary>
internal sealed class LongPaths : IBenchmark
{
    private const int Tiles = 20_000, Visible = 2_000;

    public string Name => "paths";

    public void Run(Meter meter)
    {
        LevelDefinitions.Load();
        GameScenes.Register();
        using var host = new HeadlessHost();
        Scenes.Load(GCNS.sceneGame);
        host.RunFrame();
        scnGame.instance.Enabled = false;
        scrLevelMaker maker = scrLevelMaker.instance;
        maker.floorAngles = RandomPath(Tiles);

        // Collects all garbage before and after the build, so the difference is what the tiles
        // keep alive and not what building them threw away.
        long bytesBefore = GC.GetTotalMemory(forceFullCollection: true);
        Build(maker);
        meter.Check("Memory per tile", (GC.GetTotalMemory(forceFullCollection: true) - bytesBefore) / (double)Tiles, "bytes", 1100);
        // Remove runs unmeasured before each round, so each build starts with an empty list.
        meter.Measure("Build a path of 20,000 tiles with its times", 80, () => Build(maker), () => Remove(maker));
        meter.Measure("Rebuild it after one edit", 25, () =>
        {
            // Turns the middle tile further in each round, so there is always a real change. The
            // existing tiles aren't removed first, unlike in the measurement above.
            maker.floorAngles[Tiles / 2] += 15;
            Build(maker);
        });
        MeasureFrames(meter, host, maker);
    }

    private static void MeasureFrames(Meter meter, HeadlessHost host, scrLevelMaker maker)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Size = 0.1f;
        // Looks at a tiny area far to the left of the path's start.
        camera.Transform.Position = new Vector3(-1000, 0, -10);
        double outOfViewMs = meter.Measure("A frame with 20,000 tiles, all out of view", 1, () => host.RunFrame());
        // Moves the first 2,000 tiles in front of the camera, in 40 rows of 50. Tile 120, for
        // example, goes to (-980, 2).
        for (int i = 0; i < Visible; i++) maker.listFloors[i].Transform.Position = new Vector3(i % 50 - 1000, i / 50, 0);
        camera.Size = 60;
        host.RunFrame();
        // The limit builds on the time measured above, so it allows 1 ms for the visible tiles,
        // whatever an empty frame costs on this machine.
        meter.Measure("The same with 2,000 tiles in view", outOfViewMs + 1, () => host.RunFrame());
        Console.WriteLine($"{FloorMesh.cache.Count} meshes in the cache");
    }

    private static void Build(scrLevelMaker maker)
    {
        maker.MakeLevel();
        maker.CalculateFloorEntryTimes();
        FloorMesh.UpdateAllRequired();
    }

    private static void Remove(scrLevelMaker maker)
    {
        // Goes backwards, so the index stays valid even if destroying a tile takes it out of the
        // list.
        for (int i = maker.listFloors.Count - 1; i >= 0; i--) maker.listFloors[i].Object.Destroy(atOnce: true);
        maker.listFloors.Clear();
    }

    private static float[] RandomPath(int count)
    {
        // The fixed seed gives the same path in every run, which keeps the results comparable.
        var random = new Random(1);
        return Enumerable.Range(0, count).Select(_ => random.Next(24) * 15f).ToArray();
    }
}
