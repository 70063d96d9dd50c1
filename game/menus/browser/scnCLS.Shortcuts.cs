namespace Tessaroon;

/// <summary>The names of shortcuts, with their keys for who has a keyboard. Others find the same in the panels.</summary>
public sealed partial class scnCLS
{
    private bool namesKeys = HasKeyboard;

    private static bool HasKeyboard => !isMobile && !isGamepad && !Input.IsOnPad;

    internal static string NameWithKey(string textKey, KeyCode key)
    {
        string name = QelString.Get(textKey);
        return HasKeyboard ? $"{name} ({key})" : name;
    }

    /// <summary>The player may take up the game pad at any time, and put it down again.</summary>
    private void FollowKeyboard()
    {
        if (namesKeys == HasKeyboard) return;
        namesKeys = HasKeyboard;
        ShowSearchText();
        optionsPanels.UpdateOrderText();
    }
}
