/*
 * Runs the benchmarks named on the command line, or the whole list without arguments, and resets
 * the game loop before each. They share one Meter, whose verdict becomes the exit code: 1 if a
 * limit was exceeded, otherwise 0.
 */
using Tessaroon;
using Tessaroon.Benchmarks;
using Tessaroon.Engine;

// dotnet run -c Release --project benchmarks [NAME...]
IBenchmark[] benchmarks =
[
    new MovingSprites(), new ManyTiles(), new StillRenderers(), new SleepingObjects(), new SteadyFrames(),
    new LevelFileBenchmark(), new MixingBenchmark(), new LongPaths(),
    new LevelEdits(), new LargePastes(), new LongLevel(), new Retries(), new Panels(), new Inspectors(), new LevelBrowser(),
];
AppFolders.UseTemporary();

var meter = new Meter();
foreach (IBenchmark benchmark in benchmarks)
{
    if (args.Length > 0 && !args.Contains(benchmark.Name)) continue;
    GameLoop.Reset();
    benchmark.Run(meter);
}
return meter.IsOverLimit ? 1 : 0;
