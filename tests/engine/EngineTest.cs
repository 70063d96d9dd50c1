using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>
/// Gives each test an empty world. Cleans up after a test, not before it, because the fields of the next test may already create
/// objects.
/// </summary>
public abstract class EngineTest : IDisposable
{
    public virtual void Dispose()
    {
        GameLoop.Reset();
        // The test may have ended the program.
        Application.Begin();
        StaticFields.PutBack();
    }

    protected static void Frames(int count, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++) GameLoop.RunFrame(seconds);
    }

    /// <summary>
    /// Tries several times, because the runtime itself sometimes allocates on this thread, for example when it recompiles a
    /// method. What the work itself allocates, it allocates each time.
    /// </summary>
    protected static void AssertAllocatesNothing(Action work)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 5 && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }
}
