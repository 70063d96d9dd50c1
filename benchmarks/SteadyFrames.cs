using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>Checks that frames in which nothing new happens don't allocate memory.</summary>
internal sealed class SteadyFrames : IBenchmark
{
    public string Name => "steady";

    public void Run(Meter meter)
    {
        using var host = new HeadlessHost(canDraw: true);
        GameScenes.Register();
        Scenes.Load(DemoScene.Name);
        meter.Check("allocated in a frame of the demo scene", Meter.AllocatedBytesPerRun(300, () => host.RunFrame()), "bytes", 0);
    }
}
