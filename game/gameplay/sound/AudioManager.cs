using System.Collections;

namespace Tessaroon;

/// <summary>
/// Finds, loads and keeps sound clips, and plays them at an exact time of the output's clock. The conductor hands it every
/// timed sound of a level; one manager lives in each scene and is made on first use.
/// </summary>
public sealed class AudioManager : QuorBase
{
    private static AudioManager? _instance;

    /// <summary>The clips by name; those from files outside the game by <see cref="ExternalKey"/>.</summary>
    public Dictionary<string, AudioClip> audioLib = [];
    /// <summary>Sources handed out by <see cref="Play"/>, by the clock time at which they end.</summary>
    public PriorityQueue<AudioSource, double> liveSources = new();
    public Queue<AudioSource> reusableSources = new();
    /// <summary>The file that is being decoded, if any.</summary>
    public AudioClipData? audioClipData;
    public int audioClipsLoaded;

    public static AudioManager Instance => _instance.OrNull() ?? (_instance = new SceneObject("AudioManager").Add<AudioManager>());

    public MasterMixer Mixer { get; } = new();
    public AudioGroup fallbackMixerGroup => Mixer.FindGroup("Fallback")!;

    /// <summary>The name under which a clip from a file outside the game is kept: the same file changed on disk gets another.</summary>
    public static string ExternalKey(string path) => path; // declared only

    /// <summary>Starts a clip exactly at a time of <see cref="Audio.Clock"/>.</summary>
    public static AudioSource Play(string snd, double time, AudioGroup? group = null, float volume = 1, int priority = 128) => Instance.MakeSource(snd); // declared only

    /// <summary>A source that holds the clip and does not play yet.</summary>
    public AudioSource MakeSource(string clipName) => new SceneObject(clipName).Add<AudioSource>(); // declared only

    /// <summary>Null when there is no such clip. A built-in level's name looks in that level's folder.</summary>
    public AudioClip? FindOrLoadAudioClip(string clipName, string? internalLevelName = null) => null; // declared only

    /// <summary>Loads a sound file over several frames; the last value is a <see cref="QelAudioLoadResult"/>.</summary>
    public IEnumerator FindOrLoadAudioClipExternal(string path, bool mp3Streaming = false, float length = 0)
    {
        yield return new QelAudioLoadResult(QelAudioLoadType.ErrorFileNotFound, null); // declared only
    }

    /// <summary>Takes a clip out of the library and lets go of its samples.</summary>
    public void RemoveClip(string key) { } // declared only

    public void StopAllSounds() { } // declared only

    /// <summary>Forgets all clips and sources, as between levels.</summary>
    public void FlushData() { } // declared only

    public void StopLoadingMP3File() { } // declared only
}
