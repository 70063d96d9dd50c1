/*
 * Lists keys by purpose in arrays that are filled once, with runs of neighbouring keys supplied by
 * KeysFrom.
 */
namespace Tessaroon;

// Keys that do something else than hit.
public static partial class GCS
{
    public static readonly KeyCode[] SpecialKeys =
    [
        KeyCode.Print, KeyCode.SysReq, KeyCode.LeftAlt, KeyCode.RightAlt, KeyCode.LeftWindows, KeyCode.RightWindows,
        KeyCode.LeftCommand, KeyCode.RightCommand, KeyCode.Tab, KeyCode.End, .. KeysFrom(KeyCode.F1, 12),
    ];

    public static readonly KeyCode[] LevelSelectKeys = [KeyCode.BackQuote, .. KeysFrom(KeyCode.Alpha0, 10), KeyCode.AltGr];

    public static readonly KeyCode[] CLSKeys =
    [
        KeyCode.UpArrow, KeyCode.DownArrow, KeyCode.R, KeyCode.S, KeyCode.Delete, KeyCode.I, KeyCode.F, KeyCode.O, KeyCode.N,
    ];

    public static readonly KeyCode[] joystickButtons = [.. KeysFrom(KeyCode.JoystickButton0, 20)];

    /// <summary>
    /// Counts up from the enum value of the first key, so KeyCode.F1 with 12 yields F1 to F12. This
    /// works only where the enum numbers the keys without gaps.
    /// </summary>
    private static IEnumerable<KeyCode> KeysFrom(KeyCode first, int count) =>
        Enumerable.Range((int)first, count).Select(static number => (KeyCode)number);
}
