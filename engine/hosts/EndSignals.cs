using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>
/// Logout, shutdown and Ctrl-C end the game like its own quit button, but nobody is asked: the system would not wait for
/// an answer.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    /// <summary>Systems kill a program about five seconds after asking it to end.</summary>
    private const int PatienceMs = 4000;

    private readonly ManualResetEventSlim hasEnded = new();
    private readonly PosixSignalRegistration[] signals;
    private volatile bool isAsked;

    public EndSignals() =>
        signals = Array.ConvertAll([PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGQUIT],
            signal => PosixSignalRegistration.Create(signal, Take));

    /// <summary>Called between frames, where the game can be ended.</summary>
    public void Obey()
    {
        if (!isAsked) return;
        Application.End();
        hasEnded.Set();
    }

    public void Dispose()
    {
        hasEnded.Set();
        foreach (PosixSignalRegistration signal in signals) signal.Dispose();
    }

    /// <summary>On a thread of its own. Some systems end the program as soon as this returns.</summary>
    private void Take(PosixSignalContext signal)
    {
        isAsked = true;
        // A game that hangs is ended by the signal after all.
        signal.Cancel = hasEnded.Wait(PatienceMs);
    }
}
