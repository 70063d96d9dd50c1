/*
 * Checks that the conductor's song position agrees with the place that the audio source has
 * reached in its clip, and that beats and ducking follow the rules of the conductor. The timing
 * tests bring the song to a position with PlayUntil, disturb it with a jump, a pause or a freeze,
 * and run further frames. AssertInStep then compares the conductor's position with ClipSecondsNow,
 * which is derived from the source. The song runs at 120 bpm, so a beat lasts half a second.
 */
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

public class SongClockTests : SongTest
{
    /// <summary>The song position must match the position in the sound file, regardless of how the song starts.</summary>
    [Theory]
    [InlineData(0, 1, false, false, SkipIntroBehavior.Off)]
    [InlineData(1.5, 1.3f, false, false, SkipIntroBehavior.Off)]
    [InlineData(-1.5, 1.3f, false, false, SkipIntroBehavior.AfterFirstTry)]
    [InlineData(1.5, 1, true, false, SkipIntroBehavior.Off)]
    [InlineData(1.5, 1, false, true, SkipIntroBehavior.Off)]
    [InlineData(2, 1, false, false, SkipIntroBehavior.Always)]
    [InlineData(2.5, 0.8f, false, false, SkipIntroBehavior.Always)]
    public void Song_and_clock_are_in_step_after_a_start(double offset, float pitch, bool separateCountdown, bool fastTakeoff, SkipIntroBehavior skip)
    {
        conductor.addoffset = offset;
        conductor.song.Pitch = pitch;
        conductor.separateCountdownTime = separateCountdown;
        conductor.fastTakeoff = fastTakeoff;
        Persistence.skipIntroBehavior = skip;
        PlayUntil(5);
        // The limit is exclusive: an offset of 2 keeps the intro, and 2.5 skips it.
        Assert.Equal(skip == SkipIntroBehavior.Always && offset > 2, conductor.skipOffset);
        // A separate countdown delays the clip by four beats, which are 4 * 60 / 120 = 2 s.
        AssertInStep(separateCountdown ? 4 * 60 / conductor.bpm : 0);
    }

    [Fact]
    public void Song_and_clock_stay_in_step_after_jumps()
    {
        conductor.addoffset = 0.7;
        conductor.song.Pitch = 1.1f;
        PlayUntil(3);
        foreach (double place in new[] { 20, 5.5, 0 })
        {
            conductor.ScrubMusicToTime(place);
            Frames(1, 0.01);
            // One frame of 0.01 s at pitch 1.1 has moved the song on by 0.011 s, which the
            // tolerance has to cover.
            Assert.Equal(place, conductor.songposition_minusi, 0.02);
            Frames(60, 0.013);
            AssertInStep(0);
        }
    }

    [Fact]
    public void Song_and_clock_stay_in_step_after_pauses()
    {
        const double bufferSeconds = 0.011;
        conductor.song.Pitch = 1.1f;
        PlayUntil(3);
        for (int i = 0; i < 5; i++)
        {
            double place = conductor.songposition_minusi;
            Audio.IsPaused = true;
            Frames(1200, 1 / 60.0);
            // The pause lasts 20 s, yet the position may move by one audio buffer at most,
            // multiplied by the pitch. Repeating the pause five times lets small errors add up
            // until AssertInStep notices them.
            Assert.Equal(place, conductor.songposition_minusi, 1.1 * bufferSeconds);
            Audio.IsPaused = false;
            Frames(60, 0.013);
            AssertInStep(0);
        }
    }

    [Fact]
    public void After_a_long_freeze_the_song_continues_where_it_was()
    {
        PlayUntil(3);
        Frames(1, 10);
        // The frame of 10 s must not carry the position along, or it would be near 13.
        Assert.Equal(3, conductor.songposition_minusi, 0.05);
        Frames(60, 0.013);
        AssertInStep(0);
    }

    [Fact]
    public void Song_and_clock_do_not_drift_apart_in_three_hours()
    {
        conductor.song.IsLooping = true;
        PlayUntil(1);
        // Each frame is 48004.8 samples long, so rounding errors have 10,800 chances to add up.
        // The position keeps growing while the clip loops, hence the remainder.
        Frames(3 * 3600, 1.0001);
        double place = conductor.songposition_minusi % SongSeconds;
        Assert.Equal(place, ClipSecondsNow(), 0.0001);
    }

    [Fact]
    public void After_a_long_frame_missed_beats_follow_one_per_frame()
    {
        PlayUntil(0.6);
        int before = conductor.beatNumber;
        // The frame leads from 0.6 to 2.1 and passes the beats at 1, 1.5 and 2. The first is
        // counted at once and the others in the next two frames; the fourth frame finds none left.
        Frames(1, 1.5);
        Assert.Equal(before + 1, conductor.beatNumber);
        Assert.True(conductor.onBeatHappened);
        Frames(2, 0.001);
        Assert.Equal(before + 3, conductor.beatNumber);
        Frames(1, 0.001);
        Assert.Equal(before + 3, conductor.beatNumber);
    }

    [Fact]
    public void After_a_jump_counting_continues_with_the_next_beat()
    {
        PlayUntil(1);
        conductor.ScrubMusicToTime(20.1 * conductor.crotchetAtStart);
        // Counting the skipped beats one per frame would need far more than these five frames to
        // reach 21.
        Frames(5, 0.001);
        Assert.Equal(21, conductor.beatNumber);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.6f)]
    public void Ducking_lowers_both_tracks_immediately_and_later_restores_them(float secondVolume)
    {
        AudioSource second = conductor.Object.Add<AudioSource>();
        second.Volume = secondVolume;
        Frames(1);
        conductor.song.Volume = 0.8f;
        conductor.DuckSongStart(0.25f, 0.1f);
        conductor.DuckSongStart(0, 0.1f);
        // The volume is 0.8 * 0.25 = 0.2, so the second call must neither silence the tracks nor
        // replace the volumes to be restored later.
        Assert.Equal((0.2f, secondVolume / 4), (conductor.song.Volume, second.Volume));
        Assert.Equal(scrConductor.DuckState.Ducked, conductor.duckState);
        conductor.DuckSongStop(1);
        Frames(12);
        Assert.Equal(0.8f, conductor.song.Volume, 4);
        Assert.Equal(secondVolume, second.Volume, 4);
        Assert.Equal(scrConductor.DuckState.None, conductor.duckState);
    }

    [Fact]
    public void Ducking_works_without_a_second_track()
    {
        conductor.song2 = null;
        conductor.DuckSongStart(0, 0.1f);
        conductor.DuckSongStop(0);
        Frames(2);
        Assert.Equal(scrConductor.DuckState.None, conductor.duckState);
    }

    /// <summary>
    /// Position 5 with an offset of 1.5 is 6.5 s into the clip, or 4.5 after a countdown of 2 s.
    /// Despite its name, silentBeats is in seconds.
    /// </summary>
    private void AssertInStep(double silentBeats) =>
        Assert.Equal(conductor.songposition_minusi + conductor.addoffset - silentBeats, ClipSecondsNow(), 0.0005);

    /// <summary>The source reports its position at the end of the last buffer, and the clock has advanced since then.</summary>
    private double ClipSecondsNow() => conductor.song.PositionSeconds + (Audio.SmoothClock - Audio.Clock) * conductor.song.Pitch;
}
