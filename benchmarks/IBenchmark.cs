namespace Tessaroon.Benchmarks;

/// <summary>One part of the game measured with generated content. To add another, put it into Program's table.</summary>
internal interface IBenchmark
{
    string Name { get; }

    void Run(Meter meter);
}
