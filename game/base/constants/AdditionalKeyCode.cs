namespace Tessaroon;

/// <summary>Things of the mouse that key settings name like keys.</summary>
public static class AdditionalKeyCode
{
    public const KeyCode Scroll = (KeyCode)(-1);
}
