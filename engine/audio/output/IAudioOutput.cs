namespace Tessaroon.Engine;

/// <summary>Requests sound from the mixer: for a device, or just as time passes.</summary>
internal interface IAudioOutput : IDisposable
{
    /// <summary>The mixer's clock at the moment that the frame shows, moving evenly between the buffers.</summary>
    double SmoothClock { get; }

    /// <summary>Called once per frame, with the time since the last one.</summary>
    /// <param name="timestamp">See <see cref="GameLoop.RunFrame"/>.</param>
    void Advance(double realSeconds, long timestamp);

    /// <summary>Pauses the sound while the program sleeps in the background.</summary>
    void SetSuspended(bool suspended);
}
