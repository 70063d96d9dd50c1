using System.Collections;

namespace Tessaroon;

/// <summary>
/// Finds, loads and caches sound clips, and plays them at an exact time of <see cref="Audio.Clock"/>. All timed sounds of a level
/// except the song go through it. Each scene has one manager, which is created on first use.
/// </summary>
public sealed class AudioManager : Component
{
    private static AudioManager? _instance;

    /// <summary>Sources passed to <see cref="RegisterSource"/>, by the clock time at which their clip ends.</summary>
    public PriorityQueue<AudioSource, double> liveSources = new();
    /// <summary>Sources that have finished. They are deactivated until they are reused.</summary>
    public Queue<AudioSource> reusableSources = new();
    public Transform audioSourceContainer = null!;

    /// <summary>The clips by name, or by <see cref="ExternalKey"/> if they were loaded by their path.</summary>
    public Dictionary<string, AudioClip> audioLib = [];
    /// <summary>Number of clips loaded from the game's own sounds.</summary>
    public int audioClipsLoaded;
    /// <summary>The song file that is being decoded, if any.</summary>
    public AudioClipData? audioClipData;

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
        if (!Audio.IsPaused) RecycleFinishedSources();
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
        RegisterSource(source, time);
        return source;
    }

    /// <summary>A source with this clip, at normal pitch and full volume, which isn't playing yet.</summary>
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
    /// Registers a playing source, so that <see cref="StopAllSounds"/> can stop it. It is reused when it has finished.
    /// </summary>
    public void RegisterSource(AudioSource source, double startTime) =>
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

    private void RecycleFinishedSources()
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

    /// <summary>
    /// The name under which a clip that was loaded by its path is kept. It contains folder and modification time, because two
    /// levels may both call their song "song.ogg", and a song must be loaded again after it was edited.
    /// </summary>
    public static string ExternalKey(string path, SoundPart? part = null)
    {
        string fullPath = Path.GetFullPath(path);
        return $"{fullPath}@{File.GetLastWriteTimeUtc(fullPath).Ticks}{part}{GCS.ExternalSoundSuffix}";
    }

    /// <summary>Null if there is no such clip. Searches the folder of a built-in level if its name is given.</summary>
    public AudioClip? FindOrLoadAudioClip(string clipName, string? internalLevelName = null)
    {
        if (audioLib.TryGetValue(clipName, out AudioClip? cached)) return cached;
        AudioClip? clip = internalLevelName == null
            ? ShippedSounds.Find(clipName)
            : ShippedSounds.ReadFromLevelFolder(clipName, internalLevelName);
        if (clip == null) return null;
        audioClipsLoaded++;
        return audioLib[clipName] = clip;
    }

    /// <summary>
    /// Loads a sound file over several frames, while a worker thread decodes it; the last value is a
    /// <see cref="QelAudioLoadResult"/>.
    /// </summary>
    /// <param name="mp3Streaming">
    /// Whether a long song is returned as soon as it can play, while the rest is still being read.
    /// </param>
    /// <param name="part">The section to read; null for the whole file.</param>
    public IEnumerator FindOrLoadAudioClipExternal(string path, bool mp3Streaming = false, SoundPart? part = null)
    {
        string key = ExternalKey(path, part);
        if (audioLib.TryGetValue(key, out AudioClip? cached))
        {
            if (!mp3Streaming) yield return Wait.Until(() => !cached.IsBeingRead);
            yield return new QelAudioLoadResult(QelAudioLoadType.SuccessExternalClipLoaded, cached);
            yield break;
        }
        if (FindFileError(path) is { } failure)
        {
            yield return new QelAudioLoadResult(failure, null);
            yield break;
        }

        AudioClipData data = audioClipData = mp3Streaming ? new QelMP3Stream(path, key) : new AudioClipData(path, key, part);
        try
        {
            yield return Wait.For(data.completion);
        }
        finally
        {
            if (!data.isReadyOrFailed) data.StopLoading();
            if (audioClipData == data) audioClipData = null;
        }
        if (data.clip is { } clip)
        {
            audioLib[key] = clip;
            WarnOfWrongExtension(path);
        }
        else if (!data.stop)
        {
            string format = ExtensionOf(path) == ".mp3" ? "mp3" : "ogg";
            Log.Warning($"Audio is invalid for url: {path}. Make sure is a valid {format} format. {data.errorMessage}");
        }
        yield return new QelAudioLoadResult(ResultTypeOf(data), data.clip);
    }

    /// <summary>Removes a clip from the library, so that its samples can be freed.</summary>
    public void RemoveClip(string key) => Garbage.ReportReleased(RemoveAndGetSize(key));

    /// <summary>
    /// Removes the clip and returns its size in bytes. This is a separate method, because a local variable could keep the clip
    /// from being garbage-collected.
    /// </summary>
    private long RemoveAndGetSize(string key)
    {
        if (!audioLib.Remove(key, out AudioClip? clip)) return 0;
        clip.Destroy();
        return sizeof(float) * clip.Samples.LongLength;
    }

    public void StopLoadingMP3File()
    {
        audioClipData?.StopLoading();
        audioClipData = null;
    }

    private static QelAudioLoadType? FindFileError(string path)
    {
        if (!File.Exists(path))
        {
            Log.Warning($"AudioClip couldn't be found on url: {path}");
            return QelAudioLoadType.ErrorFileNotFound;
        }
        return GCS.SupportedAudioFiles.Contains(ExtensionOf(path).TrimStart('.'))
            ? null
            : QelAudioLoadType.ErrorFormatNotSupported;
    }

    /// <summary>
    /// Warns if the extension is that of another format. The file plays here, but perhaps not where the level is shared.
    /// </summary>
    private static void WarnOfWrongExtension(string path)
    {
        // The file may have been deleted while it was being read.
        if (!File.Exists(path)) return;
        AudioFormat format = AudioFile.DetectFormat(path);
        // Compare only three letters, because AIFF files end in .aif or .aiff.
        string expectedExtension = $".{format}"[..4];
        if (!ExtensionOf(path).StartsWith(expectedExtension, StringComparison.OrdinalIgnoreCase))
            Log.Warning($"{path} is named like another kind of file: it holds {format}");
    }

    private static QelAudioLoadType ResultTypeOf(AudioClipData data)
    {
        if (data.loaded) return QelAudioLoadType.SuccessExternalClipLoaded;
        return ExtensionOf(data.path) == ".mp3" ? QelAudioLoadType.ErrorLoadingMP3 : QelAudioLoadType.ErrorLoadingOggVorbis;
    }

    private static string ExtensionOf(string path) => Path.GetExtension(path).ToLowerInvariant();
}
