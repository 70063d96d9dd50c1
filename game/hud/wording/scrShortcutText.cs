namespace Tessaroon;

/// <summary>A line in the list of keyboard shortcuts: the keys and what they do, or a heading.</summary>
public sealed class scrShortcutText : Component
{
    public bool isHeader;
    public KeyCode keyCode, otherKeyCode;
    public bool usingShift, usingCtrl, usingAlt, ctrlIsCmd;
    /// <summary>Modifiers for the other key; if null, it has the same ones as the first key.</summary>
    public KeyModifier? otherKeyModifierMask;
    /// <summary>The command's text key, without "editor.shortcuts."</summary>
    public string key = "";
    public Text text = null!;

    public override void OnCreate() => text = Get<Text>()!;

    public void SetText()
    {
        string command = QelString.Get("editor.shortcuts." + key);
        if (isHeader)
        {
            text.Content = command;
            return;
        }
        string keys = FormatShortcut(keyCode);
        if (otherKeyCode != KeyCode.None)
        {
            if (otherKeyModifierMask is { } modifiers)
                (usingShift, usingCtrl, usingAlt) =
                    (modifiers.HasFlag(KeyModifier.Shift), modifiers.HasFlag(KeyModifier.Control), modifiers.HasFlag(KeyModifier.Alt));
            keys += $" {QelString.Get("editor.shortcuts.or")} {FormatShortcut(otherKeyCode)}";
        }
        text.Content = $"<b><color=#ffffff>{keys}:</color></b> {command}";
    }

    private string FormatShortcut(KeyCode lastKey) => QelEditorUtils.KeyComboToString(usingCtrl, usingShift, usingAlt, lastKey, ctrlIsCmd);
}
