using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>
/// Leaves an empty world to the next test, whose fields may already make objects, and runs frames of the test's choice.
/// </summary>
public abstract class EngineTest : IDisposable
{
    public virtual void Dispose()
    {
        GameLoop.Reset();
        // A test may have ended the program.
        Application.Begin();
        StaticFields.PutBack();
    }

    protected static void Frames(int count, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++) GameLoop.RunFrame(seconds);
    }

    /// <summary>
    /// Tries several times, since the runtime itself allocates on the thread now and then, as when it compiles a method
    /// anew. What the work needs, it needs every time.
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
