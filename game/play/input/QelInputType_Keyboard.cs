/*
 * Reads the keyboard as beat presses and named actions. CollectMainKeys goes through the key codes
 * below MainKeyCount and, for new presses only, leaves out those that IsReserved finds busy in the
 * current scene. The named actions check their keys directly and skip that filter, so one key can
 * be both an action and a beat press. The static key lists serve both sides: some name reserved
 * keys, others the keys of an action.
 */
namespace Tessaroon;

/// <summary>Every key counts as a beat press, except the few that have another meaning in the current scene.</summary>
public sealed class QelInputType_Keyboard(int schemeIndex = 0) : QelInputType(schemeIndex)
{
    /// <summary>
    /// Sizes boxedKeys as well as the scan in CollectMainKeys, which indexes that array by key
    /// code.
    /// </summary>
    private const int MainKeyCount = 320;

    /// <summary>
    /// Reserved whenever isPlaying is false, so also in scenes without a controller.
    /// </summary>
    public static readonly KeyCode[] pausedKeys =
        [KeyCode.Q, KeyCode.LeftArrow, KeyCode.RightArrow, KeyCode.UpArrow, KeyCode.DownArrow];
    public static readonly KeyCode[] SpecialKeys = GCS.SpecialKeys;
    public static readonly KeyCode[] LevelSelectKeys = GCS.LevelSelectKeys;
    public static readonly KeyCode[] CLSKeys =
    [
        KeyCode.UpArrow, KeyCode.DownArrow, KeyCode.LeftArrow, KeyCode.RightArrow,
        KeyCode.R, KeyCode.S, KeyCode.Delete, KeyCode.I, KeyCode.F, KeyCode.O, KeyCode.N,
    ];
    /// <summary>
    /// Q and R are here too, so pressing R answers both Restart and Action1.
    /// </summary>
    public static readonly KeyCode[] LeftKeys =
    [
        KeyCode.Q, KeyCode.W, KeyCode.E, KeyCode.R, KeyCode.T, KeyCode.CapsLock, KeyCode.A, KeyCode.S, KeyCode.D, KeyCode.F,
        KeyCode.G, KeyCode.LeftShift, KeyCode.Z, KeyCode.X, KeyCode.C, KeyCode.V, KeyCode.B,
    ];
    public static readonly KeyCode[] RightKeys =
    [
        KeyCode.Y, KeyCode.U, KeyCode.I, KeyCode.O, KeyCode.P, KeyCode.LeftBracket, KeyCode.RightBracket, KeyCode.H, KeyCode.J,
        KeyCode.K, KeyCode.L, KeyCode.Semicolon, KeyCode.Quote, KeyCode.N, KeyCode.M, KeyCode.Comma, KeyCode.Period,
        KeyCode.Slash, KeyCode.RightShift, KeyCode.Return,
    ];
    public static readonly KeyCode[] ConfirmKeys = [KeyCode.Space, KeyCode.Return, KeyCode.KeypadEnter];

    /// <summary>Each key is boxed only once, so that held keys don't allocate memory in every frame.</summary>
    private static readonly AnyKeyCode[] boxedKeys = Enumerable.Range(0, MainKeyCount)
        .Select(static code => new AnyKeyCode((KeyCode)code)).ToArray();

    public static bool CheckKeyState(KeyCode key, ButtonState state) => state switch
    {
        ButtonState.WentDown => Input.WentDown(key),
        ButtonState.WentUp => Input.WentUp(key),
        ButtonState.IsDown => Input.IsHeld(key),
        _ => !Input.IsHeld(key),
    };

    public static bool CheckAnyKeyState(KeyCode[] keys, ButtonState state)
    {
        foreach (KeyCode key in keys)
            if (CheckKeyState(key, state)) return true;
        return false;
    }

    protected override void CollectMainKeys(ButtonState state, List<AnyKeyCode> keys)
    {
        // Only new presses are filtered: a reserved key is missing from the WentDown list, yet it
        // is in the IsDown list while held.
        for (int code = 0; code < MainKeyCount; code++)
            if (CheckKeyState((KeyCode)code, state) && !(state == ButtonState.WentDown && IsReserved((KeyCode)code)))
                keys.Add(boxedKeys[code]);
    }

    /// <summary>Whether the key currently has another meaning than a beat press.</summary>
    private static bool IsReserved(KeyCode key)
    {
        if (key == KeyCode.Escape || SpecialKeys.Contains(key) || (!isPlaying && pausedKeys.Contains(key))) return true;
        // If both arrows go down in one frame while playing, this rule reserves Left but not
        // Right, so the pair can still give one beat press.
        if (IsChoosingDifficulty && (key == KeyCode.LeftArrow || (key == KeyCode.RightArrow && !Input.WentDown(KeyCode.LeftArrow))))
            return true;
        // Decides alone for its keys: whichever way it turns out, they don't reach the rule for
        // CLSKeys below.
        if (LevelSelectKeys.Contains(key))
            return QuorBase.levelSelect.Exists() || QuorBase.sceneName.StartsWith("scnPemmelMenu", StringComparison.Ordinal);
        // These keys can give beat presses while the initial menu is showing.
        return CLSKeys.Contains(key) && QuorBase.isCLS && !QuorBase.cls.showingInitialMenu;
    }

    public override bool Restart() => Input.WentDown(KeyCode.R);
    public override bool Cancel() => Input.WentDown(KeyCode.Escape);
    public override bool Quit() => Input.WentDown(KeyCode.Q);
    public override bool Left(ButtonState state) => CheckKeyState(KeyCode.LeftArrow, state);
    public override bool Right(ButtonState state) => CheckKeyState(KeyCode.RightArrow, state);
    public override bool Up(ButtonState state) => CheckKeyState(KeyCode.UpArrow, state);
    public override bool Down(ButtonState state) => CheckKeyState(KeyCode.DownArrow, state);
    /// <summary>
    /// Answers to the left Shift key, not to Alt.
    /// </summary>
    public override bool LeftAlt(ButtonState state) => CheckKeyState(KeyCode.LeftShift, state);
    public override bool RightAlt(ButtonState state) => CheckKeyState(KeyCode.RightShift, state);
    public override bool Action1(ButtonState state) => CheckAnyKeyState(LeftKeys, state);
    public override bool Action2(ButtonState state) => CheckAnyKeyState(RightKeys, state);
    public override bool Confirm(ButtonState state) => CheckAnyKeyState(ConfirmKeys, state);
}
