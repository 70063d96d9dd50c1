namespace Tessaroon;

/// <summary>Mouse actions that the editor lists among its keyboard shortcuts.</summary>
public static class AdditionalKeyCode
{
    public const KeyCode Scroll = (KeyCode)(-1);
}
