using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>Starts each test with an empty world and lets it run frames of its choice.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest() => GameLoop.Reset();

    public virtual void Dispose() => GameLoop.Reset();

    protected static void Frames(int count, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++) GameLoop.RunFrame(seconds);
    }
}
