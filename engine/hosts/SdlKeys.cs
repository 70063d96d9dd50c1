using System.Text;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>
/// Gives a physical key its <see cref="KeyCode"/>: usually the character that it types if that is plain ASCII, so that commands
/// follow the keyboard's labels; otherwise the key at this position on a US keyboard.
/// </summary>
internal static class SdlKeys
{
    private const KeyCode FirstUnusedCode = (KeyCode)128, FirstBesideJapaneseSpace = (KeyCode)192;
    private const string UsCharacters = "\r\u001b\b\t -=[]\\\\;'`,./";
    private static readonly (SDL_Scancode, KeyCode)[] otherKeys =
    [
        (SDL_Scancode.SDL_SCANCODE_NONUSBACKSLASH, KeyCode.Backslash),
        (SDL_Scancode.SDL_SCANCODE_CAPSLOCK, KeyCode.CapsLock), (SDL_Scancode.SDL_SCANCODE_NUMLOCKCLEAR, KeyCode.NumLock),
        (SDL_Scancode.SDL_SCANCODE_SCROLLLOCK, KeyCode.ScrollLock), (SDL_Scancode.SDL_SCANCODE_PRINTSCREEN, KeyCode.Print),
        (SDL_Scancode.SDL_SCANCODE_SYSREQ, KeyCode.SysReq), (SDL_Scancode.SDL_SCANCODE_PAUSE, KeyCode.Break),
        (SDL_Scancode.SDL_SCANCODE_APPLICATION, KeyCode.Menu), (SDL_Scancode.SDL_SCANCODE_HELP, KeyCode.Help),
        (SDL_Scancode.SDL_SCANCODE_INSERT, KeyCode.Insert), (SDL_Scancode.SDL_SCANCODE_DELETE, KeyCode.Delete),
        (SDL_Scancode.SDL_SCANCODE_HOME, KeyCode.Home), (SDL_Scancode.SDL_SCANCODE_END, KeyCode.End),
        (SDL_Scancode.SDL_SCANCODE_PAGEUP, KeyCode.PageUp), (SDL_Scancode.SDL_SCANCODE_PAGEDOWN, KeyCode.PageDown),
        (SDL_Scancode.SDL_SCANCODE_UP, KeyCode.UpArrow), (SDL_Scancode.SDL_SCANCODE_DOWN, KeyCode.DownArrow),
        (SDL_Scancode.SDL_SCANCODE_LEFT, KeyCode.LeftArrow), (SDL_Scancode.SDL_SCANCODE_RIGHT, KeyCode.RightArrow),
        (SDL_Scancode.SDL_SCANCODE_KP_0, KeyCode.Keypad0), (SDL_Scancode.SDL_SCANCODE_KP_PERIOD, KeyCode.KeypadPeriod),
        (SDL_Scancode.SDL_SCANCODE_KP_DIVIDE, KeyCode.KeypadDivide),
        (SDL_Scancode.SDL_SCANCODE_KP_MULTIPLY, KeyCode.KeypadMultiply),
        (SDL_Scancode.SDL_SCANCODE_KP_MINUS, KeyCode.KeypadMinus), (SDL_Scancode.SDL_SCANCODE_KP_PLUS, KeyCode.KeypadPlus),
        (SDL_Scancode.SDL_SCANCODE_KP_ENTER, KeyCode.KeypadEnter), (SDL_Scancode.SDL_SCANCODE_KP_EQUALS, KeyCode.KeypadEquals),
        (SDL_Scancode.SDL_SCANCODE_LSHIFT, KeyCode.LeftShift), (SDL_Scancode.SDL_SCANCODE_RSHIFT, KeyCode.RightShift),
        (SDL_Scancode.SDL_SCANCODE_LCTRL, KeyCode.LeftControl), (SDL_Scancode.SDL_SCANCODE_RCTRL, KeyCode.RightControl),
        (SDL_Scancode.SDL_SCANCODE_LALT, KeyCode.LeftAlt), (SDL_Scancode.SDL_SCANCODE_RALT, KeyCode.RightAlt),
        (SDL_Scancode.SDL_SCANCODE_MODE, KeyCode.AltGr),
        (SDL_Scancode.SDL_SCANCODE_LGUI, OperatingSystem.IsMacOS() ? KeyCode.LeftCommand : KeyCode.LeftWindows),
        (SDL_Scancode.SDL_SCANCODE_RGUI, OperatingSystem.IsMacOS() ? KeyCode.RightCommand : KeyCode.RightWindows),
    ];
    private static readonly KeyCode[] physicalKeys = MapPhysicalKeys();
    private static readonly string[] asciiTexts = Enumerable.Range(0, 127).Select(static c => ((char)c).ToString()).ToArray();

    /// <summary>
    /// Remapped keys, such as Caps Lock used as Control, count as what they are mapped to. A key whose ASCII character has no
    /// <see cref="KeyCode"/>, such as the German +, also goes by its position, unless another key already types what a US
    /// keyboard has there.
    /// </summary>
    public static KeyCode KeyCodeOf(SDL_Scancode scancode, SDL_Keycode keycode)
    {
        if ((uint)keycode is > 0 and < 128)
            return Enum.IsDefined((KeyCode)keycode) || IsTypedByOtherKey(scancode) ? (KeyCode)keycode : PhysicalKeyOf(scancode);
        // The right Alt key keeps its code where it types additional characters (AltGr).
        bool isRemapped = ((uint)keycode & SDLK_SCANCODE_MASK) != 0 && keycode != SDL_Keycode.SDLK_MODE;
        KeyCode key = isRemapped ? PhysicalKeyOf((SDL_Scancode)((uint)keycode & ~SDLK_SCANCODE_MASK)) : KeyCode.None;
        return key == KeyCode.None ? PhysicalKeyOf(scancode) : key;
    }

    /// <summary>
    /// Two keys that type characters may have the same code, such as the Turkish i and ı. While one is held, the other gets an
    /// unused code, so that it counts as a separate press.
    /// </summary>
    public static KeyCode WithUniqueCode(Dictionary<SDL_Scancode, KeyCode> heldKeys, KeyCode key)
    {
        if (key is < KeyCode.Space or > KeyCode.Delete || !heldKeys.ContainsValue(key)) return key;
        KeyCode unusedCode = FirstUnusedCode;
        while (heldKeys.ContainsValue(unusedCode)) unusedCode++;
        return unusedCode;
    }

    /// <summary>The key at this position on a US keyboard.</summary>
    public static KeyCode PhysicalKeyOf(SDL_Scancode scancode) => (uint)scancode < physicalKeys.Length ? physicalKeys[(int)scancode] : KeyCode.None;

    /// <summary>See <see cref="Input.FromPhysicalKey"/>.</summary>
    public static KeyCode FromPhysicalKey(KeyCode key)
    {
        var scancode = (SDL_Scancode)Array.IndexOf(physicalKeys, key);
        return scancode > 0 ? KeyCodeOf(scancode, SDL_GetKeyFromScancode(scancode, SDL_Keymod.SDL_KMOD_NONE, true)) : key;
    }

    /// <summary>See <see cref="Input.LabelOf"/>.</summary>
    public static string? LabelOf(KeyCode key)
    {
        var scancode = (SDL_Scancode)Array.IndexOf(physicalKeys, key);
        if (scancode <= 0) return null;
        SDL_Keycode typed = SDL_GetKeyFromScancode(scancode, SDL_Keymod.SDL_KMOD_NONE, true);
        bool isCharacter = typed > SDL_Keycode.SDLK_SPACE && Rune.IsValid((uint)typed);
        if (!isCharacter || typed == (SDL_Keycode)key || KeyCodeOf(scancode, typed) != key || IsTypedByOtherKey(scancode)) return null;
        return new Rune((uint)typed).ToString();
    }

    public static KeyCode MouseKeyOf(int button) => button switch
    {
        1 => KeyCode.Mouse0,
        2 => KeyCode.Mouse2,
        3 => KeyCode.Mouse1,
        <= 7 => KeyCode.Mouse0 + button - 1,
        _ => KeyCode.None,
    };

    /// <summary>
    /// The ASCII character that a key types while no text field is open. The system's text input is off then, because it would
    /// open candidate windows over the game.
    /// </summary>
    public static string? CharacterTypedBy(in SDL_KeyboardEvent keyEvent)
    {
        if ((keyEvent.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_GUI)) != 0) return null;
        uint character = (uint)SDL_GetKeyFromScancode(keyEvent.scancode, keyEvent.mod, false);
        return character is >= 32 and < 127 ? asciiTexts[character] : null;
    }

    /// <summary>Whether another key types, without Shift, the character that a US keyboard has at this position.</summary>
    private static bool IsTypedByOtherKey(SDL_Scancode scancode)
    {
        KeyCode physicalKey = PhysicalKeyOf(scancode);
        // Also return true for keys that US keyboards lack, such as the one between Shift and Z, and the brackets of some
        // keypads.
        if (Array.IndexOf(physicalKeys, physicalKey) != (int)scancode) return true;
        for (SDL_Scancode other = SDL_Scancode.SDL_SCANCODE_A; other <= SDL_Scancode.SDL_SCANCODE_NONUSBACKSLASH; other++)
            if (other != scancode && SDL_GetKeyFromScancode(other, SDL_Keymod.SDL_KMOD_NONE, false) == (SDL_Keycode)physicalKey) return true;
        return false;
    }

    private static KeyCode[] MapPhysicalKeys()
    {
        var keys = new KeyCode[(int)SDL_Scancode.SDL_SCANCODE_COUNT];
        void MapRange(SDL_Scancode from, SDL_Scancode to, KeyCode first)
        {
            for (int i = 0; i <= to - from; i++) keys[(int)from + i] = first + i;
        }
        MapRange(SDL_Scancode.SDL_SCANCODE_A, SDL_Scancode.SDL_SCANCODE_Z, KeyCode.A);
        MapRange(SDL_Scancode.SDL_SCANCODE_1, SDL_Scancode.SDL_SCANCODE_9, KeyCode.Alpha1);
        keys[(int)SDL_Scancode.SDL_SCANCODE_0] = KeyCode.Alpha0;
        for (int i = 0; i < UsCharacters.Length; i++) keys[(int)SDL_Scancode.SDL_SCANCODE_RETURN + i] = (KeyCode)UsCharacters[i];
        MapRange(SDL_Scancode.SDL_SCANCODE_F1, SDL_Scancode.SDL_SCANCODE_F12, KeyCode.F1);
        MapRange(SDL_Scancode.SDL_SCANCODE_F13, SDL_Scancode.SDL_SCANCODE_F15, KeyCode.F13);
        MapRange(SDL_Scancode.SDL_SCANCODE_KP_1, SDL_Scancode.SDL_SCANCODE_KP_9, KeyCode.Keypad1);
        MapRange(SDL_Scancode.SDL_SCANCODE_INTERNATIONAL4, SDL_Scancode.SDL_SCANCODE_INTERNATIONAL5, FirstBesideJapaneseSpace);
        foreach ((SDL_Scancode scancode, KeyCode key) in otherKeys) keys[(int)scancode] = key;
        return keys;
    }
}
