using System.Collections;

namespace Tessaroon;

/// <summary>
/// The search, and switches for how levels are played. After a visit to the world map, the switches are off again.
/// </summary>
public sealed partial class OptionsPanelsCLS
{
    private const float FlashSeconds = 0.5f;
    private static readonly Color offFlashColor = new(0.5f, 0.5f, 0.5f, 0.7f);

    public TextField searchInputField = null!;
    public SpriteRenderer bgSprite = null!;
    private Color bgColor = Palette.Plum, bgColorSpeedTrial = Color.Hex("4A1F33");

    /// <summary>Whether search mode is active, in which the text field gets the keys.</summary>
    public bool searchMode;
    private bool wasSearching;
    /// <summary>Whether levels are shown and started as speed trials.</summary>
    public bool speedTrial;

    private IEnumerator ToggleSearchMode(bool search)
    {
        searchMode = search;
        // In search mode, the cancel key leaves the text field instead of pausing the game.
        justHidPanels = search;
        if (search && QelC.runningOnSteamDeck) yield return Wait.NextFrame;
        if (search) searchInputField.Focus();
        else searchInputField.LoseFocus();
        wasSearching = search;
    }

    /// <summary>Ends the search and clears its text, because the list was replaced.</summary>
    public void ClearSearch()
    {
        searchMode = false;
        searchInputField.Value = "";
    }

    public void ToggleSpeedTrial()
    {
        speedTrial = !speedTrial;
        // Also clear the mode of the last level played, or speed trials would be on again when the browser is reloaded.
        GCS.speedTrialMode &= speedTrial;
        scrFlash.Flash(Color.White, FlashSeconds);
        UpdateBackgroundColor();
        cls.ReloadDisplay();
    }

    private void ToggleNoFail()
    {
        GCS.useNoFail = !GCS.useNoFail;
        PlaySwitchFeedback(GCS.useNoFail, new Color(0, 1, 0, 0.3f));
    }

    private void ToggleUnlockKeyLimiter()
    {
        GCS.useUnlockKeyLimiter = !GCS.useUnlockKeyLimiter;
        PlaySwitchFeedback(GCS.useUnlockKeyLimiter, new Color(1, 0, 0, 0.3f));
    }

    /// <summary>
    /// Lets the planets react to presses again, unless a panel is open. Waits for the end of the frame, because a press that
    /// closes a panel must not move them.
    /// </summary>
    public IEnumerator EnableInputCo()
    {
        yield return Wait.EndOfFrame;
        if (!showingAnyPanel) controller.responsive = true;
    }

    private void RestoreStates()
    {
        var saved = (OptionName)Persistence.clsSortingParameter;
        sortingMethod = sortings.Contains(saved) ? saved : OptionName.Difficulty;
        Find(sortingMethod, leftOptions: true).SetState(false, true);
        speedTrial = GCS.speedTrialMode;
        foreach (Option option in rightPanelOptions)
        {
            bool isOn = option.name switch
            {
                OptionName.SpeedTrial => speedTrial,
                OptionName.NoFail => GCS.useNoFail,
                OptionName.UnlockKeyLimiter => GCS.useUnlockKeyLimiter,
                _ => false,
            };
            if (isOn) option.SetState(false, true);
        }
        UpdateBackgroundColor();
    }

    private void UpdateBackgroundColor() => bgSprite.Color = speedTrial ? bgColorSpeedTrial : bgColor;

    /// <summary>
    /// Ends search mode when the text field has lost the focus, by whatever key or click. The field gets the focus back if it was
    /// the second click of the double click that opened the panel.
    /// </summary>
    private void EndSearchIfFocusLost()
    {
        if (!wasSearching || searchInputField.IsEditing) return;
        if (Input.WentDown(KeyCode.Mouse0))
        {
            if (WasJustOpenedByClick && showingLeftPanel)
            {
                searchInputField.Focus();
                return;
            }
            // Keep the panel open, because the click may be for one of its rows.
            openedPanelUsingShortcut = false;
        }
        wasSearching = false;
        searchDeselectedFrame = Time.Frame;
        Find(OptionName.Find, leftOptions: true).SetState(showingLeftPanel, false);
    }

    private static void PlaySwitchFeedback(bool isOn, Color flash)
    {
        scrFlash.Flash(isOn ? flash : offFlashColor, FlashSeconds);
        SfxSound sound = isOn ? SfxSound.ModifierActivate : SfxSound.ModifierDeactivate;
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);
    }
}
