namespace Tessaroon;

/// <summary>A click track for checking timing by ear. In debug mode, it replaces the hit sounds while they are off.</summary>
public sealed class scrMetronome : QuorBase
{
    private const float DecayPerSample = 0.993f;
    private const float RadiansPerSample = 0.3f;

    public double bpm = 140;
    public float gain = 0.5f;
    /// <summary>Beats per bar.</summary>
    public int signatureHi = 4;
    /// <summary>The note value of a beat.</summary>
    public int signatureLo = 4;

    /// <summary>Clock time of the first beat. If it isn't set, the metronome starts immediately.</summary>
    public double startTime;

    private double nextTick;
    private float amp, phase;
    private int accent;
    private volatile int tickCount;
    private int loggedTickCount;

    public override void Start()
    {
        accent = signatureHi;
        nextTick = Math.Max(startTime, conductor.dspTime) * Audio.SampleRate;
        Audio.Add(AddClicks);
    }

    /// <summary>Logs the ticks here, because the audio thread must not wait for the log.</summary>
    public override void Update()
    {
        for (; loggedTickCount < tickCount; loggedTickCount++) Log.Message($"Tick: {loggedTickCount % signatureHi + 1}/{signatureHi}");
    }

    public override void OnDestroy() => Audio.Remove(AddClicks);

    /// <summary>Adds a sine wave whose pitch and volume fall together. The first beat of a bar starts twice as high.</summary>
    private void AddClicks(Span<float> stereo, long clockFrame)
    {
        for (int i = 0; i < stereo.Length; i += 2)
        {
            float sample = gain * amp * MathF.Sin(phase);
            stereo[i] += sample;
            stereo[i + 1] += sample;
            while (nextTick <= clockFrame + i / 2) Tick();
            phase += RadiansPerSample * amp;
            amp *= DecayPerSample;
        }
    }

    private void Tick()
    {
        nextTick += Audio.SampleRate * 60.0 / bpm * 4 / signatureLo;
        accent = accent >= signatureHi ? 1 : accent + 1;
        amp = accent == 1 ? 2 : 1;
        tickCount++;
    }
}
