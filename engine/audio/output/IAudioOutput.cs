namespace Tessaroon.Engine;

/// <summary>What asks the mixer for sound: a device, or nobody but the passing time.</summary>
internal interface IAudioOutput : IDisposable
{
    /// <summary>The mixer's clock at the moment that the frame shows, moving evenly between the buffers.</summary>
    double SmoothClock { get; }

    /// <summary>Once a frame, with the time since the last one.</summary>
    /// <param name="moment">See <see cref="GameLoop.RunFrame"/>.</param>
    void Advance(double realSeconds, long moment);

    /// <summary>While the program sleeps in the background, its sound does too.</summary>
    void Sleep(bool sleeps);
}
