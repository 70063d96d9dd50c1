/*
 * Checks how AudioManager loads song files from disk and hands out sources for short sounds. The
 * loading tests write their files into a temporary folder; Load starts the manager's routine, and
 * WaitFor runs frames until it is done, since loading a long song takes several of them. The other
 * overload of Load also collects the messages logged meanwhile. Both go through
 * AudioManager.Instance, so a clip cached by one call can be returned by the next.
 */
using NAudio.Wave;
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Gameplay;

public sealed class AudioManagerTests : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("songs").FullName;

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void Songs_are_cached_by_path_and_modification_time()
    {
        string first = WriteSong("a/song.wav", seconds: 1), second = WriteSong("b/song.wav", seconds: 2);
        AudioClip? clip = Load(first).clip;
        Assert.Equal(1, clip!.Seconds, 3);
        Assert.Equal(2, Load(second).clip!.Seconds, 3);
        // The second song has the same file name in another folder. Getting the first clip back,
        // as the same object, shows that the whole path is compared.
        Assert.Same(clip, Load(first).clip);

        WriteSong("a/song.wav", seconds: 3);
        // Both versions may be written within the same tick of the file system's clock, so the
        // time is moved 5 seconds ahead to make the change certain to be seen.
        File.SetLastWriteTimeUtc(first, DateTime.UtcNow.AddSeconds(5));
        Assert.Equal(3, Load(first).clip!.Seconds, 3);
    }

    [Theory]
    [InlineData("gone.ogg", null, QelAudioLoadType.ErrorFileNotFound)]
    [InlineData("song.flac", "fLaC", QelAudioLoadType.ErrorFormatNotSupported)]
    [InlineData("song.OGG", "OggS, but cut", QelAudioLoadType.ErrorLoadingOggVorbis)]
    [InlineData("empty.wav", "", QelAudioLoadType.ErrorLoadingOggVorbis)]
    [InlineData("song.mp3", "ID3", QelAudioLoadType.ErrorLoadingMP3)]
    public void Songs_that_cannot_be_loaded_return_an_error_and_log_at_most_one_message(
        string name, string? content, QelAudioLoadType expected)
    {
        string path = Path.Combine(folder, name);
        if (content != null) File.WriteAllText(path, content);
        QelAudioLoadResult result = Load(path, out List<string> messages);
        Assert.Equal(new QelAudioLoadResult(expected, null), result);
        // An unsupported format is reported by the result alone. The other errors log exactly one
        // message, which must name the path.
        if (expected == QelAudioLoadType.ErrorFormatNotSupported) Assert.Empty(messages);
        else Assert.Contains(path, Assert.Single(messages));
    }

    [Theory]
    [InlineData("song.wav", 0)]
    [InlineData("song.ogg", 1)]
    public void Songs_also_load_with_a_wrong_extension_and_only_then_log_a_warning(string name, int messageCount)
    {
        // WriteSong produces WAV data whatever the name says, so song.ogg has a wrong extension:
        // it must still give a clip, at the price of one message.
        Assert.NotNull(Load(WriteSong(name, seconds: 1), out List<string> messages).clip);
        Assert.Equal(messageCount, messages.Count);
    }

    [Fact]
    public void Long_songs_load_over_several_frames_and_loading_can_be_stopped()
    {
        string path = WriteSong("long.wav", seconds: 120);
        AudioManager manager = AudioManager.Instance;
        Routine loading = manager.StartRoutine(manager.FindOrLoadAudioClipExternal(path));
        Assert.False(loading.IsDone);
        Assert.NotNull(manager.audioClipData);
        // Stops the routine while it is under way. The result then has no clip, and the next load
        // must return the full 120 seconds, so a partly read song must not stay in the cache.
        manager.StopLoadingMP3File();
        WaitFor(loading);
        Assert.Null(((QelAudioLoadResult)loading.Result!).clip);
        Assert.Equal(120, Load(path).clip!.Seconds, 3);
    }

    [Fact]
    public void Finished_sources_are_reused_and_removed_by_a_flush()
    {
        AudioManager manager = AudioManager.Instance;
        manager.audioLib["tick"] = new AudioClip("tick", new float[480], 1, 48000);
        Frames(1);
        AudioSource source = AudioManager.Play("tick", Audio.Clock + 5);
        Assert.Equal(nameof(MixerGroup.Fallback), source.Group!.Name);
        Frames(49);
        Assert.True(source.IsPlaying);
        Frames(3);
        // The clip lasts 480 / 48000 s, or 10 ms. Its source counts as playing for 49 frames while
        // it waits for its start, and must be free again three frames later.
        Assert.Same(source, AudioManager.Play("tick", Audio.Clock + 1));
        Frames(20);
        manager.FlushData();
        Frames(1);
        Assert.Empty(manager.audioSourceContainer.Children);
    }

    private static QelAudioLoadResult Load(string path, out List<string> messages)
    {
        var heard = new List<string>();
        Action<LogEntry> listener = entry => heard.Add(entry.Text);
        Log.Written += listener;
        QelAudioLoadResult result = Load(path);
        Log.Written -= listener;
        messages = heard;
        return result;
    }

    private static QelAudioLoadResult Load(string path)
    {
        AudioManager manager = AudioManager.Instance;
        Routine loading = manager.StartRoutine(manager.FindOrLoadAudioClipExternal(path));
        WaitFor(loading);
        return (QelAudioLoadResult)loading.Result!;
    }

    private static void WaitFor(Routine loading)
    {
        // Frames advances game time, while Sleep lets real time pass for work outside the frames.
        // The limit keeps a load that never ends from hanging the test run.
        for (int i = 0; i < 10_000 && !loading.IsDone; i++)
        {
            Frames(1, 0.001);
            Thread.Sleep(1);
        }
    }

    private string WriteSong(string name, int seconds)
    {
        string path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The writer is disposed on return, which completes the header before anyone reads the
        // file. An existing file of this name is replaced, which the test of modification times
        // relies on.
        using var writer = new WaveFileWriter(path, new WaveFormat(48000, 16, 2));
        // One second of stereo silence, written once for each second of the song.
        var second = new float[2 * 48000];
        for (int i = 0; i < seconds; i++) writer.WriteSamples(second, 0, second.Length);
        return path;
    }
}
