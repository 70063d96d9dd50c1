namespace Tessaroon;

// The sounds of holds: start, loop, end, and what may sound in the middle.
public sealed partial class scrConductor
{
    // Seconds from the first sample of a clip to the moment that should fall on the beat.
    private const double FuseMidLead = 0.107, ChimeMidLead = 0.212, FuseEndLead = 0.099;
    /// <summary>
    /// Middle sounds with a shorter interval are played at most once. Repeated, they would fill the memory without being heard as
    /// a repetition.
    /// </summary>
    private const float ShortestRepeatSeconds = 0.01f;
    /// <summary>Middle sounds this close to the start or end of their hold would coincide with it, and are left out.</summary>
    private const double SameMomentSeconds = 0.001;
    private const double UntilItIsOver = -1;

    public HoldStartSound holdStartSound;
    public HoldEndSound holdEndSound;
    public HoldLoopSound holdLoopSound;
    public HoldMidSound holdMidSound = HoldMidSound.None;
    public HoldMidSoundType holdMidSoundType;
    public float holdMidSoundDelay = 0.5f;
    public HoldMidSoundTimingRelativeTo holdMidSoundTiming = HoldMidSoundTimingRelativeTo.End;
    public float holdSoundVolume = 1;

    private void ListHoldSounds(List<scrFloor> tiles, RunRange run)
    {
        holdSoundsData = [];
        nextHoldSoundToSchedule = 0;
        var sounds = new HoldSounds(holdStartSound, holdLoopSound, holdEndSound, holdMidSound, holdMidSoundType,
            holdMidSoundDelay, holdMidSoundTiming, holdSoundVolume);
        for (int n = 1; n < tiles.Count - 1; n++)
        {
            scrFloor tile = tiles[n];
            if (tile.Get<ffxSetHoldsound>() is { } change) sounds = new HoldSounds(change);
            if (tile.holdLength < 0 || n < run.FirstHold || n >= run.Last) continue;
            double start = dspTimeSongPosZero + tile.entryTimePitchAdj, end = dspTimeSongPosZero + tiles[n + 1].entryTimePitchAdj;
            ListHold(sounds, start, end, tile.midSpin);
        }
    }

    private void ListHold(HoldSounds sounds, double start, double end, bool isMidspin)
    {
        if (!isMidspin)
        {
            if (sounds.Start != HoldStartSound.None)
                AddHoldSound("sndHeldbeatStart" + sounds.Start, start, UntilItIsOver, sounds.Volume);
            if (sounds.Loop != HoldLoopSound.None) AddHoldSound("sndHeldbeatLoop" + sounds.Loop, start, end, sounds.Volume);
        }
        if (sounds.Mid != HoldMidSound.None) ListMiddle(sounds, start, end, isMidspin);
        if (isMidspin || sounds.End == HoldEndSound.None) return;
        double lead = sounds.End == HoldEndSound.Fuse ? FuseEndLead : 0;
        AddHoldSound("sndHeldbeatEnd" + sounds.End, end - lead, UntilItIsOver, sounds.Volume);
    }

    private void ListMiddle(HoldSounds sounds, double start, double end, bool isMidspin)
    {
        double lead = sounds.Mid == HoldMidSound.Fuse ? FuseMidLead : ChimeMidLead;
        start -= lead;
        end -= lead;
        float delay = sounds.MidDelaySeconds / song.Pitch;
        bool fromStart = sounds.MidTiming == HoldMidSoundTimingRelativeTo.Start;
        bool repeats = sounds.MidType == HoldMidSoundType.Repeat && delay > ShortestRepeatSeconds;
        if (!repeats && isMidspin) return;
        int times = repeats ? (int)Math.Min((end - start) / delay, int.MaxValue) + 1 : 1;
        for (int i = 1; i <= times; i++)
        {
            // Sounds that are timed from the end are also added in ascending order, because they are scheduled in the order of
            // the list.
            double time = fromStart ? start + i * (double)delay : end - (times + 1 - i) * (double)delay;
            if (time > start + SameMomentSeconds && time < end - SameMomentSeconds)
                AddHoldSound("sndHeldbeatMid" + sounds.Mid, time, UntilItIsOver, sounds.Volume);
        }
    }

    private void AddHoldSound(string name, double time, double endTime, float volume)
    {
        // Allow for a small delay: autoplay begins on the tile itself, whose time has just passed.
        if (time > dspTime - MostLateSeconds) holdSoundsData.Add(new HoldSoundsData(name, time, endTime, volume));
    }
}
