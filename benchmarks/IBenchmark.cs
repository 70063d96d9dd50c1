namespace Tessaroon.Benchmarks;

/// <summary>
/// Measures one part of the game with generated content. To add another benchmark, add it to the list in Program.cs.
/// </summary>
internal interface IBenchmark
{
    string Name { get; }

    void Run(Meter meter);
}
