/*
 * Turns the frame's key presses into panel toggles, cursor moves and option choices. CheckInputs
 * tries the panel toggles first, then the keys of an open panel, then the shortcuts, and stops at
 * the first that uses a press. The cursor is currentOptionIndex, which counts in the left panel's
 * options while that panel is open and otherwise in the right's. Choosing an option ends in
 * Option.SetState, which runs its action when the selection changes.
 */
namespace Tessaroon;

/// <summary>Keys that open the panels and move the cursor in them, and shortcuts that also work without a panel.</summary>
public sealed partial class OptionsPanelsCLS
{
    /// <summary>Handles the frame's keys. Returns whether the panels used one or a panel is open.</summary>
    public bool CheckInputs()
    {
        if (!Object.IsActive) return false;
        // A cancel press sets this again further down, so the flag lasts until the next call.
        justHidPanels = false;
        if (QelInput.leftPress || QelInput.rightPress)
        {
            bool left = QelInput.leftPress;
            TogglePanel(left, left ? !showingLeftPanel : !showingRightPanel);
            return true;
        }
        return (showingAnyPanel && HandlePanelKeys()) || HandleShortcut() || showingAnyPanel;
    }

    /// <summary>Moves the cursor to the next or previous option; stops at both ends.</summary>
    private void ChangeOption(int direction)
    {
        int next = currentOptionIndex + direction;
        if (next < 0 || next >= ShownOptions.Length) return;
        MoveCursorTo(next);
    }

    public void SelectOption(int option)
    {
        // Choosing a row keeps the panel open. OpenSearch sets the flag again after its own call.
        openedPanelUsingShortcut = false;
        MoveCursorTo(option);
        Option chosen = currentOption;
        // Choosing the search again doesn't end it.
        chosen.SetState(true, chosen.name == OptionName.Find || !chosen.canBeUnselected || !chosen.selected);
    }

    /// <summary>
    /// With its panel closed, the option is switched without a highlight and the cursor stays where
    /// it is.
    /// </summary>
    public void SelectOption(OptionName name, bool leftOptions)
    {
        Option chosen = Find(name, leftOptions);
        bool isShown = leftOptions ? showingLeftPanel : showingRightPanel;
        if (isShown) MoveCursorTo(Array.IndexOf(ShownOptions, chosen));
        chosen.Activate(isShown);
    }

    private Option Find(OptionName name, bool leftOptions) =>
        Array.Find(leftOptions ? leftPanelOptions : rightPanelOptions, option => option.name == name)!;

    /// <summary>
    /// Passes on each option's selection unchanged, so that moving the cursor runs no action.
    /// </summary>
    private void MoveCursorTo(int option)
    {
        currentOption.SetState(false, currentOption.selected);
        currentOptionIndex = option;
        currentOption.SetState(true, currentOption.selected);
    }

    private bool HandlePanelKeys()
    {
        if (QelInput.cancelPress)
        {
            HideAnyPanel();
            return justHidPanels = true;
        }
        if (QelInput.downPress || QelInput.upPress)
        {
            ChangeOption(QelInput.downPress ? 1 : -1);
            return true;
        }
        // A press in the frame that ended the search or toggled a panel must not also choose the
        // row under the cursor.
        if (!QelInput.mainPress || Time.Frame == searchDeselectedFrame || Time.Frame == showPanelFrame) return false;
        currentOption.Activate();
        return true;
    }

    private bool HandleShortcut()
    {
        if (Input.WentDown(KeyCode.F) && !searchMode) OpenSearch();
        else if (Input.WentDown(KeyCode.S)) SelectOption(OptionName.SpeedTrial, leftOptions: false);
        else if (Input.WentDown(KeyCode.N)) SelectOption(OptionName.NoFail, leftOptions: false);
        else if (Input.WentDown(KeyCode.Delete)) cls.DeleteLevel();
        else if (Input.WentDown(KeyCode.O)) SelectNextOrder();
        else if (openedPanelUsingShortcut)
        {
            TogglePanel(left: true, show: false);
            openedPanelUsingShortcut = false;
        }
        else return false;
        return true;
    }
}
