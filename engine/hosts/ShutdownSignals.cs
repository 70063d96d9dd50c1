using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>
/// Ends the game properly on logout, shutdown and Ctrl-C, but without asking the player anything: the system would not wait for
/// an answer.
/// </summary>
internal sealed class ShutdownSignals : IDisposable
{
    /// <summary>Some systems kill a program about five seconds after asking it to end.</summary>
    private const int MaxWaitMs = 4000;

    private readonly ManualResetEventSlim hasEnded = new();
    private readonly PosixSignalRegistration[] signals;
    private volatile bool hasSignal;

    public ShutdownSignals() =>
        signals = Array.ConvertAll([PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGQUIT],
            signal => PosixSignalRegistration.Create(signal, OnSignal));

    /// <summary>Ends the game if a signal has arrived. Called between frames, when that is safe.</summary>
    public void EndIfSignalled()
    {
        if (!hasSignal) return;
        Application.End();
        hasEnded.Set();
    }

    public void Dispose()
    {
        hasEnded.Set();
        foreach (PosixSignalRegistration signal in signals) signal.Dispose();
    }

    /// <summary>Called on a thread of its own. Some systems end the program as soon as this returns.</summary>
    private void OnSignal(PosixSignalContext signal)
    {
        hasSignal = true;
        // If the game hangs and doesn't end in time, let the signal end it.
        signal.Cancel = hasEnded.Wait(MaxWaitMs);
    }
}
