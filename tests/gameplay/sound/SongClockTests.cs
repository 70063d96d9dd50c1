using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

public class SongClockTests : SongTest
{
    /// <summary>The song position, the place in the file and the picture's clock are one, however the song begins.</summary>
    [Theory]
    [InlineData(0, 1, false, false, SkipIntroBehavior.Off)]
    [InlineData(1.5, 1.3f, false, false, SkipIntroBehavior.Off)]
    [InlineData(-1.5, 1.3f, false, false, SkipIntroBehavior.AfterFirstTry)]
    [InlineData(1.5, 1, true, false, SkipIntroBehavior.Off)]
    [InlineData(1.5, 1, false, true, SkipIntroBehavior.Off)]
    [InlineData(2, 1, false, false, SkipIntroBehavior.Always)]
    [InlineData(2.5, 0.8f, false, false, SkipIntroBehavior.Always)]
    public void Song_and_clock_agree(double offset, float pitch, bool separateCountdown, bool fastTakeoff, SkipIntroBehavior skip)
    {
        conductor.addoffset = offset;
        conductor.song.Pitch = pitch;
        conductor.separateCountdownTime = separateCountdown;
        conductor.fastTakeoff = fastTakeoff;
        Persistence.skipIntroBehavior = skip;
        PlayUntil(5);
        Assert.Equal(skip == SkipIntroBehavior.Always && offset > 2, conductor.skipOffset);
        AssertInStep(separateCountdown ? 4 * 60 / conductor.bpm : 0);
    }

    [Fact]
    public void Jumps_keep_song_and_clock_together()
    {
        conductor.addoffset = 0.7;
        conductor.song.Pitch = 1.1f;
        PlayUntil(3);
        foreach (double place in new[] { 20, 5.5, 0 })
        {
            conductor.ScrubMusicToTime(place);
            Frames(1, 0.01);
            Assert.Equal(place, conductor.songposition_minusi, 0.02);
            Frames(60, 0.013);
            AssertInStep(0);
        }
    }

    [Fact]
    public void Pauses_keep_song_and_clock_together()
    {
        const double bufferSeconds = 0.011;
        conductor.song.Pitch = 1.1f;
        PlayUntil(3);
        for (int i = 0; i < 5; i++)
        {
            double place = conductor.songposition_minusi;
            Audio.IsPaused = true;
            Frames(1200, 1 / 60.0);
            Assert.Equal(place, conductor.songposition_minusi, 1.1 * bufferSeconds);
            Audio.IsPaused = false;
            Frames(60, 0.013);
            AssertInStep(0);
        }
    }

    [Fact]
    public void A_program_that_stood_still_goes_on_where_it_was()
    {
        PlayUntil(3);
        Frames(1, 10);
        Assert.Equal(3, conductor.songposition_minusi, 0.05);
        Frames(60, 0.013);
        AssertInStep(0);
    }

    [Fact]
    public void Three_hours_later_nothing_has_drifted()
    {
        conductor.song.IsLooping = true;
        PlayUntil(1);
        Frames(3 * 3600, 1.0001);
        double place = conductor.songposition_minusi % SongSeconds;
        Assert.Equal(place, ClipSecondsNow(), 0.0001);
    }

    [Fact]
    public void Beats_catch_up_one_a_frame()
    {
        PlayUntil(0.6);
        int before = conductor.beatNumber;
        Frames(1, 1.5);
        Assert.Equal(before + 1, conductor.beatNumber);
        Assert.True(conductor.onBeatHappened);
        Frames(2, 0.001);
        Assert.Equal(before + 3, conductor.beatNumber);
        Frames(1, 0.001);
        Assert.Equal(before + 3, conductor.beatNumber);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.6f)]
    public void Ducking_is_immediate_and_comes_back_also_for_a_second_track(float secondVolume)
    {
        AudioSource second = conductor.Object.Add<AudioSource>();
        second.Volume = secondVolume;
        Frames(1);
        conductor.song.Volume = 0.8f;
        conductor.DuckSongStart(0.25f, 0.1f);
        conductor.DuckSongStart(0, 0.1f);
        Assert.Equal((0.2f, secondVolume / 4), (conductor.song.Volume, second.Volume));
        Assert.Equal(scrConductor.DuckState.Ducked, conductor.duckState);
        conductor.DuckSongStop(1);
        Frames(12);
        Assert.Equal(0.8f, conductor.song.Volume, 4);
        Assert.Equal(secondVolume, second.Volume, 4);
        Assert.Equal(scrConductor.DuckState.None, conductor.duckState);
    }

    [Fact]
    public void A_single_track_is_ducked_alone()
    {
        conductor.song2 = null;
        conductor.DuckSongStart(0, 0.1f);
        conductor.DuckSongStop(0);
        Frames(2);
        Assert.Equal(scrConductor.DuckState.None, conductor.duckState);
    }

    private void AssertInStep(double silentBeats) =>
        Assert.Equal(conductor.songposition_minusi + conductor.addoffset - silentBeats, ClipSecondsNow(), 0.0005);

    /// <summary>The source tells the place at the end of the last buffer; the clock has moved on since.</summary>
    private double ClipSecondsNow() => conductor.song.ClipSeconds + (Audio.SmoothClock - Audio.Clock) * conductor.song.Pitch;
}
