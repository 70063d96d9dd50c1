namespace Tessaroon;

/// <summary>Keys: those that open panels and walk in them, and shortcuts that work without.</summary>
public sealed partial class OptionsPanelsCLS
{
    /// <summary>True when the panels took the frame's keys, or one is open.</summary>
    public bool CheckInputs()
    {
        if (!Object.IsActive) return false;
        justHidPanels = false;
        if (QelInput.leftPress || QelInput.rightPress)
        {
            bool left = QelInput.leftPress;
            TogglePanel(left, left ? !showingLeftPanel : !showingRightPanel);
            return true;
        }
        return (showingAnyPanel && WalkInPanel()) || TakeShortcut() || showingAnyPanel;
    }

    /// <summary>Stops at both ends.</summary>
    public void ChangeOption(int direction)
    {
        int next = currentOptionIndex + direction;
        if (next < 0 || next >= Shown.Length) return;
        MoveCursorTo(next);
    }

    public void SelectOption(int option)
    {
        openedPanelUsingShortcut = false;
        MoveCursorTo(option);
        Option chosen = currentOption;
        // Choosing the search never ends it.
        chosen.SetState(true, chosen.name == OptionName.Find || !chosen.canBeUnselected || !chosen.selected);
    }

    public void SelectOption(OptionName name, bool leftOptions)
    {
        Option chosen = Find(name, leftOptions);
        bool isShown = leftOptions ? showingLeftPanel : showingRightPanel;
        if (isShown) MoveCursorTo(Array.IndexOf(Shown, chosen));
        chosen.Choose(isShown);
    }

    private Option Find(OptionName name, bool leftOptions) =>
        Array.Find(leftOptions ? leftPanelOptions : rightPanelOptions, option => option.name == name)!;

    private void MoveCursorTo(int option)
    {
        currentOption.SetState(false, currentOption.selected);
        currentOptionIndex = option;
        currentOption.SetState(true, currentOption.selected);
    }

    private bool WalkInPanel()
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
        if (!QelInput.mainPress || Time.Frame == searchDeselectedFrame || Time.Frame == showPanelFrame) return false;
        currentOption.Choose();
        return true;
    }

    private bool TakeShortcut()
    {
        if (Input.WentDown(KeyCode.F) && !searchMode) SearchByButton();
        else if (Input.WentDown(KeyCode.S)) SelectOption(OptionName.SpeedTrial, leftOptions: false);
        else if (Input.WentDown(KeyCode.N)) SelectOption(OptionName.NoFail, leftOptions: false);
        else if (Input.WentDown(KeyCode.Delete)) cls.DeleteLevel();
        else if (Input.WentDown(KeyCode.O)) TakeNextOrder();
        else if (openedPanelUsingShortcut)
        {
            TogglePanel(left: true, show: false);
            openedPanelUsingShortcut = false;
        }
        else return false;
        return true;
    }
}
