using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

public class HitSoundTests : SongTest
{
    /// <summary>A thousand tiles at odd times: each click on its sample of the song, at any frame rate.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void Every_hit_sound_falls_on_its_sample(int framesPerSecond)
    {
        double time = 0;
        for (int i = 0; i < 1000; i++)
        {
            AddTile(time);
            time += 0.03 + i % 7 * 0.0041;
        }
        using var recorder = new SoundRecorder();
        PlayUntil(time + 0.5, 1.0 / framesPerSecond);
        int songStart = (int)Math.Round(conductor.dspTimeSongPosZero * Rate);
        Assert.Equal(
            tiles.Skip(1).Select(tile => (int)Math.Round(tile.entryTime * Rate)),
            recorder.Onsets(1).Select(frame => frame - songStart));
    }

    [Fact]
    public void Sounds_follow_the_events_and_midspins_of_the_path()
    {
        for (int i = 0; i < 9; i++) AddTile(i);
        Change(tiles[2], GameSound.Hitsound, HitSound.Hat, 0.5f);
        tiles[3].midSpin = true;
        tiles[5].midSpin = true;
        Change(tiles[5], GameSound.Midspin, HitSound.Stick, 0.25f);
        tiles[7].tapsNeeded = 2;
        tiles[8].numPlanets = 3;
        Schedule();
        Assert.Equal(
            [(HitSound.Kick, 1), (HitSound.Hat, 2), (HitSound.Hat, 4), (HitSound.Stick, 6), (HitSound.Stick, 7),
                (HitSound.Hat, 8), (HitSound.VehiclePositive, 8)],
            conductor.hitSoundsData.Select(sound => (sound.hitSound,
                (int)Math.Round(sound.time - conductor.dspTimeSongPosZero))));
        Assert.Equal([ClickHeight, 0.5f, 0.5f, 0.25f, 0.25f, 0.25f, 0.15f],
            conductor.hitSoundsData.Select(sound => MathF.Round(sound.volume, 4)));
    }

    /// <summary>Whatever tile asks for it, so that a level sounds the same before and after a sound is made anew.</summary>
    [Fact]
    public void A_sound_that_is_heard_late_starts_early()
    {
        for (int i = 0; i < 4; i++) AddTile(i);
        tiles[2].tapsNeeded = 2;
        Change(tiles[2], GameSound.Midspin, HitSound.Stick, 1);
        tiles[3].numPlanets = 3;
        QelConstants.data.hitSoundOffsets[HitSound.Stick] = 0.25;
        QelConstants.data.hitSoundOffsets[HitSound.VehiclePositive] = 0.125;
        Schedule();
        QelConstants.data.hitSoundOffsets.Clear();
        Assert.Equal([(HitSound.Kick, 1), (HitSound.Stick, 1.75), (HitSound.VehiclePositive, 2.875), (HitSound.Kick, 3)],
            conductor.hitSoundsData.Select(sound => (sound.hitSound, Math.Round(sound.time - conductor.dspTimeSongPosZero, 4))));
    }

    /// <summary>From its first sample to half its full loudness: more than a few milliseconds need an entry in the table.</summary>
    [Fact]
    public void Every_hit_sound_is_heard_when_its_tile_is_reached()
    {
        const int windowFrames = 144;
        var late = new List<string>();
        foreach (HitSound sound in Enum.GetValues<HitSound>().Where(static sound => sound != HitSound.None))
        {
            AudioClip clip = ShippedSounds.Find("snd" + sound)!;
            float[] loudness = new float[clip.FrameCount];
            double sum = 0;
            for (int i = 0; i < loudness.Length; i++)
            {
                sum += Math.Pow(clip.Samples[i * clip.Channels], 2);
                if (i >= windowFrames) sum -= Math.Pow(clip.Samples[(i - windowFrames) * clip.Channels], 2);
                loudness[i] = (float)Math.Sqrt(Math.Max(0, sum));
            }
            float half = loudness.Max() / 2;
            double heard = (double)Array.FindIndex(loudness, each => each >= half) / clip.SampleRate;
            if (Math.Abs(heard - QelConstants.data.hitSoundOffsets.GetValueOrDefault(sound)) > 0.004) late.Add($"{sound} {heard}");
        }
        Assert.Empty(late);
    }

    /// <summary>Fuse sounds begin 0.107 s before their moment, the end 0.099 s.</summary>
    [Theory]
    [InlineData(HoldMidSoundType.Once, HoldMidSoundTimingRelativeTo.Start, 0.5f, new[] { 2.393 })]
    [InlineData(HoldMidSoundType.Once, HoldMidSoundTimingRelativeTo.End, 0.5f, new[] { 3.393 })]
    [InlineData(HoldMidSoundType.Repeat, HoldMidSoundTimingRelativeTo.Start, 0.7f, new[] { 2.593, 3.293 })]
    [InlineData(HoldMidSoundType.Repeat, HoldMidSoundTimingRelativeTo.End, 0.7f, new[] { 2.493, 3.193 })]
    [InlineData(HoldMidSoundType.Repeat, HoldMidSoundTimingRelativeTo.End, 0, new double[0])]
    public void A_hold_has_its_own_sounds_in_order_of_time(
        HoldMidSoundType type, HoldMidSoundTimingRelativeTo timing, float delay, double[] middles)
    {
        for (int i = 0; i < 4; i++) AddTile(i == 3 ? 4 : i);
        tiles[2].holdLength = 1;
        AddTile(5);
        conductor.holdMidSound = HoldMidSound.Fuse;
        conductor.holdMidSoundType = type;
        conductor.holdMidSoundTiming = timing;
        conductor.holdMidSoundDelay = delay;
        Schedule();
        Assert.Equal([1, 5], conductor.hitSoundsData.Select(sound => (int)Math.Round(sound.time - conductor.dspTimeSongPosZero)));
        Assert.Equal([2, 2, .. middles, 3.901],
            conductor.holdSoundsData.Select(sound => Math.Round(sound.time - conductor.dspTimeSongPosZero, 4)));
    }

    /// <summary>At some tempos rounding puts the last one before the end, at others behind it.</summary>
    [Theory]
    [InlineData(HoldMidSoundTimingRelativeTo.Start)]
    [InlineData(HoldMidSoundTimingRelativeTo.End)]
    public void A_middle_sound_on_each_half_beat_is_not_heard_where_the_hold_starts_or_ends(HoldMidSoundTimingRelativeTo timing)
    {
        for (int i = 0; i < 5; i++) AddTile(i);
        tiles[2].holdLength = 1;
        (conductor.holdMidSound, conductor.holdMidSoundType, conductor.holdMidSoundTiming) = (HoldMidSound.Fuse, HoldMidSoundType.Repeat, timing);
        for (int bpm = 90; bpm < 240; bpm += 7)
        {
            tiles[3].entryTimePitchAdj = tiles[2].entryTimePitchAdj + 3 * 60.0 / bpm;
            conductor.holdMidSoundDelay = 30f / bpm;
            Schedule();
            Assert.Equal(5, conductor.holdSoundsData.Count(static sound => sound.name.Contains("Mid")));
        }
    }

    [Fact]
    public void Ticks_and_holds_keep_up_with_a_song_that_plays_faster()
    {
        conductor.song.Pitch = 2;
        for (int i = 0; i < 4; i++) AddTile(4 * i);
        tiles[1].countdownTicks = 2;
        tiles[2].holdLength = 1;
        (tiles[1].freeroam, tiles[1].extraBeats, tiles[1].freeroamSoundOnBeat) = (true, 4, HitSound.Hat);
        (conductor.holdMidSound, conductor.holdMidSoundType, conductor.holdMidSoundDelay) = (HoldMidSound.Fuse, HoldMidSoundType.Repeat, 1.6f);
        Schedule();
        double zero = conductor.dspTimeSongPosZero;
        Assert.Equal([2, 2.25, 2.5], conductor.hitSoundsData.Where(static sound => sound.hitSound == HitSound.Hat)
            .Select(sound => Math.Round(sound.time - zero, 4)));
        Assert.Equal([3.5, 3.75], conductor.extraTicksCountdown.Select(tick => Math.Round(tick.time - zero, 4)));
        Assert.Equal([4.293, 5.093], conductor.holdSoundsData.Where(static sound => sound.name.Contains("Mid"))
            .Select(sound => Math.Round(sound.time - zero, 4)));
        Assert.Equal([(4, 6)], conductor.holdSoundsData.Where(static sound => sound.endTime > 0)
            .Select(sound => (Math.Round(sound.time - zero, 4), Math.Round(sound.endTime - zero, 4))));
    }

    /// <summary>Its beats reach past later tiles, whose sounds must not wait for them.</summary>
    [Fact]
    public void Free_roam_beats_and_later_tiles_come_in_order_of_time()
    {
        for (int i = 0; i < 4; i++) AddTile(i);
        tiles[1].freeroam = true;
        tiles[1].extraBeats = 20;
        tiles[1].freeroamSoundOnBeat = HitSound.Hat;
        Schedule();
        Assert.Equal(21 + 3, conductor.hitSoundsData.Count);
        Assert.Equal(conductor.hitSoundsData.Select(sound => sound.time).Order(),
            conductor.hitSoundsData.Select(sound => sound.time));
    }

    [Fact]
    public void What_a_freeze_has_missed_is_left_out()
    {
        for (int i = 0; i < 40; i++) AddTile(i * 0.5);
        PlayUntil(3);
        using var recorder = new SoundRecorder();
        conductor.Enabled = false;
        Frames(80);
        conductor.Enabled = true;
        Frames(20);
        int[] heard = [.. recorder.Onsets(1).Select(frame => (int)Math.Round(recorder.Left(frame)))];
        Assert.InRange(heard.Length, 12, 16);
        Assert.All(heard, static height => Assert.InRange(height, ClickHeight, ClickHeight + 1));
    }

    [Fact]
    public void A_dense_level_makes_no_new_sources_and_no_garbage()
    {
        for (int i = 0; i < 400; i++) AddTile(i * 0.05);
        PlayUntil(10);
        int objects = World.ObjectCount;
        double until = 10;
        AssertAllocatesNothing(() => PlayUntil(until += 2));
        Assert.Equal(objects, World.ObjectCount);
    }

    /// <summary>Without a countdown the first press is due when the song begins, which is too late to ask for its sound.</summary>
    [Fact]
    public void The_first_beat_of_a_song_is_heard()
    {
        AddTile(0);
        AddTile(0);
        conductor.StartMusic(null);
        for (int i = 0; i < 100 && conductor.hitSoundsData.Count == 0; i++) Frames(1);
        Assert.Equal((false, 1), (conductor.hasSongStarted, conductor.nextHitSoundToSchedule));
    }

    private void Schedule()
    {
        Frames(1);
        conductor.dspTimeSong = conductor.dspTime + 0.5;
        conductor.PlayHitTimes();
    }

    private static void Change(scrFloor tile, GameSound which, HitSound sound, float volume)
    {
        var change = tile.Add<ffxSetHitsound>();
        change.gameSound = which;
        change.hitSound = sound;
        change.volume = volume;
        tile.setHitsound = change;
    }
}
