namespace Tessaroon;

// Countdown ticks at the start, and at the end of pauses and free-roam fields.
public sealed partial class scrConductor
{
    private const string EndingCymbalSound = "sndCymbalCrash";

    /// <summary>Clock time of a countdown tick. The first tick has the index 0.</summary>
    public double GetCountdownTime(int i)
    {
        double start = dspTimeSongPosZero;
        if (GCS.checkpointNum == 0) return start + crotchetAtStart * i / song.Pitch / countdownSpeedMultiplier;
        List<scrFloor> tiles = lm.listFloors;
        scrFloor checkpoint = tiles[GCS.checkpointNum];
        scrFloor next = tiles[Math.Min(GCS.checkpointNum + 1, tiles.Count - 1)];
        // With more planets, a straight tile takes less than a beat.
        double tickSeconds = crotchetAtStart / (checkpoint.speed * checkpoint.numPlanets * 0.5);
        return start + next.entryTimePitchAdj - tickSeconds * (countdownTicks - i) / song.Pitch / countdownSpeedMultiplier;
    }

    /// <summary>Lists the ticks of pauses and free-roam fields. The last one is a beat before the next tile.</summary>
    private void CollectExtraTicks(List<scrFloor> tiles, RunRange run)
    {
        extraTicksCountdown = [];
        nextExtraTickToSchedule = 0;
        for (int n = Math.Max(1, run.FirstHitTile); n < Math.Min(run.LastTile, tiles.Count - 1); n++)
        {
            scrFloor tile = tiles[n];
            double tickSeconds = crotchetAtStart / tile.speed / song.Pitch / countdownSpeedMultiplier;
            for (int i = 0; i < tile.countdownTicks; i++)
            {
                double time = dspTimeSongPosZero + tiles[n + 1].entryTimePitchAdj - tickSeconds * (tile.countdownTicks - i);
                if (time > dspTime) extraTicksCountdown.Add(new ExtraTickData(time, tile.countdownTicks - 1 - i, tile.speed));
            }
        }
    }

    private void PlayCountdown(scrFloor last)
    {
        if (!fastTakeoff)
        {
            countdownTimes = new double[countdownTicks];
            for (int i = 0; i < countdownTicks; i++)
            {
                double time = GetCountdownTime(i);
                if (time <= dspTime) continue;
                countdownTimes[i] = time;
                AudioManager.Play(TickSound, time, hitSoundGroup, hitSoundVolume, TickPriority);
            }
        }
        if (playEndingCymbal)
            AudioManager.Play(EndingCymbalSound, dspTimeSongPosZero + last.entryTimePitchAdj, hitSoundGroup, hitSoundVolume,
                TickPriority);
    }
}
