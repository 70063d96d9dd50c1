namespace Tessaroon;

/// <summary>The bar above the level, with the file menu, the play buttons, the lock of the path, settings and exit.</summary>
public sealed class EditorTopBar : QuorBase
{
    private const float Height = 60, ButtonSize = 36, Margin = 44;
    private static readonly Vector2 rightMiddle = new(1, 0.5f);

    private Image lockIcon = null!;
    private RectTransform rewind = null!;
    private Button play = null!, share = null!;
    private FileActionsPanel files = null!;

    public EditorSpeedIndicator speedIndicator = null!;

    public override void OnCreate()
    {
        RectTransform bar = SceneObject.Rect("Bar", Transform).RectTransform;
        (bar.AnchorMin, bar.AnchorMax, bar.Pivot, bar.SizeDelta) =
            (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1), new Vector2(0, Height));
        Image plate = Widgets.Plate(bar, Palette.Panel, 0);
        (plate.BorderWidth, plate.BorderColor) = (KitLook.EdgeWidth, Palette.Line);
        files = FileActionsPanel.Make(Transform, bar);
        editor.filenameText = files.FileName;
        AddPlayButtons(bar);
        AddRightButtons(bar);
        speedIndicator = EditorSpeedIndicator.Make(Transform);
    }

    public bool IsFilePanelOpen => files.IsOpen;
    public bool IsPointerOverFiles => files.IsUnderPointer;
    public void ShowFilePanel(bool show) => files.Show(show);
    public void ShowFileName(string name, bool isChanged) => files.ShowName(name, isChanged);

    /// <summary>Shows the rewind button unless the preferences hide it. Without it, the play button is in the middle.</summary>
    public void PlacePlayButtons()
    {
        rewind.Object.SetActive(!Persistence.disableRewindButton);
        play.Object.RectTransform.AnchoredPosition = new Vector2(Persistence.disableRewindButton ? 0 : 24, 0);
    }

    /// <summary>Called each frame. Disables the play button if the level has only one tile.</summary>
    public void Refresh() => play.IsInteractable = lm.listFloors.Count > 1;

    public void ShowLock(bool isLocked)
    {
        lockIcon.Sprite = Icons.Load(isLocked ? "editor/lock" : "editor/unlock");
        lockIcon.Color = isLocked ? Palette.Coral : Color.White;
    }

    public void ShowSpeed(bool isShown) => speedIndicator.Object.SetActive(isShown);

    private void AddPlayButtons(RectTransform bar)
    {
        rewind = Widgets.Area(bar, "Rewind", new Vector2(0.5f), new Vector2(-32, 0), new Vector2(ButtonSize));
        Widgets.IconButton(rewind, "editor/rewind")
            .Named("editor.name.toStart", QelEditorUtils.KeyComboToString(false, false, KeyCode.Home)).Clicked += () =>
        {
            editor.SelectFirstFloor();
            scnEditor.DeselectAnyUIObject();
        };
        RectTransform area = Widgets.Area(bar, "Play", new Vector2(0.5f), default, new Vector2(60, ButtonSize));
        play = Widgets.IconButton(area, "editor/play")
            .Named("editor.shortcuts.Play", QelEditorUtils.KeyComboToString(false, false, KeyCode.P));
        (play.Colors, play.TakesFocus) = (Widgets.AccentColors, false);
        play.Clicked += () => editor.Play();
        PlacePlayButtons();
    }

    private void AddRightButtons(RectTransform bar)
    {
        float right = -Margin;
        AddButton("Exit", "editor/leave", () => editor.TryQuitToMenu())
            .Named("editor.shortcuts.TryQuitToMenu", QelEditorUtils.KeyComboToString(true, false, KeyCode.Q));
        AddButton("Settings", "editor/settings", () => controller.takeScreenshot.OrNull()?.ShowPauseMenu(true))
            .Named("editor.name.settings");
        Button path = AddButton("Lock", "editor/unlock", () => editor.LockPathEditing(!editor.lockPathEditing))
            .Named(static () => QelString.Get(editor.lockPathEditing ? "editor.name.pathLocked" : "editor.name.pathFree"));
        lockIcon = path.Object.Child("Icon")!.Get<Image>()!;
        share = Widgets.TextButton(
            Widgets.Area(bar, "Share", rightMiddle, new Vector2(right, 0), new Vector2(140, ButtonSize)),
                QelString.Get("editor.shareLevels"));
        share.Clicked += () => Links.Open(MakerServices.SupportDiscord);
        share.Object.SetActive(!string.IsNullOrEmpty(MakerServices.SupportDiscord));

        Button AddButton(string name, string icon, Action action)
        {
            RectTransform area = Widgets.Area(bar, name, rightMiddle, new Vector2(right, 0), new Vector2(ButtonSize));
            right -= ButtonSize + KitLook.Gap;
            Button button = Widgets.IconButton(area, icon);
            button.TakesFocus = false;
            button.Clicked += action;
            return button;
        }
    }
}
