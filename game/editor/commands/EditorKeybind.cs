namespace Tessaroon;

/// <summary>A key and exactly those keys that must be held with it.</summary>
/// <param name="ctrlIsCmd">On a Mac it is written with the Command key; both count either way.</param>
public readonly record struct EditorKeybind(KeyModifier modifierMask, KeyCode key, bool ctrlIsCmd = true)
{
    public EditorKeybind(KeyCode key) : this(KeyModifier.None, key) { }

    private static KeyModifier Held =>
        (Input.IsShiftHeld ? KeyModifier.Shift : 0)
        | (Input.IsControlHeld || Input.IsCommandHeld ? KeyModifier.Control : 0)
        | (Input.IsAltHeld ? KeyModifier.Alt : 0)
        | (Input.IsHeld(KeyCode.BackQuote) ? KeyModifier.BackQuote : 0);

    public bool ModifiersHeld() => Held == modifierMask;
    public bool IsPressed() => Input.WentDown(key) && ModifiersHeld();
    public bool IsHeld() => Input.IsHeld(key) && ModifiersHeld();
    public bool IsReleased() => Input.WentUp(key) && ModifiersHeld();

    public bool Equals(EditorKeybind other) => modifierMask == other.modifierMask && key == other.key;
    public override int GetHashCode() => HashCode.Combine(modifierMask, key);
}
