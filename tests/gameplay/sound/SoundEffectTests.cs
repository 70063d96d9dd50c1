/*
 * Checks that the game's sound names lead to clips, that the volume preview works during a pause,
 * and that the metronome keeps time. The first two tests call scrSfx.MakeTemplate before they use
 * scrSfx.instance. The metronome test analyses recorded samples instead, and the song stays silent
 * during it.
 */
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

public class SoundEffectTests : SongTest
{
    [Fact]
    public void Every_sound_that_the_game_refers_to_exists()
    {
        scrSfx.MakeTemplate();
        // Removes the clicks that SongTest has put into the library. With them, each hit sound
        // would be found even if its real clip were missing.
        AudioManager.Instance.audioLib.Clear();
        foreach (SfxSound sound in Enum.GetValues<SfxSound>())
            Assert.NotNull(scrSfx.instance.PlaySfx(sound, MixerGroup.InterfaceParent));
        foreach (HitSound sound in Enum.GetValues<HitSound>())
            if (sound != HitSound.None) Assert.NotNull(scrSfx.instance.PlaySfx(sound, MixerGroup.ConductorHitsounds));
        foreach (string name in new[] { "sndCymbalCrash", "sndHeldbeatStartFuse", "sndHeldbeatLoopFuse", "sndHeldbeatMidFuse",
            "sndHeldbeatMidChime", "sndHeldbeatEndFuse" })
            Assert.NotNull(AudioManager.Instance.FindOrLoadAudioClip(name));
    }

    [Fact]
    public void The_volume_preview_plays_the_song_during_a_pause_and_fades_out()
    {
        scrSfx.MakeTemplate();
        Frames(1);
        Audio.IsPaused = true;
        AudioSource preview = scrSfx.instance.conductorMusicSrc;
        // The level browser silences its song while it plays that of a level.
        conductor.song.Volume = 0;
        scrSfx.instance.PlayMusicVolumePreview();
        Assert.Equal(1, preview.Volume);
        Frames(3);
        scrSfx.instance.PlayMusicVolumePreview();
        Assert.Same(conductor.song.Clip, preview.Clip);
        // Three frames have passed since the first call, so the second one must not have started
        // the clip again.
        Assert.InRange(preview.PositionSeconds, 0.28, 0.3);
        scrSfx.instance.StopMusicVolumePreview();
        // The clip is released at once, while the source goes on fading for a few frames.
        Assert.Null(preview.Clip);
        Frames(2);
        Assert.InRange(preview.Volume, 0.01f, 0.9f);
        Frames(3);
        Assert.False(preview.IsPlaying);
    }

    [Fact]
    public void The_metronome_clicks_exactly_in_time_and_louder_on_the_first_beat_of_a_bar()
    {
        Frames(1);
        var metronome = new SceneObject("metronome").Add<scrMetronome>();
        metronome.bpm = 120;
        // A frame of no length lets the new metronome begin before the recording, without losing
        // any time.
        Frames(1, 0);
        using var recorder = new SoundRecorder();
        Frames(60, 0.05);
        var clicks = new List<int>();
        // A click rings for a while, so another one is counted only after more than 5000 samples.
        // This is well below the 24000 between beats.
        for (int i = 1; i < recorder.FrameCount; i++)
            if (recorder.Left(i) != 0 && MathF.Abs(recorder.Left(i)) > 0.1f && (clicks.Count == 0 || i - clicks[^1] > 5000))
                clicks.Add(i);
        Assert.All(clicks.Zip(clicks.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 24000 - 1, 24000 + 1));
        float Loudest(int click) => Enumerable.Range(click, 200).Max(i => MathF.Abs(recorder.Left(i)));
        // Bars have four beats, so the first and fifth clicks are the loud ones. This also fails
        // if fewer than five clicks were found, which the check of the gaps would let pass.
        Assert.Equal([true, false, false, false, true], clicks.Take(5).Select(click => Loudest(click) > 0.6f));
    }
}
