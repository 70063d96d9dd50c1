namespace Tessaroon;

/// <summary>
/// Edits the name of a song, picture or video in the level's folder. It can be typed, or chosen in a system dialog; a right click
/// clears it.
/// </summary>
public sealed class PropertyControl_File : PropertyControl
{
    /// <summary>Text colour of a name without a file.</summary>
    private static readonly Color missing = new(1, 0.45f, 0.4f);
    private const float TroubleSeconds = 5;

    private Color ink;
    public TextField inputField = null!;
    public Button button = null!;
    /// <summary>The name that the event holds.</summary>
    public string filename = "";

    public override string text
    {
        get => inputField.Value;
        set
        {
            inputField.Value = filename = value;
            bool isMissing = value.Length > 0 && !scrDecorationManager.IsReadyMade(value) && LevelFiles.Find(levelPath, value, out _) == null;
            inputField.Letters.Color = isMissing ? missing : ink;
        }
    }

    public override void Setup()
    {
        RectTransform box = Widgets.Filling(Area, "Input");
        inputField = KitFields.Make(box);
        ink = inputField.Letters.Color;
        RectTransform place =
            Widgets.Area(Area, "Browse", new Vector2(1, 0.5f), Vector2.Zero, new Vector2(KitLook.ControlHeight));
        button = InspectorLook.IconButton(place, "editor/inspector/folder");
        button.Clicked += BrowseFile;
        inputField.Ended += typed =>
        {
            CheckIfLevelIsSaved(() => ProcessFile(typed));
            text = filename;
        };
        selectables.AddRange([inputField, button]);
    }

    public override void OnRightClick()
    {
        if (inputField.IsInteractable && Edited?[propertyInfo.name] is string { Length: > 0 }) Take("");
    }

    /// <summary>Asks the player to save a new level first, because files are stored beside the level.</summary>
    /// <param name="next">
    /// Runs immediately if the level has a file, otherwise after saving, if the same event is still shown.
    /// </param>
    public void CheckIfLevelIsSaved(Action next)
    {
        if (!string.IsNullOrEmpty(levelPath))
        {
            next();
            return;
        }
        LevelEvent? asking = Edited;
        editor.ShowPopup(true, propertyInfo.fileType switch
        {
            FileType.Audio => PopupType.SaveBeforeSongImport,
            FileType.Image => PopupType.SaveBeforeImageImport,
            _ => PopupType.SaveBeforeVideoImport,
        }, next: () =>
        {
            if (Edited == asking) next();
        });
    }

    public void BrowseFile() => CheckIfLevelIsSaved(() => editor.StartRoutine(ChooseFile()));

    public void ProcessFile(string? newFilename)
    {
        if (newFilename == null || newFilename == filename) return;
        if (propertyInfo.fileType == FileType.Audio && scnEditor.MayConvert(levelPath, newFilename))
        {
            editor.songToConvert = newFilename;
            editor.ShowPopup(true, PopupType.OggEncode);
        }
        else Take(newFilename);
    }

    protected override void ShowInLevel(LevelEvent evnt)
    {
        base.ShowInLevel(evnt);
        if (propertyInfo.fileType == FileType.Video) customLevel.UpdateVideo();
        else if (propertyInfo.fileType == FileType.Audio)
        {
            editor.UpdateSongAndLevelSettings();
            // Load the song now, so that errors are reported immediately and not when play begins.
            customLevel.ReloadSong(force: false);
        }
        else ShowPicture(evnt);
    }

    /// <summary>Lets the player choose a file. Ignores the choice if another event or level is shown by then.</summary>
    private IEnumerator<Wait?> ChooseFile()
    {
        LevelEvent? asking = Edited;
        string level = levelPath;
        Routine choosing = StartRoutine(QelEditorUtils.ShowFileSelector(propertyInfo.fileType));
        yield return Wait.For(choosing);
        if (Edited != asking || levelPath != level || choosing.Result is not string chosen) yield break;
        // The name is the same, but the file may have been missing, or may have changed.
        if (chosen == filename) Take(chosen, isNew: false);
        else ProcessFile(chosen);
    }

    /// <param name="isNew">
    /// Whether the name has changed. If only the file has, the level stays the same and no undo step is recorded.
    /// </param>
    private void Take(string name, bool isNew = true)
    {
        text = name;
        Store(name, goesOn: !isNew);
        // Also updates the background, tiles and other decorations that may show the file.
        if (!isNew) customLevel.imgHolder.replacedCount++;
        if (TroubleWith(name) is { } trouble) editor.ShowNotification(trouble, null, TroubleSeconds);
    }

    /// <summary>The reason why the file can't be shown; null if there is none. Songs are checked while they load.</summary>
    private string? TroubleWith(string name)
    {
        if (name.Length == 0 || propertyInfo.fileType == FileType.Audio || scrDecorationManager.IsReadyMade(name)) return null;
        LoadResult status;
        if (propertyInfo.fileType == FileType.Image) customLevel.LoadImage(name, out status);
        else LevelFiles.Find(levelPath, name, out status);
        if (status != LoadResult.Successful) return $"{QelString.Get("editor.dialog.image" + status)}: {QelUtils.PlainName(name)}";
        bool needsProgram = propertyInfo.fileType == FileType.Video && Programs.Find("ffmpeg") == null;
        return needsProgram ? QelString.Get("editor.notification.videosNeedProgram") : null;
    }

    private void ShowPicture(LevelEvent evnt)
    {
        if (evnt.eventType == LevelEventType.AddParticle
            && editor.particleEditor.Object.IsActive) editor.particleEditor.SetEvent(evnt);
        if (evnt.IsDecoration || evnt.eventType == LevelEventType.BackgroundSettings) return;
        if (evnt.eventType == LevelEventType.MoveDecorations && filename.Length > 0)
            customLevel.LoadImage(filename, out _);
        else if (evnt.eventType == LevelEventType.ColorTrack || propertyInfo.affectsFloors)
        {
            customLevel.UpdateFloorSprites();
            editor.ApplyEventsToFloors();
        }
        else customLevel.UpdateBackgroundSprites();
    }
}
