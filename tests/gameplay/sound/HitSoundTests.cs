/*
 * Checks when the sounds of hits, holds and countdowns are scheduled, which sound and volume they
 * get, and how the shipped clips behave. Tests add tiles and then call either Schedule, which
 * fills the conductor's lists so that they can be read as data, or PlayUntil, which runs the song
 * itself. Two tests measure the shipped clips instead and need no tiles. Scheduled times lie on
 * the audio clock, so dspTimeSongPosZero is subtracted to get seconds in the song. Tiles and
 * conductor settings must be complete before Schedule, which computes from them at that moment.
 */
using Tessaroon.Engine;
using Tessaroon.Studio;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

public class HitSoundTests : SongTest
{
    /// <summary>Plays a thousand tiles at irregular times, at different frame rates.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void Every_hit_sound_starts_exactly_on_its_sample(int framesPerSecond)
    {
        double time = 0;
        for (int i = 0; i < 1000; i++)
        {
            AddTile(time);
            // The gaps cycle through seven lengths from 30 to 54.6 ms, so the times do not line up
            // with the frames. A thousand of them add up to about 42.3 s, which fits into the song
            // of 60 s.
            time += 0.03 + i % 7 * 0.0041;
        }
        // Recording begins before the song does, so the onsets are counted from an earlier moment.
        // Subtracting songStart turns them into samples of the song.
        using var recorder = new SoundRecorder();
        PlayUntil(time + 0.5, 1.0 / framesPerSecond);
        int songStart = (int)Math.Round(conductor.dspTimeSongPosZero * Rate);
        Assert.Equal(
            tiles.Skip(1).Select(tile => (int)Math.Round(tile.entryTime * Rate)),
            recorder.Onsets(1).Select(frame => frame - songStart));
    }

    [Fact]
    public void Hit_sounds_depend_on_events_midspins_taps_and_planet_counts()
    {
        for (int i = 0; i < 9; i++) AddTile(i);
        Change(tiles[2], GameSound.Hitsound, HitSound.Hat, 0.5f);
        tiles[3].midSpin = true;
        tiles[5].midSpin = true;
        Change(tiles[5], GameSound.Midspin, HitSound.Stick, 0.25f);
        tiles[7].tapsNeeded = 2;
        tiles[8].numPlanets = 3;
        Schedule();
        // The midspins at 3 and 5 are silent themselves. The tile after a midspin takes the
        // midspin sound, which is still Hat at 4 and has become Stick at 6. Tile 7 takes it too,
        // because it needs two taps. Tile 8 plays the normal Hat and adds VehiclePositive, as its
        // number of planets differs.
        Assert.Equal(
            [(HitSound.Kick, 1), (HitSound.Hat, 2), (HitSound.Hat, 4), (HitSound.Stick, 6), (HitSound.Stick, 7),
                (HitSound.Hat, 8), (HitSound.VehiclePositive, 8)],
            conductor.hitSoundsData.Select(sound => (sound.hitSound,
                (int)Math.Round(sound.time - conductor.dspTimeSongPosZero))));
        // The volume set along with the midspin sound at tile 5 also applies to the normal Hat at
        // 8, which gets 0.25 instead of its earlier 0.5.
        Assert.Equal([ClickHeight, 0.5f, 0.5f, 0.25f, 0.25f, 0.25f, 0.15f],
            conductor.hitSoundsData.Select(sound => MathF.Round(sound.volume, 4)));
    }

    /// <summary>
    /// The offset applies to every kind of hit sound, so that a level keeps its timing when a clip is generated again.
    /// </summary>
    [Fact]
    public void Hit_sounds_with_an_offset_start_earlier()
    {
        for (int i = 0; i < 4; i++) AddTile(i);
        tiles[2].tapsNeeded = 2;
        Change(tiles[2], GameSound.Midspin, HitSound.Stick, 1);
        tiles[3].numPlanets = 3;
        QelConstants.data.hitSoundOffsets[HitSound.Stick] = 0.25;
        QelConstants.data.hitSoundOffsets[HitSound.VehiclePositive] = 0.125;
        Schedule();
        // The table is shared static data. It is cleared before the assertion, so that a failure
        // does not leave these offsets behind.
        QelConstants.data.hitSoundOffsets.Clear();
        // Stick is due at 2 and starts 0.25 s earlier, at 1.75; VehiclePositive is due at 3 and
        // starts at 2.875. Kick has no offset and stays at 1 and 3, so the two sounds of tile 3
        // are now apart.
        Assert.Equal([(HitSound.Kick, 1), (HitSound.Stick, 1.75), (HitSound.VehiclePositive, 2.875), (HitSound.Kick, 3)],
            conductor.hitSoundsData.Select(sound => (sound.hitSound, Math.Round(sound.time - conductor.dspTimeSongPosZero, 4))));
    }

    /// <summary>
    /// A sound counts as heard when it reaches half its maximum loudness. If this is more than 4 ms after its first sample, it
    /// needs an entry in the table of offsets.
    /// </summary>
    [Fact]
    public void The_offset_of_each_hit_sound_matches_the_delay_until_it_is_heard()
    {
        // The window of the loudness measurement, which is 3 ms at 48 kHz.
        const int windowFrames = 144;
        var late = new List<string>();
        foreach (HitSound sound in Enum.GetValues<HitSound>().Where(static sound => sound != HitSound.None))
        {
            // Read from the shipped sounds, because the constructor of SongTest has replaced the
            // clips in the audio library with clicks.
            AudioClip clip = ShippedSounds.Find("snd" + sound)!;
            float[] loudness = new float[clip.FrameCount];
            double sum = 0;
            for (int i = 0; i < loudness.Length; i++)
            {
                // Keeps a running sum of squares over the window: the newest sample is added and
                // the one that drops out is subtracted, so each step costs the same whatever the
                // window's length. Only the first channel is measured.
                sum += Math.Pow(clip.Samples[i * clip.Channels], 2);
                if (i >= windowFrames) sum -= Math.Pow(clip.Samples[(i - windowFrames) * clip.Channels], 2);
                // Rounding can leave the running sum slightly below zero, whose root would be NaN.
                // The sum is not divided by the window's length, since that would not change where
                // half the maximum is reached.
                loudness[i] = (float)Math.Sqrt(Math.Max(0, sum));
            }
            float half = loudness.Max() / 2;
            double heard = (double)Array.FindIndex(loudness, each => each >= half) / clip.SampleRate;
            // A sound without an entry counts as having an offset of 0. One heard after 10 ms is
            // therefore reported without an entry, and passes with an entry of 0.008. Entries that
            // are too large are reported as well.
            if (Math.Abs(heard - QelConstants.data.hitSoundOffsets.GetValueOrDefault(sound)) > 0.004) late.Add($"{sound} {heard}");
        }
        Assert.Empty(late);
    }

    /// <summary>The speakers of laptops hardly play anything below 350 Hz.</summary>
    [Fact]
    public void Every_hit_sound_can_be_heard_on_speakers_without_bass()
    {
        var soft = new List<string>();
        foreach (HitSound sound in Enum.GetValues<HitSound>().Where(static sound => sound != HitSound.None))
        {
            AudioClip clip = ShippedSounds.Find("snd" + sound)!;
            var track = new Track(clip.Seconds);
            for (int i = 0; i < clip.FrameCount; i++) track.Add(i, clip.Samples[i * clip.Channels]);
            // Compares the loudness of the whole sound with that after two high-pass filters in a
            // row, which cut the bass more steeply than one. A loss of 12 dB leaves about a
            // quarter of the amplitude.
            double lossDb = Studio.Loudness.OfHit(track) - Studio.Loudness.OfHit(track.HighPass(350).HighPass(350));
            if (lossDb >= 12) soft.Add($"{sound} {lossDb:0.0}");
        }
        Assert.Empty(soft);
    }

    /// <summary>
    /// Of the Fuse sounds, the middle one starts 0.107 s before it is due, and the end one 0.099 s. In the last case, the middle
    /// sound would coincide with the end of the hold, and is left out.
    /// </summary>
    [Theory]
    [InlineData(HoldMidSoundType.Once, HoldMidSoundTimingRelativeTo.Start, 0.5f, new[] { 2.393 })]
    [InlineData(HoldMidSoundType.Once, HoldMidSoundTimingRelativeTo.End, 0.5f, new[] { 3.393 })]
    [InlineData(HoldMidSoundType.Repeat, HoldMidSoundTimingRelativeTo.Start, 0.7f, new[] { 2.593, 3.293 })]
    [InlineData(HoldMidSoundType.Repeat, HoldMidSoundTimingRelativeTo.End, 0.7f, new[] { 2.493, 3.193 })]
    [InlineData(HoldMidSoundType.Repeat, HoldMidSoundTimingRelativeTo.End, 0, new double[0])]
    public void Holds_play_their_own_sounds_instead_of_hit_sounds(
        HoldMidSoundType type, HoldMidSoundTimingRelativeTo timing, float delay, double[] middles)
    {
        // The hold lasts from 2 to 4. Once from the start is due at 2.5 and starts at 2.5 - 0.107
        // = 2.393. Repeat from the end with 0.7 is due at 3.3 and 2.6, and gives 3.193 and 2.493.
        // A delay of 0 provides no step to the next repetition, so the last case also shows that
        // scheduling comes to an end.
        for (int i = 0; i < 4; i++) AddTile(i == 3 ? 4 : i);
        tiles[2].holdLength = 1;
        AddTile(5);
        conductor.holdMidSound = HoldMidSound.Fuse;
        conductor.holdMidSoundType = type;
        conductor.holdMidSoundTiming = timing;
        conductor.holdMidSoundDelay = delay;
        Schedule();
        // Neither the start of the hold at 2 nor its end at 4 has a hit sound.
        Assert.Equal([1, 5], conductor.hitSoundsData.Select(sound => (int)Math.Round(sound.time - conductor.dspTimeSongPosZero)));
        // Two hold sounds begin together at 2. The end sound is due at 4 and starts at 4 - 0.099 =
        // 3.901.
        Assert.Equal([2, 2, .. middles, 3.901],
            conductor.holdSoundsData.Select(sound => Math.Round(sound.time - conductor.dspTimeSongPosZero, 4)));
    }

    /// <summary>
    /// Due to rounding errors, the last sound would be just before the end of the hold at some tempos, and just after it at
    /// others.
    /// </summary>
    [Theory]
    [InlineData(HoldMidSoundTimingRelativeTo.Start)]
    [InlineData(HoldMidSoundTimingRelativeTo.End)]
    public void Repeated_middle_sounds_are_left_out_at_the_start_and_end_of_a_hold(HoldMidSoundTimingRelativeTo timing)
    {
        for (int i = 0; i < 5; i++) AddTile(i);
        tiles[2].holdLength = 1;
        (conductor.holdMidSound, conductor.holdMidSoundType, conductor.holdMidSoundTiming) = (HoldMidSound.Fuse, HoldMidSoundType.Repeat, timing);
        // The hold is three beats long and the delay half a beat, so the sixth repetition falls on
        // the far end of the hold and five remain. The delay is a float and the tile times are
        // doubles, so over these 22 tempos the sixth lands on either side of the limit. The count
        // of five in each round also requires Schedule to start with empty lists.
        for (int bpm = 90; bpm < 240; bpm += 7)
        {
            tiles[3].entryTimePitchAdj = tiles[2].entryTimePitchAdj + 3 * 60.0 / bpm;
            conductor.holdMidSoundDelay = 30f / bpm;
            Schedule();
            Assert.Equal(5, conductor.holdSoundsData.Count(static sound => sound.name.Contains("Mid")));
        }
    }

    [Fact]
    public void Countdown_ticks_and_sounds_of_fields_and_holds_follow_the_songs_pitch()
    {
        conductor.song.Pitch = 2;
        for (int i = 0; i < 4; i++) AddTile(4 * i);
        tiles[1].countdownTicks = 2;
        tiles[2].holdLength = 1;
        (tiles[1].freeroam, tiles[1].extraBeats, tiles[1].freeroamSoundOnBeat) = (true, 4, HitSound.Hat);
        (conductor.holdMidSound, conductor.holdMidSoundType, conductor.holdMidSoundDelay) = (HoldMidSound.Fuse, HoldMidSoundType.Repeat, 1.6f);
        Schedule();
        double zero = conductor.dspTimeSongPosZero;
        // At double pitch, tile 1 is reached after 2 s instead of 4, and a beat takes 0.25 s
        // instead of 0.5. The field's four extra beats and two countdown ticks leave three sounds.
        Assert.Equal([2, 2.25, 2.5], conductor.hitSoundsData.Where(static sound => sound.hitSound == HitSound.Hat)
            .Select(sound => Math.Round(sound.time - zero, 4)));
        // The ticks are the last two beats before the next tile, which is reached at 4.
        Assert.Equal([3.5, 3.75], conductor.extraTicksCountdown.Select(tick => Math.Round(tick.time - zero, 4)));
        // The hold lasts from 4 to 6 and the delay shrinks to 0.8. Counted back from the end, the
        // sounds are due at 5.2 and 4.4. The lead of 0.107 s belongs to the clip and is not
        // divided by the pitch.
        Assert.Equal([4.293, 5.093], conductor.holdSoundsData.Where(static sound => sound.name.Contains("Mid"))
            .Select(sound => Math.Round(sound.time - zero, 4)));
        Assert.Equal([(4, 6)], conductor.holdSoundsData.Where(static sound => sound.endTime > 0)
            .Select(sound => (Math.Round(sound.time - zero, 4), Math.Round(sound.endTime - zero, 4))));
    }

    /// <summary>Some beats of the field are later than the next tiles, whose sounds must not wait for them.</summary>
    [Fact]
    public void The_sounds_of_free_roam_fields_and_later_tiles_are_sorted_by_time()
    {
        for (int i = 0; i < 4; i++) AddTile(i);
        tiles[1].freeroam = true;
        tiles[1].extraBeats = 20;
        tiles[1].freeroamSoundOnBeat = HitSound.Hat;
        Schedule();
        // The field sounds on its first beat and on each of the 20 extra ones, and the three tiles
        // after the first add their own. At half a second per beat, the field goes on until 11,
        // long after the last tile at 3.
        Assert.Equal(21 + 3, conductor.hitSoundsData.Count);
        Assert.Equal(conductor.hitSoundsData.Select(sound => sound.time).Order(),
            conductor.hitSoundsData.Select(sound => sound.time));
    }

    [Fact]
    public void Hit_sounds_that_were_missed_during_a_freeze_are_skipped()
    {
        for (int i = 0; i < 40; i++) AddTile(i * 0.5);
        PlayUntil(3);
        using var recorder = new SoundRecorder();
        // The audio keeps running while the conductor schedules nothing, so the beats of these
        // frames pass by.
        conductor.Enabled = false;
        Frames(80);
        conductor.Enabled = true;
        Frames(20);
        int[] heard = [.. recorder.Onsets(1).Select(frame => (int)Math.Round(recorder.Left(frame)))];
        Assert.InRange(heard.Length, 12, 16);
        // The song adds less than 1 to a click of height 2. Missed sounds that were made up for
        // together would stack to 4 or more and leave this range.
        Assert.All(heard, static height => Assert.InRange(height, ClickHeight, ClickHeight + 1));
    }

    [Fact]
    public void Dense_levels_reuse_their_sound_sources_and_allocate_nothing()
    {
        for (int i = 0; i < 400; i++) AddTile(i * 0.05);
        // Playing the first half creates the sources that the second half must be able to reuse.
        PlayUntil(10);
        int objects = World.SceneObjectCount;
        double until = 10;
        // The target moves on by two seconds inside the action, so that each run of it has new
        // music to play.
        AssertAllocatesNothing(() => PlayUntil(until += 2));
        Assert.Equal(objects, World.SceneObjectCount);
    }

    /// <summary>
    /// Without a countdown, the first press is due when the song begins. That is too late to schedule its sound.
    /// </summary>
    [Fact]
    public void The_hit_sound_on_the_first_beat_is_scheduled_before_the_song_starts()
    {
        AddTile(0);
        AddTile(0);
        conductor.StartMusic(null);
        for (int i = 0; i < 100 && conductor.hitSoundsData.Count == 0; i++) Frames(1);
        // One sound has already been passed on for scheduling although the song has not started.
        Assert.Equal((false, 1), (conductor.hasSongStarted, conductor.nextHitSoundToSchedule));
    }

    /// <summary>
    /// Fills the conductor's lists without starting the song. The start is set half a second ahead
    /// of the audio clock, so that the sounds of the first tiles are not already late.
    /// </summary>
    private void Schedule()
    {
        Frames(1);
        conductor.dspTimeSong = conductor.dspTime + 0.5;
        conductor.PlayHitTimes();
    }

    /// <summary>
    /// Attaches a change of sound to a tile, as a level event would. A tile refers to one change,
    /// so a second call for the same tile replaces the first.
    /// </summary>
    private static void Change(scrFloor tile, GameSound which, HitSound sound, float volume)
    {
        var change = tile.Add<ffxSetHitsound>();
        change.gameSound = which;
        change.hitSound = sound;
        change.volume = volume;
        tile.setHitsound = change;
    }
}
