using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Measures a new attempt, from the covered screen to the wait for the first press, in levels that get a new scene each time.
/// </summary>
internal sealed class Retries : IBenchmark
{
    private const int Tiles = 1_000;

    public string Name => "retry";

    public void Run(Meter meter)
    {
        string path = Path.Combine(Directory.CreateTempSubdirectory("tessaroon-").FullName, "main.korvex");
        string angles = string.Join(',', Enumerable.Range(0, Tiles - 1).Select(static i => i / 8 % 4 * 30));
        File.WriteAllText(path, $$"""{"angleData":[{{angles}}],"settings":{"version":15,"bpm":150},"actions":[]}""");
        using var host = new HeadlessHost();
        GameScenes.Register();
        QuorStartup.Startup();
        var run = new LevelRun(host);
        run.Load(path, fromTile: 0, auto: false);
        meter.Measure($"restarting a level of {Tiles:N0} tiles", 100, () =>
        {
            scnGame.instance.RestartInNewScene();
            do host.RunFrame();
            while (scnGame.instance.isLoading);
        });
        Directory.Delete(Path.GetDirectoryName(path)!, recursive: true);
    }
}
