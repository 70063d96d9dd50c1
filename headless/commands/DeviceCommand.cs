/*
 * Loads the audio device with many looping tones while running frames in real time, then prints
 * the dropouts and the clock's steadiness as JSON. Run opens the device, starts the tones and
 * hands over to Play, which compares the audio clock with a stopwatch until the time is up. The
 * exit status is 0 whatever was measured, so the reader must judge the numbers.
 */
using System.Diagnostics;
using System.Text.Json;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Plays many sounds on the machine's audio device, and reports dropouts.</summary>
internal sealed class DeviceCommand : ICommand
{
    private const int SoundCount = 64;

    public string Name => "device";
    public string Usage => "[SECONDS [BUFFERFRAMES]]";

    public int Run(string[] arguments)
    {
        double seconds = arguments.Length > 0 ? Arguments.ParseNumber(arguments[0], "SECONDS") : 10;
        // Set before the device is opened, so that opening it can use the requested size.
        if (arguments.Length > 1) Audio.BufferFrames = (int)Arguments.ParseNumber(arguments[1], "BUFFERFRAMES");
        using var host = new HeadlessHost();
        Audio.OpenDevice();
        for (int i = 0; i < SoundCount; i++) StartSound(i);
        double maxDeviation = Play(host, seconds);
        Console.WriteLine(JsonSerializer.Serialize(new
        {
            device = Audio.DeviceName,
            kind = Audio.DeviceKind.ToString(),
            bufferFrames = Audio.BufferFrames,
            seconds,
            gaps = Audio.DropoutCount,
            clockStraysMs = maxDeviation * 1000,
        }));
        Audio.CloseDevice();
        return 0;
    }

    /// <summary>Returns the largest deviation of the audio clock from real time, in seconds. Slow drift doesn't count.</summary>
    private static double Play(HeadlessHost host, double seconds)
    {
        long start = Stopwatch.GetTimestamp();
        double now = 0, lead = 0, maxDeviation = 0;
        while (now < seconds)
        {
            Thread.Sleep(4);
            double previous = now;
            now = Stopwatch.GetElapsedTime(start).TotalSeconds;
            host.FrameSeconds = now - previous;
            host.RunFrame();
            // A smoothed lead absorbs slow drift, while a sudden jump stands out. In the first
            // second it simply follows the clock, so the deviation stays 0. Later, a 4 ms frame
            // closes 0.4% of the difference: a jump of 10 ms counts as 9.96 ms. The limit of 1
            // prevents overshooting after a frame longer than a second.
            double newLead = Audio.SmoothClock - now;
            // The device's clock may run slightly faster or slower than real time, which is no fault.
            lead = now < 1 ? newLead : lead + (newLead - lead) * Math.Min(1, now - previous);
            maxDeviation = Math.Max(maxDeviation, Math.Abs(newLead - lead));
        }
        return maxDeviation;
    }

    private static void StartSound(int index)
    {
        AudioSource source = new SceneObject("sound").Add<AudioSource>();
        var tone = new float[Audio.SampleRate];
        // One second holds 220 whole periods, so the loop has no jump at its seam. At this
        // amplitude, even 64 aligned peaks add up to only 0.64.
        for (int i = 0; i < tone.Length; i++) tone[i] = 0.01f * MathF.Sin(2 * MathF.PI * 220 * i / Audio.SampleRate);
        source.Clip = new AudioClip("tone", tone, 1, Audio.SampleRate);
        source.Pitch = 1 + index * 0.02f;
        source.IsLooping = true;
        source.Play();
    }
}
