namespace Tessaroon;

// The sounds of holds: start, loop, end, and what may sound in the middle.
public sealed partial class scrConductor
{
    // Seconds from the first sample of a clip to the moment that should fall on the beat.
    private const double FuseMidLeadInSeconds = 0.107, ChimeMidLeadInSeconds = 0.212, FuseEndLeadInSeconds = 0.099;
    /// <summary>
    /// Middle sounds with a shorter interval are played at most once. Repeated, they would fill the memory without being heard as
    /// a repetition.
    /// </summary>
    private const float MinRepeatIntervalSeconds = 0.01f;
    /// <summary>Middle sounds this close to the start or end of their hold would coincide with it, and are left out.</summary>
    private const double MidSoundMarginSeconds = 0.001;
    private const double NoEndTime = -1;

    public HoldStartSound holdStartSound;
    public HoldEndSound holdEndSound;
    public HoldLoopSound holdLoopSound;
    public HoldMidSound holdMidSound = HoldMidSound.None;
    public HoldMidSoundType holdMidSoundType;
    public float holdMidSoundDelay = 0.5f;
    public HoldMidSoundTimingRelativeTo holdMidSoundTiming = HoldMidSoundTimingRelativeTo.End;
    private float holdSoundVolume = 1;

    private void CollectHoldSounds(List<scrFloor> tiles, RunRange run)
    {
        holdSoundsData = [];
        nextHoldSoundToSchedule = 0;
        var sounds = new HoldSounds(holdStartSound, holdLoopSound, holdEndSound, holdMidSound, holdMidSoundType,
            holdMidSoundDelay, holdMidSoundTiming, holdSoundVolume);
        for (int n = 1; n < tiles.Count - 1; n++)
        {
            scrFloor tile = tiles[n];
            if (tile.Get<ffxSetHoldsound>() is { } change) sounds = new HoldSounds(change);
            if (tile.holdLength < 0 || n < run.FirstHoldTile || n >= run.LastTile) continue;
            double start = dspTimeSongPosZero + tile.entryTimePitchAdj, end = dspTimeSongPosZero + tiles[n + 1].entryTimePitchAdj;
            CollectSoundsOfOneHold(sounds, start, end, tile.midSpin);
        }
    }

    private void CollectSoundsOfOneHold(HoldSounds sounds, double start, double end, bool isMidspin)
    {
        if (!isMidspin)
        {
            if (sounds.Start != HoldStartSound.None)
                AddHoldSound("sndHeldbeatStart" + sounds.Start, start, NoEndTime, sounds.Volume);
            if (sounds.Loop != HoldLoopSound.None) AddHoldSound("sndHeldbeatLoop" + sounds.Loop, start, end, sounds.Volume);
        }
        if (sounds.Mid != HoldMidSound.None) CollectMidSounds(sounds, start, end, isMidspin);
        if (isMidspin || sounds.End == HoldEndSound.None) return;
        double leadInSeconds = sounds.End == HoldEndSound.Fuse ? FuseEndLeadInSeconds : 0;
        AddHoldSound("sndHeldbeatEnd" + sounds.End, end - leadInSeconds, NoEndTime, sounds.Volume);
    }

    private void CollectMidSounds(HoldSounds sounds, double start, double end, bool isMidspin)
    {
        double leadInSeconds = sounds.Mid == HoldMidSound.Fuse ? FuseMidLeadInSeconds : ChimeMidLeadInSeconds;
        start -= leadInSeconds;
        end -= leadInSeconds;
        float delay = sounds.MidDelaySeconds / song.Pitch;
        bool isTimedFromStart = sounds.MidTiming == HoldMidSoundTimingRelativeTo.Start;
        bool repeats = sounds.MidType == HoldMidSoundType.Repeat && delay > MinRepeatIntervalSeconds;
        if (!repeats && isMidspin) return;
        int count = repeats ? (int)Math.Min((end - start) / delay, int.MaxValue) + 1 : 1;
        for (int i = 1; i <= count; i++)
        {
            // Sounds that are timed from the end are also added in ascending order, because they are scheduled in the order of
            // the list.
            double time = isTimedFromStart ? start + i * (double)delay : end - (count + 1 - i) * (double)delay;
            if (time > start + MidSoundMarginSeconds && time < end - MidSoundMarginSeconds)
                AddHoldSound("sndHeldbeatMid" + sounds.Mid, time, NoEndTime, sounds.Volume);
        }
    }

    private void AddHoldSound(string name, double time, double endTime, float volume)
    {
        // Allow for a small delay: autoplay begins on the tile itself, whose time has just passed.
        if (time > dspTime - MaxLatenessSeconds) holdSoundsData.Add(new HoldSoundsData(name, time, endTime, volume));
    }
}
