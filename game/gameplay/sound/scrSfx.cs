namespace Tessaroon;

/// <summary>
/// Plays effects at once: clicks, jingles, explosions, previews. Made at start-up, kept across scenes, and heard in a
/// pause too. Timed sounds of a song go through the conductor instead.
/// </summary>
public sealed class scrSfx : QuorBase
{
    public static scrSfx instance { get; private set; } = null!;

    public AudioSource conductorMusicSrc = null!;
    public AudioSource hitsoundSrc = null!;
    public AudioSource sfxSrc = null!;
    public AudioSource conductorSfxSrc = null!;
    public AudioSource interfaceSrc = null!;
    public AudioSource fallbackSrc = null!;
    public float baseVolume = 1;

    /// <summary>The handler with its sources; start-up makes it and keeps it.</summary>
    public static SceneObject MakeTemplate() => new("Sfx"); // declared only

    public AudioClip? PlaySfx(AudioClip? clip, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0) => clip; // declared only
    public AudioClip? PlaySfx(HitSound hitSound, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0) => null; // declared only
    public AudioClip? PlaySfx(SfxSound sfxSound, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0) => null; // declared only
    public AudioClip? PlaySfx(string clipName, MixerGroup group = MixerGroup.Fallback, float volume = 1, float pitch = 1, float pan = 0) => null; // declared only

    /// <summary>Lets the player hear the music volume while it is being set.</summary>
    public void PlayMusicVolumePreview() { } // declared only
    public void StopMusicVolumePreview() { } // declared only
}
