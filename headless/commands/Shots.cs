using System.Globalization;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>The screenshots that are still to be taken, sorted by time. Each is given as SECONDS=FILE.png.</summary>
internal sealed class Shots
{
    /// <summary>Some effects build up over several frames, so drawing begins a little earlier.</summary>
    private const double LeadSeconds = 0.5;

    private readonly List<(double Seconds, string Path)> waiting = [];

    public bool AreLeft => waiting.Count > 0;
    public double NextSeconds => waiting[0].Seconds;

    public void Add(string argument)
    {
        int sign = argument.IndexOf('=');
        if (sign < 1 || sign == argument.Length - 1
            || !double.TryParse(argument.AsSpan(0, sign), NumberStyles.Float, CultureInfo.InvariantCulture, out double seconds))
            throw new UsageException($"\"{argument}\" is not SECONDS=FILE.png");
        int place = waiting.FindIndex(shot => shot.Seconds > seconds);
        waiting.Insert(place < 0 ? waiting.Count : place, (seconds, argument[(sign + 1)..]));
    }

    /// <summary>Takes the screenshots that are due, and stops drawing until shortly before the next one.</summary>
    public void Take(double seconds, HeadlessHost host)
    {
        while (AreLeft && NextSeconds <= seconds)
        {
            host.SavePicture(waiting[0].Path);
            waiting.RemoveAt(0);
        }
        host.Draws = AreLeft && NextSeconds - seconds < LeadSeconds;
    }
}
