using System.Collections;

namespace Tessaroon;

/// <summary>Loads the files that a level refers to: its song, and the pictures of its decorations.</summary>
public sealed partial class scnGame
{
    private const float SongNotFoundMessageSeconds = 1.25f, SongUnreadableMessageSeconds = 5;

    /// <summary>The song of the last attempt. If a level restarts in a new scene, the song needn't be loaded again.</summary>
    private static (string Key, AudioClip Clip)? reusableSong;

    private Routine? songLoad;

    /// <summary>Key of the conductor's current song in <see cref="AudioManager.audioLib"/>; null if there is none.</summary>
    public string? currentSongKey;

    /// <summary>
    /// Whether presses can't start a run yet, because the song is neither loaded nor known to be missing. A long song can play
    /// from its beginning while it is still being read, but a run from a checkpoint needs all of it.
    /// </summary>
    public bool isWaitingForSong => songLoad is { IsDone: false } || (GCS.checkpointNum > 0 && isReadingSong);
    public bool isReadingSong => conductor.song.Clip is { IsBeingRead: true };

    public void ReloadAssets(bool force, bool reloadDecorations)
    {
        if (isLevelEditor) UnloadPicturesOfOtherLevels();
        ReloadSong(force);
        UpdateBackgroundSprites();
        if (reloadDecorations && force) UpdateDecorationObjects(reloadDecorations: false);
        else if (reloadDecorations) decManager.ResetDecorations();
        UpdateFloorSprites();
        SetBackground();
        if (force) UpdateVideo();
    }

    public void UpdateDecorationObjects(bool reloadDecorations)
    {
        if (controller.visualQuality == VisualQuality.Low && isOfficialLevel && !levelIsSarvelSkip) return;
        decManager.ClearDecorations();
        foreach (LevelEvent decoration in decorations)
        {
            if (!decoration.active) continue;
            if (reloadDecorations) decManager.CreateDecoration(decoration, out _);
            else LoadDecorationImage(decoration);
        }
        // Hundreds of events may show the same few pictures. Load each picture only once, because every call accesses the disk.
        foreach (LevelEvent evnt in levelData.EventsOf(LevelEventType.MoveDecorations).DistinctBy(static evnt => evnt["decorationImage"]))
            LoadDecorationImage(evnt);
    }

    /// <summary>
    /// Unloads the pictures of other levels. The editor may open many levels, each with hundreds of megabytes of pictures.
    /// </summary>
    private void UnloadPicturesOfOtherLevels()
    {
        imgHolder.MarkAllUnused(except: FileReferences.In(levelData).ToHashSet<string?>());
        imgHolder.Unload(onlyIfUnused: true);
    }

    public void ReloadSong(bool force)
    {
        songLoad?.Stop();
        songLoad = null;
        string? name = isInternalLevel && levelPath == "1-X" && IsHalloweenWeek() ? QelConstants.halloweenMusic : levelData.songFilename;
        if (string.IsNullOrEmpty(name)) UnloadSong();
        else songLoad = StartRoutine(LoadSong(name, force));
    }

    public void KeepSongForNextScene()
    {
        if (currentSongKey != null && conductor.song.Clip is { } clip) reusableSong = (currentSongKey, clip);
    }

    private void UnloadSong()
    {
        // Take the clip from the audio source first, which would otherwise keep its samples in memory.
        conductor.song.Clip = null;
        if (!string.IsNullOrEmpty(currentSongKey)) audioManager.RemoveClip(currentSongKey);
        currentSongKey = null;
    }

    private IEnumerator LoadSong(string name, bool force)
    {
        string? path = isInternalLevel
            ? ShippedSounds.FindPathInLevelFolder(name, controller.levelName!)
            : LevelFiles.Find(levelFilePath, name, out _);
        string key = path == null ? "" : AudioManager.ExternalKey(path);
        if (!force && key == currentSongKey) yield break;
        UnloadSong();
        if (reusableSong is { } last && last.Key == key) audioManager.audioLib[key] = last.Clip;
        reusableSong = null;
        if (path != null) yield return audioManager.FindOrLoadAudioClipExternal(path, mp3Streaming: true);
        if (audioManager.audioLib.TryGetValue(key, out AudioClip? clip))
        {
            conductor.song.Clip = clip;
            currentSongKey = key;
            yield break;
        }
        string displayName = QelUtils.SafeDisplayName(name);
        // Programs that save music from videos often name any format "mp3", so show the player the real format.
        if (AudioFile.DetectUnsupportedFormat(path) is { } format && !name.EndsWith(format, StringComparison.OrdinalIgnoreCase))
            displayName += $" ({format})";
        string text = QelString.Get(path == null ? "editor.notification.songNotFound" : "editor.notification.songUnreadable",
            new Dictionary<string, object?> { ["file"] = displayName });
        if (isLevelEditor) editor.ShowNotification(text, null, path == null ? SongNotFoundMessageSeconds : SongUnreadableMessageSeconds);
        else
        {
            Log.Warning($"The song \"{name}\" of {levelPath} is missing or broken; the level goes on without it");
            Notification.instance.ShowSongMissing(text);
        }
    }

    private void LoadDecorationImage(LevelEvent evnt)
    {
        if (evnt["decorationImage"] is not string name || name.Length == 0) return;
        if (scrDecorationManager.IsReadyMade(name) || IsNotASarvelSkipMandatorySprite(name)) return;
        LoadImage(name, out _);
    }

    /// <summary>
    /// Loads a picture by the name that the level uses. While opening a level, the editor collects the failures and then reports
    /// them.
    /// </summary>
    internal TextureManager.CustomSprite? LoadImage(string name, out LoadResult status)
    {
        TextureManager.CustomSprite? sprite =
            LevelFiles.Find(levelFilePath, name, out status) is { } path ? imgHolder.AddSprite(name, path, out status) : null;
        if (isLevelEditor) editor.UpdateImageLoadResult(name, status);
        return sprite;
    }

    /// <summary>
    /// Called before any picture is read, except when a built-in level is played. Limits the sizes of the pictures, because a
    /// level may use more than fits into memory.
    /// </summary>
    public void LimitPictureSizes() => imgHolder.CalculatePixelLimit(FileReferences.In(levelData, isMain: false)
        .Select(name => LevelFiles.Find(levelFilePath, name, out _)).OfType<string>());
}
