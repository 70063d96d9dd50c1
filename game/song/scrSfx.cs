using System.Collections;

namespace Tessaroon;

/// <summary>
/// Plays effects immediately: clicks, jingles, explosions, previews. Created at start-up and kept across scenes; also heard while
/// the game is paused. Timed sounds of a level are played by <see cref="AudioManager"/> instead.
/// </summary>
public sealed class scrSfx : QuorBase
{
    private const string SupportContact = "the developers";
    private const float PreviewFadeSeconds = 0.3f;

    public AudioSource conductorMusicSrc = null!;
    public AudioSource hitsoundSrc = null!;
    public AudioSource sfxSrc = null!;
    public AudioSource conductorSfxSrc = null!;
    public AudioSource interfaceSrc = null!;
    public AudioSource fallbackSrc = null!;
    public float baseVolume = 1;

    public static scrSfx instance { get; private set; } = null!;

    /// <summary>Creates the object with its sources. Called at start-up, which keeps it for all scenes.</summary>
    public static SceneObject MakeTemplate()
    {
        SceneObject root = null!;
        World.Construct(() =>
        {
            root = new SceneObject("Sfx");
            var sfx = root.Add<scrSfx>();
            sfx.conductorMusicSrc = AddSource(root, MixerGroup.ConductorMusic);
            sfx.hitsoundSrc = AddSource(root, MixerGroup.ConductorHitsounds);
            sfx.sfxSrc = AddSource(root, MixerGroup.SfxParent);
            sfx.conductorSfxSrc = AddSource(root, MixerGroup.ConductorSfx);
            sfx.interfaceSrc = AddSource(root, MixerGroup.InterfaceParent);
            sfx.fallbackSrc = AddSource(root, MixerGroup.Fallback);
        });
        return root;
    }

    public override void OnCreate()
    {
        instance = this;
        foreach (AudioSource source in Object.GetAllInChildren<AudioSource>()) source.IgnoresPause = true;
        StartRoutine(PreloadEffects());
    }

    public AudioClip? PlaySfx(
        AudioClip? clip, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0)
    {
        if (clip == null) return null;
        AudioSource source = SourceOf(group);
        source.Volume = baseVolume * volume;
        source.Pitch = pitch;
        source.Pan = pan;
        source.PlayOneShot(clip);
        if (group == MixerGroup.Fallback || source.Group == null || source.Group.Name == nameof(MixerGroup.Fallback))
            Log.Warning($"Invalid mixer assignment for [{clip.Name}], notify {SupportContact}");
        return clip;
    }

    public AudioClip? PlaySfx(
        HitSound hitSound, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0) =>
        PlaySfx("snd" + hitSound, group, volume, pitch, pan);

    public AudioClip? PlaySfx(
        SfxSound sfxSound, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0) =>
        PlaySfx(ClipOf(sfxSound), group, volume, pitch, pan);

    public AudioClip? PlaySfx(
        string clipName, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0) =>
        PlaySfx(audioManager.FindOrLoadAudioClip(clipName), group, volume, pitch, pan);

    /// <summary>Lets the player hear the music volume while it is being set.</summary>
    public void PlayMusicVolumePreview()
    {
        if (conductorMusicSrc.IsPlaying) return;
        Tweens.Kill(conductorMusicSrc);
        AudioSource? song = conductor.OrNull()?.song;
        bool hasSong = song?.Clip != null;
        conductorMusicSrc.Clip = hasSong ? song!.Clip : ClipOf(SfxSound.Calibration);
        conductorMusicSrc.Volume = hasSong && song!.Volume > 0 ? song.Volume : 1;
        conductorMusicSrc.Pitch = hasSong ? song!.Pitch : 1;
        conductorMusicSrc.Play();
    }

    public void StopMusicVolumePreview()
    {
        Tweens.Kill(conductorMusicSrc);
        conductorMusicSrc.DOFadeStop(PreviewFadeSeconds).OnRealTime();
        // This source outlasts the scene, and would keep the samples of its song in memory. The fading sound still has them.
        conductorMusicSrc.Clip = null;
    }

    private AudioSource SourceOf(MixerGroup group) => group switch
    {
        MixerGroup.ConductorHitsounds => hitsoundSrc,
        MixerGroup.SfxParent => sfxSrc,
        MixerGroup.ConductorSfx => conductorSfxSrc,
        MixerGroup.InterfaceParent => interfaceSrc,
        _ => fallbackSrc,
    };

    private static AudioSource AddSource(SceneObject root, MixerGroup group)
    {
        AudioSource source = root.Add<AudioSource>();
        source.Group = MasterMixer.Instance.FindGroup(group.ToString());
        return source;
    }

    private static AudioClip? ClipOf(SfxSound sound) => gc.soundEffects[(int)sound] ??= ShippedSounds.Find(sound.ToString());

    /// <summary>Loads all effects in advance, so that the first explosion doesn't wait for its sound.</summary>
    private static IEnumerator PreloadEffects()
    {
        Task<AudioClip?[]> loading = ShippedSounds.ReadInBackground(Enum.GetNames<SfxSound>());
        yield return Wait.For(loading);
        for (int i = 0; i < loading.Result.Length; i++) gc.soundEffects[i] ??= loading.Result[i];
    }
}
