/*
 * Fills the world with 10,000 disabled scripts, then limits the median time of a frame and of a
 * search by name. Sleeper throws from both of its update methods, so calling a disabled script
 * raises an exception instead of only costing time.
 */
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>Long levels have thousands of scripts that pause off screen. They must not slow down a frame.</summary>
internal sealed class SleepingObjects : IBenchmark
{
    public string Name => "sleeping";

    public void Run(Meter meter)
    {
        for (int i = 0; i < 10_000; i++) new SceneObject("sleeper").Add<Sleeper>().Enabled = false;
        meter.Check("a frame with 10,000 disabled scripts",
            Meter.MedianMs(2000, static () => GameLoop.RunFrame(0.016)), "ms", 0.2);
        // Created after the sleepers, so a search that went through the objects in order of
        // creation would pass all 10,000 first.
        new SceneObject("sought");
        meter.Check("finding an object by its name among 10,000",
            Meter.MedianMs(2000, static () => World.FindObject("sought")), "ms", 0.001);
    }

    private sealed class Sleeper : Component
    {
        public override void Update() => throw new InvalidOperationException("It should sleep");
        public override void LateUpdate() => throw new InvalidOperationException("It should sleep");
    }
}
