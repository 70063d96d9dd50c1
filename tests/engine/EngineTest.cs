using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>
/// Leaves an empty world to the next test, whose fields may already make objects, and runs frames of the test's choice.
/// </summary>
public abstract class EngineTest : IDisposable
{
    public virtual void Dispose() => GameLoop.Reset();

    protected static void Frames(int count, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++) GameLoop.RunFrame(seconds);
    }
}
