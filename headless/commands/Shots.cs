using System.Globalization;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>The screenshots that are still to be taken, sorted by time. Each is given as SECONDS=FILE.png.</summary>
internal sealed class Shots
{
    /// <summary>Some effects build up over several frames, so drawing begins a little earlier.</summary>
    private const double DrawLeadSeconds = 0.5;

    private readonly List<(double Seconds, string Path)> pending = [];

    public bool HasPending => pending.Count > 0;
    public double NextSeconds => pending[0].Seconds;

    public void Add(string argument)
    {
        int separator = argument.IndexOf('=');
        if (separator < 1 || separator == argument.Length - 1
            || !double.TryParse(argument.AsSpan(0, separator), NumberStyles.Float, CultureInfo.InvariantCulture, out double seconds))
            throw new UsageException($"\"{argument}\" is not SECONDS=FILE.png");
        int index = pending.FindIndex(shot => shot.Seconds > seconds);
        pending.Insert(index < 0 ? pending.Count : index, (seconds, argument[(separator + 1)..]));
    }

    /// <summary>Takes the screenshots that are due, and stops drawing until shortly before the next one.</summary>
    public void TakeDue(double seconds, HeadlessHost host)
    {
        while (HasPending && NextSeconds <= seconds)
        {
            host.SaveScreenshot(pending[0].Path);
            pending.RemoveAt(0);
        }
        host.Draws = HasPending && NextSeconds - seconds < DrawLeadSeconds;
    }
}
