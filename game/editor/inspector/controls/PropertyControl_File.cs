namespace Tessaroon;

/// <summary>
/// Edits the name of a song, picture or video in the level's folder. It can be typed, or chosen in a system dialog; a right click
/// clears it.
/// </summary>
public sealed class PropertyControl_File : PropertyControl
{
    private static readonly Color missingFileColor = new(1, 0.45f, 0.4f);
    private const float ProblemNotificationSeconds = 5;

    private Color textColor;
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
            inputField.TextComponent.Color = isMissing ? missingFileColor : textColor;
        }
    }

    public override void Setup()
    {
        RectTransform box = Widgets.StretchedArea(Area, "Input");
        inputField = KitFields.Make(box);
        textColor = inputField.TextComponent.Color;
        RectTransform buttonArea =
            Widgets.Area(Area, "Browse", new Vector2(1, 0.5f), Vector2.Zero, new Vector2(KitStyle.ControlHeight));
        button = InspectorStyle.IconButton(buttonArea, "editor/inspector/folder");
        button.Clicked += BrowseFile;
        inputField.ChangeCompleted += typed =>
        {
            CheckIfLevelIsSaved(() => ProcessFile(typed));
            text = filename;
        };
        selectables.AddRange([inputField, button]);
    }

    public override void OnRightClick()
    {
        if (inputField.IsInteractable && EditedEvent?[propertyInfo.name] is string { Length: > 0 }) SetFile("");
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
        LevelEvent? originalEvent = EditedEvent;
        editor.ShowPopup(true, propertyInfo.fileType switch
        {
            FileType.Audio => PopupType.SaveBeforeSongImport,
            FileType.Image => PopupType.SaveBeforeImageImport,
            _ => PopupType.SaveBeforeVideoImport,
        }, next: () =>
        {
            if (EditedEvent == originalEvent) next();
        });
    }

    public void BrowseFile() => CheckIfLevelIsSaved(() => editor.StartRoutine(ChooseFile()));

    public void ProcessFile(string? newFilename)
    {
        if (newFilename == null || newFilename == filename) return;
        if (propertyInfo.fileType == FileType.Audio && scnEditor.CanConvert(levelPath, newFilename))
        {
            editor.songToConvert = newFilename;
            editor.ShowPopup(true, PopupType.OggEncode);
        }
        else SetFile(newFilename);
    }

    protected override void ApplyToLevel(LevelEvent evnt)
    {
        base.ApplyToLevel(evnt);
        if (propertyInfo.fileType == FileType.Video) customLevel.UpdateVideo();
        else if (propertyInfo.fileType == FileType.Audio)
        {
            editor.UpdateSongAndLevelSettings();
            // Load the song now, so that errors are reported immediately and not when play begins.
            customLevel.ReloadSong(force: false);
        }
        else UpdatePictureInLevel(evnt);
    }

    /// <summary>Lets the player choose a file. Ignores the choice if another event or level is shown by then.</summary>
    private IEnumerator<Wait?> ChooseFile()
    {
        LevelEvent? originalEvent = EditedEvent;
        string level = levelPath;
        Routine choosing = StartRoutine(QelEditorUtils.ShowFileSelector(propertyInfo.fileType));
        yield return Wait.For(choosing);
        if (EditedEvent != originalEvent || levelPath != level || choosing.Result is not string chosen) yield break;
        // The name is the same, but the file may have been missing, or may have changed.
        if (chosen == filename) SetFile(chosen, isNewName: false);
        else ProcessFile(chosen);
    }

    /// <param name="isNewName">
    /// Whether the name has changed. If only the file has, the level stays the same and no undo step is recorded.
    /// </param>
    private void SetFile(string name, bool isNewName = true)
    {
        text = name;
        Store(name, skipsUndoStep: !isNewName);
        // Also updates the background, tiles and other decorations that may show the file.
        if (!isNewName) customLevel.imgHolder.replacedPictureCount++;
        if (DescribeProblem(name) is { } problem) editor.ShowNotification(problem, null, ProblemNotificationSeconds);
    }

    /// <summary>The reason why the file can't be shown; null if there is none. Songs are checked while they load.</summary>
    private string? DescribeProblem(string name)
    {
        if (name.Length == 0 || propertyInfo.fileType == FileType.Audio || scrDecorationManager.IsReadyMade(name)) return null;
        LoadResult status;
        if (propertyInfo.fileType == FileType.Image) customLevel.LoadImage(name, out status);
        else LevelFiles.Find(levelPath, name, out status);
        if (status != LoadResult.Successful) return $"{QelString.Get("editor.dialog.image" + status)}: {QelUtils.SafeDisplayName(name)}";
        bool needsProgram = propertyInfo.fileType == FileType.Video && Programs.Find("ffmpeg") == null;
        return needsProgram ? QelString.Get("editor.notification.videosNeedProgram") : null;
    }

    private void UpdatePictureInLevel(LevelEvent evnt)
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
