/*
 * Plays generated clips and checks the mixed samples, the audio clock and the state of the
 * sources. SoundRecorder collects the mixer's output while Frames advances time by the given
 * number of frames and seconds per frame, so a recorder must exist before the sound it is to
 * catch. Its sample indexes equal seconds times Rate, counted from its creation. The two device
 * tests instead open SDL's dummy driver and close it again.
 */
using SDL;
using Tessaroon.Engine;
using static SDL.SDL3;

namespace Tessaroon.Tests.Engine;

public class MixerTests : EngineTest
{
    private const int Rate = 48000;

    [Theory]
    [InlineData(0)]
    [InlineData(64)]
    public void Scheduled_sounds_start_on_the_exact_sample(int othersPlaying)
    {
        using var recorder = new SoundRecorder();
        // The hums only keep the mixer busy. Together they reach at most 64 * 0.002 = 0.128, far
        // below the 0.6 at which the clicks are detected.
        AudioClip hum = Tone(220, seconds: 1, amplitude: 0.002f);
        for (int i = 0; i < othersPlaying; i++)
        {
            AudioSource other = Source(hum);
            other.Pitch = 0.5f + i * 0.037f;
            other.IsLooping = true;
            other.Play();
        }
        var click = new AudioClip("click", [1, 0.5f, 0], 1, Rate);
        var expected = new List<int>();
        double time = 0.5;
        for (int i = 0; i < 200; i++)
        {
            // The gaps grow from 10.7 ms to about 36.6 ms, so the starts fall on changing
            // fractions of samples and frames. The first is at 0.5107 s, which is sample 24513.6
            // and rounds to 24514.
            time += 0.0107 + i * 0.00013;
            Source(click).PlayScheduled(time);
            expected.Add((int)Math.Round(time * Rate));
        }
        // 330 frames at 59.3 per second last about 5.56 s, enough for the last click at about 5.23
        // s. The odd rate keeps frame borders away from round sample numbers.
        Frames(330, 1 / 59.3);
        Assert.Equal(expected, recorder.Onsets(0.6f));
    }

    [Fact]
    public void Starting_stopping_seeking_and_pausing_in_mid_sound_cause_no_clicks()
    {
        using var recorder = new SoundRecorder();
        AudioSource source = Source(Tone(100, seconds: 5));
        // A 100 Hz sine changes by at most 2π * 100 / 48000 = 0.013 per sample; the factor 1.2
        // leaves some room.
        float steepest = 2 * MathF.PI * 100 / Rate * 1.2f;
        // 2.5 ms is a quarter of a period, where the sine is at its peak. A start or seek without
        // a fade could jump by a whole 1 here.
        source.PositionSeconds = 0.0025;
        source.Play();
        Frames(6, 0.03);
        source.PositionSeconds = 2.0025;
        Frames(3, 0.03);
        Audio.IsPaused = true;
        Frames(3, 0.03);
        Audio.IsPaused = false;
        Frames(3, 0.03);
        source.Pause();
        Frames(3, 0.03);
        source.Resume();
        Frames(3, 0.03);
        source.Stop();
        Frames(3, 0.03);
        // The lower bound makes sure that the tone was heard at all, because silence would also be
        // free of clicks. The final zero shows that the fade after Stop has ended.
        Assert.InRange(recorder.LargestStep(0, recorder.FrameCount), steepest * 0.7f, steepest * 2);
        Assert.Equal(0, recorder.Left(recorder.FrameCount - 1));
    }

    [Fact]
    public void A_pause_stops_the_clock_and_scheduled_sounds_but_not_sounds_that_ignore_pauses()
    {
        using var recorder = new SoundRecorder();
        AudioSource waiting = Source(new AudioClip("click", [1, 0], 1, Rate));
        AudioSource menu = Source(Tone(300, seconds: 0.5));
        menu.IgnoresPause = true;
        Frames(10);
        double start = Audio.Clock + 0.3;
        waiting.PlayScheduled(start);
        menu.Play();
        Audio.IsPaused = true;
        // The pause is given one frame to take effect before the clock is read; from then on the
        // clock must stand still exactly.
        Frames(1);
        double standing = Audio.Clock;
        Frames(10);
        Assert.Equal(standing, Audio.Clock);
        // A scheduled source counts as playing while it waits, even during a pause.
        Assert.True(waiting.IsPlaying);
        Assert.False(menu.IsPlaying);

        int before = recorder.FrameCount;
        Audio.IsPaused = false;
        Frames(5);
        Assert.False(waiting.IsPlaying);
        // The recorder goes on counting samples during the pause although the clock stands. The
        // click therefore comes after the rest of its waiting time, start - standing, counted from
        // the moment the pause ended.
        Assert.Equal([before + (int)Math.Round((start - standing) * Rate)], recorder.Onsets(0.6f));
    }

    [Fact]
    public void Scheduled_ends_are_exact_and_music_that_starts_late_skips_what_it_missed()
    {
        using var recorder = new SoundRecorder();
        AudioSource loop = Source(Tone(100, seconds: 0.1));
        loop.IsLooping = true;
        loop.PlayScheduled(0.1);
        loop.SetScheduledEnd(0.35003);
        Frames(5);
        int lastHeard = Enumerable.Range(0, recorder.FrameCount).Last(i => recorder.Left(i) != 0);
        // The end at 0.35003 s is sample 16801.4. The sine crosses zero near there, so the last
        // sample that isn't 0 may lie slightly earlier.
        Assert.InRange(lastHeard, 16801 - 3, 16801);

        float[] ramp = new float[Rate];
        // Each sample's value is its own position in seconds, so one recorded sample tells which
        // part of the clip is playing.
        for (int i = 0; i < Rate; i++) ramp[i] = i / (float)Rate;
        AudioSource song = Source(new AudioClip("ramp", ramp, 1, Rate));
        song.CatchesUpWhenLate = true;
        // This start time has already passed. The song must join at the place it would have
        // reached, not at its beginning.
        song.PlayScheduled(0.2);
        Frames(2);
        int frame = recorder.FrameCount - 1;
        Assert.Equal((frame - 0.2 * Rate) / Rate, recorder.Left(frame), 4);
        Assert.Equal(Audio.Clock - 0.2, song.PositionSeconds, 6);
    }

    [Fact]
    public void One_shots_overlap_and_do_not_loop()
    {
        using var recorder = new SoundRecorder();
        AudioSource source = Source(Tone(100, seconds: 1));
        source.IsLooping = true;
        var click = new AudioClip("click", [1, 0], 1, Rate);
        source.PlayOneShot(click, 0.5f);
        source.PlayOneShot(click, 0.25f);
        // The one-shots keep the volume they had when they were started: 0.5 + 0.25 = 0.75,
        // although the source is now silent.
        source.Volume = 0;
        Frames(5);
        Assert.Equal(0.75f, recorder.Left(0), 4);
        // Passes only if Onsets is empty: the clicks at sample 0 are not listed, but a repetition
        // caused by IsLooping would be.
        Assert.Single(recorder.Onsets(0.1f).Prepend(0));
    }

    [Fact]
    public void The_least_important_sounds_are_muted_if_too_many_play()
    {
        using var recorder = new SoundRecorder();
        AudioClip level = new("level", Enumerable.Repeat(1f, 4 * Rate).ToArray(), 1, Rate);
        AudioSource important = Source(level);
        important.Priority = 0;
        important.Volume = 0.5f;
        important.Play();
        for (int i = 0; i < 300; i++)
        {
            AudioSource other = Source(level);
            other.Volume = 0.001f;
            other.Play();
        }
        Frames(10);
        // 128 sounds are heard, the important one and 127 of the 300 others. Without the limit the
        // sum would be 0.8.
        Assert.Equal(0.5f + 127 * 0.001f, recorder.Left(recorder.FrameCount - 1), 3);
        Assert.True(important.IsPlaying);
    }

    [Fact]
    public void Volume_pan_and_groups_multiply_and_minus_80_decibels_is_silence()
    {
        using var recorder = new SoundRecorder();
        var parent = new AudioGroup("parent") { VolumeDb = -20 };
        AudioSource source = Source(new AudioClip("level", Enumerable.Repeat(1f, 4 * Rate).ToArray(), 1, Rate));
        source.Group = new AudioGroup("child", parent) { VolumeDb = 6.0206f };
        source.Volume = 0.5f;
        source.Pan = -0.5f;
        source.Play();
        Frames(2);
        // -20 dB is a factor of 0.1 and 6.0206 dB a factor of 2, so 0.1 * 2 * 0.5 = 0.1 on the
        // left. Panning halfway to the left leaves that side alone and halves the right.
        Assert.Equal(0.1f, recorder.Left(recorder.FrameCount - 1), 4);
        Assert.Equal(0.05f, recorder.Right(recorder.FrameCount - 1), 4);
        parent.VolumeDb = -80;
        Frames(2);
        // Exactly 0 is expected, although -80 dB would by calculation still be a factor of 0.0001.
        Assert.Equal(0, recorder.Left(recorder.FrameCount - 1));
    }

    /// <summary>After ten hours, the clock is still exact to the sample.</summary>
    [Fact]
    public void The_clock_does_not_drift()
    {
        AudioSource late = Source(new AudioClip("click", [1, 0], 1, Rate));
        for (int i = 0; i < 36000; i++) GameLoop.RunFrame(1);
        Assert.Equal(36000, Audio.SmoothClock, 6);
        // The recorder starts only now, so its sample 0 is the present clock time and the click is
        // due at 0.123456 * 48000, rounded to 5926.
        using var recorder = new SoundRecorder();
        double start = Audio.Clock;
        late.PlayScheduled(start + 0.123456);
        Frames(3);
        Assert.Equal([(int)Math.Round(0.123456 * Rate)], recorder.Onsets(0.6f));
    }

    [Fact]
    public void The_name_of_the_last_device_is_kept_after_it_is_closed()
    {
        // This driver is silent and works on every machine.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        Audio.OpenDevice();
        string name = Audio.DeviceName;
        Assert.True(Audio.HasDevice && name != "*");
        Audio.CloseDevice();
        Assert.Equal((false, name), (Audio.HasDevice, Audio.DeviceName));
    }

    [Fact]
    public void Dropouts_do_not_enlarge_the_buffer_of_drivers_with_an_unpredictable_delay()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        // A device that takes sound at half the usual speed seems to have a dropout in every interval.
        SDL_SetHint(SDL_HINT_AUDIO_DUMMY_TIMESCALE, "2");
        Audio.OpenDevice();
        Source(Tone(440, seconds: 30)).Play();
        // The dummy device runs in real time, hence the sleep. The loop gives up after 1000
        // rounds, about ten seconds or more.
        for (int i = 0; i < 1000 && Audio.DropoutCount < 4; i++)
        {
            Frames(1);
            Thread.Sleep(10);
        }
        Audio.EnlargeBufferAfterDropouts();
        // A reopened device would begin to count anew.
        int dropoutCount = Audio.DropoutCount;
        Audio.CloseDevice();
        // Hints apply to the whole process, so this one is reset, and the device closed, before
        // the assertion can fail.
        SDL_ResetHint(SDL_HINT_AUDIO_DUMMY_TIMESCALE);
        Assert.InRange(dropoutCount, 4, 100);
    }

    [Fact]
    public void A_spectrum_shows_the_tone_that_plays()
    {
        AudioSource source = Source(Tone(3000, seconds: 3));
        source.Play();
        Frames(5);
        float[] bands = new float[1024];
        source.ReadSpectrum(bands);
        // The 1024 bands cover 0 to 24000 Hz, so 3000 Hz belongs to band 128, and the tolerance
        // admits no neighbour.
        Assert.Equal(3000.0 / 24000 * 1024, Array.IndexOf(bands, bands.Max()), 0.6);
    }

    /// <summary>
    /// Puts every source on a new scene object, so a test can play many at once and set them
    /// independently.
    /// </summary>
    private static AudioSource Source(AudioClip clip)
    {
        AudioSource source = new SceneObject("source").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    private static AudioClip Tone(double hertz, double seconds, float amplitude = 1)
    {
        float[] samples = new float[(int)(seconds * Rate)];
        for (int i = 0; i < samples.Length; i++) samples[i] = amplitude * (float)Math.Sin(2 * Math.PI * hertz * i / Rate);
        return new AudioClip("tone", samples, 1, Rate);
    }
}
