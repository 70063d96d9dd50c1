namespace Tessaroon;

/// <summary>A key and the modifiers that must be held with it. No other modifiers may be held.</summary>
/// <param name="isPhysicalKey">Whether the key is the one at this position on a US keyboard, whatever it types.</param>
/// <param name="ctrlIsCmd">Whether the list of shortcuts shows Control as Command on a Mac. Both keys work either way.</param>
public readonly record struct EditorKeybind(KeyModifier modifierMask, KeyCode key, bool ctrlIsCmd = true, bool isPhysicalKey = false)
{
    public EditorKeybind(KeyCode key) : this(KeyModifier.None, key) { }

    private static KeyModifier CurrentModifiers =>
        (Input.IsShiftHeld ? KeyModifier.Shift : 0)
        | (Input.IsControlHeld || Input.IsCommandHeld ? KeyModifier.Control : 0)
        | (Input.IsAltHeld ? KeyModifier.Alt : 0)
        | (Input.IsPhysicalKeyHeld(KeyCode.BackQuote) ? KeyModifier.BackQuote : 0);

    /// <summary>On many keyboards, such as German ones, only the number pad has a slash that doesn't need Shift.</summary>
    private bool KeyWentDown => Input.WentDown(key) || (key == KeyCode.Slash && Input.WentDown(KeyCode.KeypadDivide));

    public bool ModifiersHeld() => CurrentModifiers == modifierMask;
    public bool IsPressed() => (isPhysicalKey ? Input.PhysicalKeyWentDown(key) : KeyWentDown) && ModifiersHeld();
    public bool IsHeld() => Input.IsHeld(key) && ModifiersHeld();
    public bool IsReleased() => Input.WentUp(key) && ModifiersHeld();

    public bool Equals(EditorKeybind other) => (modifierMask, key, isPhysicalKey) == (other.modifierMask, other.key, other.isPhysicalKey);
    public override int GetHashCode() => HashCode.Combine(modifierMask, key);
}
