using System.Collections;

namespace Tessaroon;

/// <summary>What entries do: the search, and how levels are played, which holds as far as the world map.</summary>
public sealed partial class OptionsPanelsCLS
{
    private const float FlashSeconds = 0.5f;
    private static readonly Color switchedOff = new(0.5f, 0.5f, 0.5f, 0.7f);

    public TextField searchInputField = null!;
    public SpriteRenderer bgSprite = null!;
    public Color bgColor = Palette.Plum, bgColorSpeedTrial = Color.Hex("4A1F33");

    /// <summary>The keys belong to the search field.</summary>
    public bool searchMode;
    private bool isWriting;
    /// <summary>Levels are shown, and begun, as speed trials.</summary>
    public bool speedTrial;

    public IEnumerator ToggleSearchMode(bool search)
    {
        searchMode = search;
        // The cancel key leaves the field then, and nothing else.
        justHidPanels = search;
        if (search && QelC.runningOnSteamDeck) yield return Wait.NextFrame;
        if (search) searchInputField.Focus();
        else searchInputField.LoseFocus();
        isWriting = search;
    }

    /// <summary>The list is another one: nothing is searched in it yet.</summary>
    public void LeaveSearch()
    {
        searchMode = false;
        searchInputField.Value = "";
    }

    public void ToggleSpeedTrial()
    {
        speedTrial = !speedTrial;
        // That of the level that was played last would switch them on again at the next visit.
        GCS.speedTrialMode &= speedTrial;
        scrFlash.Flash(Color.White, FlashSeconds);
        ShowSpeedTrial();
        cls.ReloadDisplay();
    }

    public void ToggleNoFail()
    {
        GCS.useNoFail = !GCS.useNoFail;
        AnswerSwitch(GCS.useNoFail, new Color(0, 1, 0, 0.3f));
    }

    public void ToggleUnlockKeyLimiter()
    {
        GCS.useUnlockKeyLimiter = !GCS.useUnlockKeyLimiter;
        AnswerSwitch(GCS.useUnlockKeyLimiter, new Color(1, 0, 0, 0.3f));
    }

    /// <summary>A press of the frame in which the panel closes belongs to the panel.</summary>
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
        ShowSpeedTrial();
    }

    private void ShowSpeedTrial() => bgSprite.Color = speedTrial ? bgColorSpeedTrial : bgColor;

    /// <summary>Once the field has lost the keyboard, by whatever key or click.</summary>
    private void EndSearchWhenLeft()
    {
        if (!isWriting || searchInputField.IsEditing) return;
        if (Input.WentDown(KeyCode.Mouse0))
        {
            if (HasJustRisen && showingLeftPanel)
            {
                searchInputField.Focus();
                return;
            }
            // The click may be for a row.
            openedPanelUsingShortcut = false;
        }
        isWriting = false;
        searchDeselectedFrame = Time.Frame;
        Find(OptionName.Find, leftOptions: true).SetState(showingLeftPanel, false);
    }

    private static void AnswerSwitch(bool isOn, Color flash)
    {
        scrFlash.Flash(isOn ? flash : switchedOff, FlashSeconds);
        SfxSound sound = isOn ? SfxSound.ModifierActivate : SfxSound.ModifierDeactivate;
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);
    }
}
