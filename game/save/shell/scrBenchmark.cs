namespace Tessaroon;

/// <summary>Finds the largest resolution at which the game still runs fluently.</summary>
public sealed class scrBenchmark : QuorBase
{
    public override void Update() { } // declared only
}
