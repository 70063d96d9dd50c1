/*
 * Times one long engine frame while 64 looping sources play the same generated clip, then checks
 * that short frames allocate nothing. Run does this three times through Measure: at equal pitch,
 * at 64 pitches, and with two channels. Each pass resets the game loop before and after, so its
 * sources don't carry over into the next.
 */
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>Measures the mixer as in a dense level: one second of 64 sounds. The limit of 30 ms is 3 % of a core.</summary>
internal sealed class MixingBenchmark : IBenchmark
{
    private const int Sounds = 64;
    private const double LimitMs = 30;

    public string Name => "mixing";

    public void Run(Meter meter)
    {
        Measure(meter, "Mix 1 s of 64 hit sounds", channels: 1, static _ => 1);
        // The pitches run from 0.5 for the first sound to 0.5 + 63 * 0.02 = 1.76 for the last.
        Measure(meter, "The same at 64 pitches", channels: 1, static index => 0.5f + index * 0.02f);
        Measure(meter, "The same in stereo", channels: 2, static index => 0.5f + index * 0.02f);
    }

    private static void Measure(Meter meter, string name, int channels, Func<int, float> pitch)
    {
        GameLoop.Reset();
        AudioFilter listener = static (_, _) => { };
        Audio.Add(listener);
        var noise = new float[Audio.SampleRate * channels];
        for (int i = 0; i < noise.Length; i++) noise[i] = MathF.Sin(i * i * 1e-4f) * 0.01f;
        var clip = new AudioClip("noise", noise, channels, Audio.SampleRate);
        for (int i = 0; i < Sounds; i++)
        {
            AudioSource source = new SceneObject("sound").Add<AudioSource>();
            source.Clip = clip;
            source.Pitch = pitch(i);
            // The clip lasts one second at pitch 1. Without looping, a source at pitch 1.76 would
            // end after about 0.57 s and leave less to mix.
            source.IsLooping = true;
            source.Play();
        }
        meter.Measure(name, LimitMs, static () => GameLoop.RunFrame(1));
        meter.Check("  allocated per buffer", Meter.AllocatedBytesPerRun(100, static () => GameLoop.RunFrame(0.01)), "bytes", 0);
        Audio.Remove(listener);
        GameLoop.Reset();
    }
}
