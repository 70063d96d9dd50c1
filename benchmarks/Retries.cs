using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Benchmarks;

/// <summary>From the covered screen to a level that waits for its first press, for levels that get a new scene on every try.</summary>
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
        meter.Measure($"{Tiles:N0} tiles, tried again", 100, () =>
        {
            scnGame.instance.BeginAnew();
            do host.RunFrame();
            while (scnGame.instance.isLoading);
        });
        Directory.Delete(Path.GetDirectoryName(path)!, recursive: true);
    }
}
