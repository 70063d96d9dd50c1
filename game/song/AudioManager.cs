namespace Tessaroon;

/// <summary>
/// Finds, loads and keeps sound clips, and plays them at an exact time of the output's clock. The conductor hands it every
/// timed sound of a level; one manager lives in each scene and is made on first use.
/// </summary>
public sealed partial class AudioManager : Component
{
    private static AudioManager? _instance;

    /// <summary>Sources handed out by <see cref="Play"/>, by the clock time at which they end.</summary>
    public PriorityQueue<AudioSource, double> liveSources = new();
    /// <summary>Sources that have played and wait, switched off, to play again.</summary>
    public Queue<AudioSource> reusableSources = new();
    public Transform audioSourceContainer = null!;

    public static AudioManager Instance =>
        _instance.OrNull() ?? World.FindObject("AudioManager")?.Get<AudioManager>()
            ?? new SceneObject("AudioManager").Add<AudioManager>();

    public MasterMixer Mixer => MasterMixer.Instance;
    public AudioGroup fallbackMixerGroup => Mixer.FindGroup(nameof(MixerGroup.Fallback))!;

    public override void OnCreate()
    {
        _instance = this;
        audioSourceContainer = QelUtils.SpawnIfNotFound("AudioSource Container").Transform;
    }

    public override void Update()
    {
        if (!Audio.IsPaused) TakeBackSources();
    }

    /// <summary>Starts a clip exactly at a time of <see cref="Audio.Clock"/>.</summary>
    public static AudioSource Play(string snd, double time, AudioGroup? group = null, float volume = 1, int priority = 128) =>
        Instance._Play(snd, time, group, volume, priority);

    public AudioSource _Play(string snd, double time, AudioGroup? group, float volume, int priority)
    {
        AudioSource source = MakeSource(snd);
        source.Group = group ?? fallbackMixerGroup;
        source.Volume = volume;
        source.Priority = priority;
        source.PlayScheduled(time);
        KeepUntilOver(source, time);
        return source;
    }

    /// <summary>A source that holds the clip, with the settings of a new one, and does not play yet.</summary>
    public AudioSource MakeSource(string clipName)
    {
        if (!reusableSources.TryDequeue(out AudioSource? source))
            source = new SceneObject("Audio Source", audioSourceContainer).Add<AudioSource>();
        source.Object.SetActive(true);
        source.Clip = FindOrLoadAudioClip(clipName);
        source.Pitch = 1;
        source.Pan = 0;
        source.Volume = 1;
        source.IsLooping = false;
        source.Group = Mixer.FindGroup(nameof(MixerGroup.ConductorHitsounds));
        return source;
    }

    /// <summary>
    /// Counts a source among those that play, so that <see cref="StopAllSounds"/> reaches it and it is used again.
    /// </summary>
    public void KeepUntilOver(AudioSource source, double startTime) =>
        liveSources.Enqueue(source, startTime + (source.Clip?.Seconds ?? double.PositiveInfinity));

    public void StopAllSounds()
    {
        while (liveSources.TryDequeue(out AudioSource? source, out _))
            if (source.Exists()) source.Object.Destroy(atOnce: true);
    }

    /// <summary>Forgets all clips and sources, as between levels.</summary>
    public void FlushData()
    {
        StopAllSounds();
        while (reusableSources.TryDequeue(out AudioSource? source))
            if (source.Exists()) source.Object.Destroy();
        audioLib.Clear();
    }

    private void TakeBackSources()
    {
        while (liveSources.TryPeek(out AudioSource? source, out _))
        {
            if (source.Exists())
            {
                if (source.IsPlaying) return;
                source.Stop();
                source.Clip = null;
                source.Object.SetActive(false);
                reusableSources.Enqueue(source);
            }
            liveSources.Dequeue();
        }
    }
}
