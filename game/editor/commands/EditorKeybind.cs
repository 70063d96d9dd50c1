namespace Tessaroon;

/// <summary>A key and the modifiers that must be held with it. No other modifiers may be held.</summary>
/// <param name="isPlace">Whether the key is the one at this position on a US keyboard, whatever it types.</param>
/// <param name="ctrlIsCmd">Whether the list of shortcuts shows Control as Command on a Mac. Both keys work either way.</param>
public readonly record struct EditorKeybind(KeyModifier modifierMask, KeyCode key, bool ctrlIsCmd = true, bool isPlace = false)
{
    public EditorKeybind(KeyCode key) : this(KeyModifier.None, key) { }

    private static KeyModifier Held =>
        (Input.IsShiftHeld ? KeyModifier.Shift : 0)
        | (Input.IsControlHeld || Input.IsCommandHeld ? KeyModifier.Control : 0)
        | (Input.IsAltHeld ? KeyModifier.Alt : 0)
        | (Input.IsPlaceHeld(KeyCode.BackQuote) ? KeyModifier.BackQuote : 0);

    public bool ModifiersHeld() => Held == modifierMask;
    public bool IsPressed() => (isPlace ? Input.WentDownAtPlace(key) : Input.WentDown(key)) && ModifiersHeld();
    public bool IsHeld() => Input.IsHeld(key) && ModifiersHeld();
    public bool IsReleased() => Input.WentUp(key) && ModifiersHeld();

    public bool Equals(EditorKeybind other) => (modifierMask, key, isPlace) == (other.modifierMask, other.key, other.isPlace);
    public override int GetHashCode() => HashCode.Combine(modifierMask, key);
}
