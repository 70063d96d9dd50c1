namespace Tessaroon;

/// <summary>
/// The name of a song, picture or video beside the level: typed, or chosen in the system's dialog. A right click clears it.
/// </summary>
public sealed class PropertyControl_File : PropertyControl
{
    /// <summary>Of a name for which there is no file.</summary>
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

    /// <summary>Files lie beside the level, so a new one has to be saved first.</summary>
    /// <param name="next">Runs at once if the level has a file, else after the save if the same event is still shown.</param>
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
            // What is wrong with a song is told while it loads: better now than when play begins.
            customLevel.ReloadSong(force: false);
        }
        else ShowPicture(evnt);
    }

    /// <summary>For the event that the button was pressed for: others can be selected while the dialog is open.</summary>
    private IEnumerator<Wait?> ChooseFile()
    {
        LevelEvent? asking = Edited;
        string level = levelPath;
        Routine choosing = StartRoutine(QelEditorUtils.ShowFileSelector(propertyInfo.fileType));
        yield return Wait.For(choosing);
        if (Edited != asking || levelPath != level || choosing.Result is not string chosen) yield break;
        // It may have been missing until now, or have changed.
        if (chosen == filename) Take(chosen, isNew: false);
        else ProcessFile(chosen);
    }

    /// <param name="isNew">Else the level stays as it is, and only what it shows is another.</param>
    private void Take(string name, bool isNew = true)
    {
        text = name;
        Store(name, goesOn: !isNew);
        // Background, tiles and other decorations may show it too.
        if (!isNew) customLevel.imgHolder.replacedCount++;
        if (TroubleWith(name) is { } trouble) editor.ShowNotification(trouble, null, TroubleSeconds);
    }

    /// <summary>Why nothing will be seen of the file. Songs are looked for while they load.</summary>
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
