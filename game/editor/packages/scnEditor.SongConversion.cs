namespace Tessaroon;

/// <summary>Converts an mp3 song to an ogg file beside the level, which plays and starts on time on every system.</summary>
public sealed partial class scnEditor
{
    /// <summary>The mp3 file to convert, by its name in the level.</summary>
    public string songToConvert = "";

    private SongConversionWindow? conversionWindow;
    private Routine? conversion;

    /// <summary>
    /// Whether the song has the extension .mp3 and its content isn't in a common format that the game can't read, such as FLAC.
    /// </summary>
    internal static bool CanConvert(string levelPath, string song) => song.EndsWith(".mp3", StringComparison.OrdinalIgnoreCase)
        && AudioFile.DetectUnsupportedFormat(LevelFiles.Find(levelPath, song, out _)) == null;

    public void ConvertSongToOgg() => conversion = StartRoutine(ConvertSongToOggCo());

    /// <summary>Closes the window, which stops the conversion. The level keeps its song, and no new file is left.</summary>
    public void CancelSongConversion() => ShowPopup(false, PopupType.OggEncode);

    /// <summary>Closing the window in any way stops the conversion, because another level may be opened next.</summary>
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
        // An ogg file older than its source contains a former version of the song. Keep it: another level may use it.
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
        name = new LevelFolder(folder).ReserveName(source, name);
        Exception? writeError = null;
        yield return AudioclipToOggEncoder.EncodeToOgg(
            clip, 0, (float)clip.Seconds, Path.Combine(folder, name), oggConCallback, error => writeError = error);
        // Keep the clip if it is the level's current song.
        string key = AudioManager.ExternalKey(source);
        if (customLevel.currentSongKey != key) audioManager.RemoveClip(key);
        if (writeError != null)
        {
            // Report the error first, because closing the window stops this routine and clears its variables.
            ReportWriteFailure(name, writeError);
            ShowPopup(false, PopupType.OggEncode);
            yield break;
        }
        UseConvertedSong(name);
        ShowPopup(true, PopupType.ConversionSuccessful, skipAnim: true);
    }

    /// <param name="percent">0 to 100.</param>
    private void oggConCallback(float percent) => conversionWindow.OrNull()?.ShowProgress(percent);

    private void UseConvertedSong(string name)
    {
        using var scope = new SaveStateScope(this);
        levelData.songFilename = name;
        UpdateSongAndLevelSettings();
        customLevel.ReloadSong(force: true);
    }
}
