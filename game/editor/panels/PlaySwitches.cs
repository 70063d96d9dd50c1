namespace Tessaroon;

/// <summary>
/// The settings of a playtest: difficulty, autoplay (the mascot), no-fail, and whether any number of keys may be used, which is
/// hidden while editing. During play, only autoplay can be changed. The difficulty is replaced by a button that leads back to
/// editing, and the other switches are only shown if they are on.
/// </summary>
public sealed class PlaySwitches : QuorBase
{
    private const float Height = 68, Size = 38;

    private EditorDifficultySelector difficulty = null!;
    private Button noFailButton = null!, anyKeysButton = null!;
    private Image plate = null!;
    private SceneObject backToEditingButton = null!;
    private bool isChangeable = true;

    public EditorMascot Mascot { get; private set; } = null!;

    public override void OnCreate()
    {
        RectTransform bar = Widgets.Area(Transform, "Switches", Vector2.UnitX, Vector2.Zero, new Vector2(340, Height));
        plate = KitStyle.PanelBackground(bar);
        RectTransform difficultyArea = Widgets.Area(bar, "Difficulty", new Vector2(0, 0.5f), new Vector2(38, 0), new Vector2(128, 40));
        difficulty = EditorDifficultySelector.Make(difficultyArea);
        Mascot = EditorMascot.Make(AddSwitchArea(0));
        noFailButton = AddButton(1, "no-fail", () => editor.ToggleNoFail())
            .WithTooltip("cls.option.NoFail", QelEditorUtils.KeyComboToString(false, false, alt: true, KeyCode.N));
        backToEditingButton = AddBackToEditingButton(bar);
        anyKeysButton = AddButton(2, "all-keys", () => editor.ToggleUnlockKeyLimiter()).WithTooltip("editor.name.anyKeys");

        RectTransform AddSwitchArea(int index) => Widgets.Area(
            bar, "Switch", new Vector2(1, 0.5f), new Vector2(-44 - (2 - index) * (Size + 6), 0), new Vector2(Size));
        Button AddButton(int index, string icon, Action action)
        {
            Button button = Widgets.IconButton(AddSwitchArea(index), icon);
            button.TakesFocus = false;
            button.Clicked += action;
            return button;
        }
    }

    /// <summary>
    /// Adds the button that leads back to editing, in the place of the difficulty. It is only as wide as its text, because clicks
    /// beside it count as presses. Long texts are shrunk, so that the second click of a double click hits the bar, not the level
    /// behind it.
    /// </summary>
    private static SceneObject AddBackToEditingButton(RectTransform bar)
    {
        const int left = 4, right = 154, height = 30;
        RectTransform area = Widgets.Area(bar, "Way Back", new Vector2(0, 0.5f), default, default);
        Text text = Widgets.Label(area, KitStyle.LabelSize, TextAlign.Right, Font.SemiBold);
        text.OutlineWidth = 2.5f;
        text.OutlineColor = Palette.Ink;
        text.Wraps = false;
        text.TakesPointer = true;
        text.Content = QelString.Get("editor.backToEditing");
        float width = MathF.Min(MathF.Ceiling(text.PreferredSize.X), right - left);
        text.MinFontSize = KitStyle.MinTextSize;
        (area.AnchoredPosition, area.SizeDelta) = (new Vector2(right - width, 0), new Vector2(width, height));
        var button = area.Add<Button>();
        button.TakesFocus = false;
        button.Clicked += () => editor.SwitchToEditMode();
        return area.Object;
    }

    /// <summary>
    /// Enables the switches for editing. During play all but autoplay are disabled, because they would change the run.
    /// </summary>
    public void SetChangeable(bool changeable)
    {
        difficulty.SetChangeable(changeable);
        backToEditingButton.SetActive(!changeable);
        plate.Enabled = isChangeable = noFailButton.IsInteractable = anyKeysButton.IsInteractable = changeable;
        UpdateSwitches();
    }

    /// <summary>Called after no-fail or the limit of keys was switched. Updates the switches and plays a sound.</summary>
    public void OnSwitched(bool isOn)
    {
        UpdateSwitches();
        scrSfx.instance.OrNull()?.PlaySfx(
            isOn ? SfxSound.ModifierActivate : SfxSound.ModifierDeactivate, MixerGroup.InterfaceParent);
    }

    /// <summary>
    /// Updates the switches for no-fail and the limit of keys. Called after one of them or autoplay has changed, and when play
    /// begins or ends.
    /// </summary>
    public void UpdateSwitches()
    {
        ShowState(noFailButton, controller.noFail);
        ShowState(anyKeysButton, controller.unlockKeyLimiter);
        noFailButton.Object.SetActive(isChangeable || controller.noFail);
        anyKeysButton.Object.SetActive(
            isChangeable ? Persistence.showUnlockKeyLimiterButton : controller.unlockKeyLimiter && !QelC.auto);
    }

    private static void ShowState(Button button, bool isOn) =>
        button.Object.FindChild("Icon")!.Get<Image>()!.Color = isOn ? Palette.Mint : Palette.Off;
}
