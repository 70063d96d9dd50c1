/*
 * Builds the bar along the top edge and passes its clicks on to the editor. OnCreate makes the
 * file panel, the play buttons, the buttons on the right and the speed indicator, and the other
 * methods need those to exist. The bar holds no editor state of its own: the editor and the
 * preferences menu call in to update the lock, the file name or the arrangement of the buttons.
 * The file methods only forward to the file panel.
 */
namespace Tessaroon;

/// <summary>The bar above the level, with the file menu, the play buttons, the lock of the path, settings and exit.</summary>
public sealed class EditorTopBar : QuorBase
{
    private const float Height = 60, ButtonSize = 36, Margin = 44;
    /// <summary>
    /// The middle of the bar's right edge, from which negative X offsets lead inwards.
    /// </summary>
    private static readonly Vector2 rightAnchor = new(1, 0.5f);

    private Image lockIcon = null!;
    private RectTransform rewindArea = null!;
    private Button playButton = null!, shareButton = null!;
    private FileActionsPanel filePanel = null!;

    public EditorSpeedIndicator speedIndicator = null!;

    public override void OnCreate()
    {
        RectTransform bar = SceneObject.MakeRect("Bar", Transform).RectTransform;
        // The anchors span the parent's whole top edge, so the zero width in SizeDelta means as
        // wide as the parent.
        bar.AnchorMin = Vector2.UnitY;
        bar.AnchorMax = Vector2.One;
        bar.Pivot = new Vector2(0.5f, 1);
        bar.SizeDelta = new Vector2(0, Height);
        Image plate = Widgets.Plate(bar, Palette.Panel, 0);
        (plate.BorderWidth, plate.BorderColor) = (KitStyle.BorderWidth, Palette.Line);
        // Takes both parents because the menu hangs beside the bar in the hierarchy, while the
        // name that opens it sits inside the bar.
        filePanel = FileActionsPanel.Make(Transform, bar);
        editor.filenameText = filePanel.FileName;
        AddPlayButtons(bar);
        AddRightButtons(bar);
        speedIndicator = EditorSpeedIndicator.Make(Transform);
    }

    public bool IsFilePanelOpen => filePanel.IsOpen;
    public bool IsPointerOverFiles => filePanel.IsUnderPointer;
    public void ShowFilePanel(bool show) => filePanel.Show(show);
    public void ShowFileName(string name, bool isChanged) => filePanel.ShowName(name, isChanged);

    /// <summary>Shows the rewind button unless the preferences hide it. Without it, the play button is in the middle.</summary>
    public void ArrangePlayButtons()
    {
        // Also called by the preference's switch, so it must work repeatedly. With the rewind
        // button at -32 the play button moves to 24 to make room, and without it to 0, the middle.
        rewindArea.Object.SetActive(!Persistence.disableRewindButton);
        playButton.Object.RectTransform.AnchoredPosition = new Vector2(Persistence.disableRewindButton ? 0 : 24, 0);
    }

    /// <summary>Called each frame. Disables the play button if the level has only one tile.</summary>
    public void UpdatePlayButton() => playButton.IsInteractable = lm.listFloors.Count > 1;

    /// <summary>
    /// Only paints the icon; the lock itself is editor.lockPathEditing, which the button changes
    /// through LockPathEditing.
    /// </summary>
    public void ShowLock(bool isLocked)
    {
        lockIcon.Sprite = Icons.Load(isLocked ? "editor/lock" : "editor/unlock");
        lockIcon.Color = isLocked ? Palette.Coral : Color.White;
    }

    /// <summary>
    /// Activating the indicator also runs its OnEnable, which refreshes the percentage.
    /// </summary>
    public void ShowSpeed(bool isShown) => speedIndicator.Object.SetActive(isShown);

    private void AddPlayButtons(RectTransform bar)
    {
        rewindArea = Widgets.Area(bar, "Rewind", new Vector2(0.5f), new Vector2(-32, 0), new Vector2(ButtonSize));
        Widgets.IconButton(rewindArea, "editor/rewind")
            .WithTooltip("editor.name.toStart", QelEditorUtils.KeyComboToString(false, false, KeyCode.Home)).Clicked += () =>
        {
            editor.SelectFirstFloor();
            // The play button and those on the right refuse focus; this one doesn't, so focus is
            // dropped after the click.
            scnEditor.DeselectAnyUIObject();
        };
        RectTransform area = Widgets.Area(bar, "Play", new Vector2(0.5f), default, new Vector2(60, ButtonSize));
        playButton = Widgets.IconButton(area, "editor/play")
            .WithTooltip("editor.shortcuts.Play", QelEditorUtils.KeyComboToString(false, false, KeyCode.P));
        (playButton.Colors, playButton.TakesFocus) = (Widgets.AccentColors, false);
        playButton.Clicked += () => editor.Play();
        // Comes last because it needs both the rewind area and the play button.
        ArrangePlayButtons();
    }

    private void AddRightButtons(RectTransform bar)
    {
        // The X offset of the next button, counted from the right edge. Exit gets -44, and each
        // later button lies 36 plus the gap further left, so the order of the calls is the order
        // from right to left.
        float right = -Margin;
        AddButton("Exit", "editor/leave", () => editor.TryQuitToMenu())
            .WithTooltip("editor.shortcuts.TryQuitToMenu", QelEditorUtils.KeyComboToString(true, false, KeyCode.Q));
        AddButton("Settings", "editor/settings", () => controller.takeScreenshot.OrNull()?.ShowPauseMenu(true))
            .WithTooltip("editor.name.settings");
        // The tooltip is a function, so it reads the lock when it is called and not when the bar
        // is built.
        Button lockButton = AddButton("Lock", "editor/unlock", () => editor.LockPathEditing(!editor.lockPathEditing))
            .WithTooltip(static () => QelString.Get(editor.lockPathEditing ? "editor.name.pathLocked" : "editor.name.pathFree"));
        // Relies on the icon button having a child called Icon; ShowLock swaps that image.
        lockIcon = lockButton.Object.FindChild("Icon")!.Get<Image>()!;
        shareButton = Widgets.TextButton(
            Widgets.Area(bar, "Share", rightAnchor, new Vector2(right, 0), new Vector2(140, ButtonSize)),
                QelString.Get("editor.shareLevels"));
        shareButton.Clicked += () => Links.Open(OnlineServices.SupportDiscord);
        // Without an address the button would open nothing, so it is hidden when the address is
        // null or empty.
        shareButton.Object.SetActive(!string.IsNullOrEmpty(OnlineServices.SupportDiscord));

        // Moves right along as a side effect, which is why the share button can be placed after
        // the last call without further arithmetic.
        Button AddButton(string name, string icon, Action action)
        {
            RectTransform area = Widgets.Area(bar, name, rightAnchor, new Vector2(right, 0), new Vector2(ButtonSize));
            right -= ButtonSize + KitStyle.Gap;
            Button button = Widgets.IconButton(area, icon);
            button.TakesFocus = false;
            button.Clicked += action;
            return button;
        }
    }
}
