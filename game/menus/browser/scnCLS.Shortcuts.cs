namespace Tessaroon;

/// <summary>Labels for actions that have a shortcut. They name the key, except on phones and with game pads.</summary>
public sealed partial class scnCLS
{
    private bool areKeysInLabels = HasKeyboard;

    private static bool HasKeyboard => !isMobile && !isGamepad && !Input.IsUsingPad;

    internal static string LabelWithKey(string textKey, KeyCode key)
    {
        string name = QelString.Get(textKey);
        return HasKeyboard ? $"{name} ({key})" : name;
    }

    /// <summary>Updates the labels when the player changes between keyboard and game pad.</summary>
    private void UpdateKeyLabels()
    {
        if (areKeysInLabels == HasKeyboard) return;
        areKeysInLabels = HasKeyboard;
        ShowSearchText();
        optionsPanels.UpdateOrderText();
    }
}
