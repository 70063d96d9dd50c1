namespace Tessaroon;

public sealed partial class scrConductor
{
    public const HitSound DefaultMidspinHitSound = HitSound.ReverbClack;

    /// <summary>A hit sound that waits for its clock time.</summary>
    public readonly record struct HitSoundsData(HitSound hitSound, double time, float volume);

    /// <summary>A sound of a hold; an end time of -1 lets it play out.</summary>
    public readonly record struct HoldSoundsData(string name, double time, double endTime, float volume);

    /// <summary>A countdown tick within the level: how many follow it, and the speed of its tile.</summary>
    public readonly record struct ExtraTickData(double time, int count, float speed);

    public bool playCountdownHihats = true;
    public bool playEndingCymbal = true;
    /// <summary>Hit sounds also where there is no game scene.</summary>
    public bool forceHitSounds;
    public HitSound hitSound = HitSound.Kick;
    public AudioGroup? hitSoundGroup;
    public float hitSoundVolume = 1;
    public HoldStartSound holdStartSound;
    public HoldEndSound holdEndSound;
    public HoldLoopSound holdLoopSound;
    public HoldMidSound holdMidSound = HoldMidSound.None;
    public HoldMidSoundType holdMidSoundType;
    public float holdMidSoundDelay = 0.5f;
    public HoldMidSoundTimingRelativeTo holdMidSoundTiming = HoldMidSoundTimingRelativeTo.End;
    public float holdSoundVolume = 1;
    public List<HoldSoundsData> holdSoundsData = [];
    public int nextHoldSoundToSchedule;
    public List<ExtraTickData> extraTicksCountdown = [];
    public int nextExtraTickToSchedule;
    public bool useMidspinHitSound;
    public HitSound midspinHitSound = DefaultMidspinHitSound;
    public bool hasSetMidspinHitsound;
    public bool playedHitSounds;
    public List<HitSoundsData> hitSoundsData = [];
    public int nextHitSoundToSchedule;
    /// <summary>Clock times of the ticks before the first tile.</summary>
    public double[] countdownTimes = new double[4];

    /// <summary>Works out the clock time of every sound of the run anew.</summary>
    public void PlayHitTimes() { } // declared only
    /// <summary>Loops a sound between two clock times.</summary>
    public void PlayWithEndTime(string snd, double time, double endTime, float volume, int priority) { } // declared only
}
