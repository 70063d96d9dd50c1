namespace Tessaroon;

/// <summary>An mp3 song becomes an ogg file beside the level: others may only play those, and they keep their start.</summary>
public sealed partial class scnEditor
{
    /// <summary>The mp3 file that waits for it, as the level names it.</summary>
    public string songToConvert = "";

    private SongConversionWindow? conversionWindow;
    private Routine? conversion;

    /// <summary>An mp3 song, and not what is only called so.</summary>
    internal static bool MayConvert(string levelPath, string song) => song.EndsWith(".mp3", StringComparison.OrdinalIgnoreCase)
        && AudioFile.ForeignFormatOf(LevelFiles.Find(levelPath, song, out _)) == null;

    public void ConvertSongToOgg() => conversion = StartRoutine(ConvertSongToOggCo());

    /// <summary>The level keeps its song, and nothing of the new file stays.</summary>
    public void CancelSongConversion() => ShowPopup(false, PopupType.OggEncode);

    /// <summary>However it is closed, the conversion ends with it: another level may be open next.</summary>
    internal Popup MakeConversionWindow()
    {
        conversionWindow = SongConversionWindow.Make(popups.Transform);
        conversionWindow.Popup.Closed += () => conversion?.Stop();
        return conversionWindow.Popup;
    }

    private IEnumerator<object?> ConvertSongToOggCo()
    {
        oggConCallback(0);
        string level = customLevel.levelPath, folder = Path.GetDirectoryName(level)!;
        string name = Path.GetFileNameWithoutExtension(songToConvert.Replace('\\', '/')) + ".ogg";
        string? source = LevelFiles.Find(level, songToConvert, out _);
        // One that is older than its source has the song as it was before. It stays: another level may use it.
        if (LevelFiles.Find(level, name, out _) is { } converted
            && (source == null || File.GetLastWriteTimeUtc(converted) >= File.GetLastWriteTimeUtc(source)))
        {
            Log.Message($"{converted} already exists! defaulting to that...");
            UseConvertedSong(name);
            ShowNotificationPopup(QelString.Get("editor.notification.oggAlreadyExists"));
            ShowPopup(false, PopupType.OggEncode);
            yield break;
        }
        if (source == null)
        {
            ShowPopup(true, PopupType.ConversionError, skipAnim: true);
            yield break;
        }
        var loading = new CoroutineWithData(this, audioManager.FindOrLoadAudioClipExternal(source));
        yield return Wait.For(loading.coroutine);
        if (loading.result is not QelAudioLoadResult { clip: { } clip })
        {
            ShowPopup(true, PopupType.ConversionError, skipAnim: true);
            yield break;
        }
        name = new LevelFolder(folder).NameFor(source, name);
        Exception? trouble = null;
        yield return AudioclipToOggEncoder.EncodeToOgg(
            clip, 0, (float)clip.Seconds, Path.Combine(folder, name), oggConCallback, error => trouble = error);
        // The song that plays now may be this very clip.
        string key = AudioManager.ExternalKey(source);
        if (customLevel.currentSongKey != key) audioManager.RemoveClip(key);
        if (trouble != null)
        {
            // First: a routine that is stopped from within loses its variables.
            TellWritingFailed(name, trouble);
            ShowPopup(false, PopupType.OggEncode);
            yield break;
        }
        UseConvertedSong(name);
        ShowPopup(true, PopupType.ConversionSuccessful, skipAnim: true);
    }

    /// <param name="percent">0 to 100.</param>
    public void oggConCallback(float percent) => conversionWindow.OrNull()?.ShowProgress(percent);

    private void UseConvertedSong(string name)
    {
        using var scope = new SaveStateScope(this);
        levelData.songFilename = name;
        UpdateSongAndLevelSettings();
        customLevel.ReloadSong(force: true);
    }
}
