namespace Tessaroon;

/// <summary>Reads keys, mouse buttons and game pads for all scenes, as beat presses and named actions.</summary>
public static class QelInput
{
    public static readonly List<QelInputType> inputs = [];

    private static readonly List<QelInputType> none = [];
    private static bool didSetup;

    /// <summary>The sources of input; none while the error screen is open, because keys are then meant for it.</summary>
    private static List<QelInputType> availableInputs => ErrorCanvas.IsHandlingKeys ? none : inputs;

    /// <summary>Creates the sources on the first call.</summary>
    public static void Setup()
    {
        if (didSetup) return;
        didSetup = true;
        inputs.Clear();
        inputs.Add(new QelInputType_Joystick(0));
        inputs.Add(new QelInputType_Keyboard());
        inputs.Add(new QelInputType_Mouse());
        for (int player = 1; player < GamePad.All.Count; player++) inputs.Add(new QelInputType_Joystick(player));
    }

    public static void Reinitialize()
    {
        didSetup = false;
        Setup();
    }

    /// <summary>Switches the game pads to the buttons for a kind of scene: Gameplay, Pause, LevelSelect or CLS.</summary>
    public static void SetMapping(string mapName)
    {
        foreach (QelInputType input in inputs) (input as QelInputType_Joystick)?.SetMapping(mapName);
    }

    /// <summary>Ignores the keyboard, for scenes in which its keys do something else.</summary>
    public static bool WentDownOnPad(InputAction action)
    {
        foreach (QelInputType input in availableInputs)
            if (input is QelInputType_Joystick && input.Get(action, ButtonState.WentDown)) return true;
        return false;
    }

    public static int GetMain(ButtonState state)
    {
        int count = 0;
        foreach (QelInputType input in availableInputs)
            if (input.isActive) count += input.Main(state);
        return count;
    }

    public static List<AnyKeyCode> GetStateKeys(ButtonState state)
    {
        var keys = new List<AnyKeyCode>(GetMain(state));
        foreach (QelInputType input in availableInputs)
            if (input.isActive) keys.AddRange(input.GetStateCount(state).keys);
        return keys;
    }

    /// <summary>A key that went down also counts as held, even if a slow frame only sees it after its release.</summary>
    public static bool GetState(InputAction inputAction, ButtonState state)
    {
        foreach (QelInputType input in availableInputs)
            if (input.Get(inputAction, state)) return true;
        return state == ButtonState.IsDown && GetState(inputAction, ButtonState.WentDown);
    }

    public static int mainPressCount => GetMain(ButtonState.WentDown);
    public static bool mainPress => mainPressCount > 0;
    public static int mainHeldCount => GetMain(ButtonState.IsDown);
    public static bool mainHeld => mainHeldCount > 0;
    /// <summary>Whether a menu entry was chosen. Any beat key does that, except most modifiers, such as Shift.</summary>
    public static bool choosePress => confirmPress || (Input.HasNonModifierPress && mainPress);
    public static List<AnyKeyCode> GetMainPressKeys() => GetStateKeys(ButtonState.WentDown);
    public static List<AnyKeyCode> GetMainHeldKeys() => GetStateKeys(ButtonState.IsDown);

    /// <summary>Called in every frame of a hold, so it doesn't create a list.</summary>
    internal static bool IsMainHeld(AnyKeyCode key)
    {
        foreach (QelInputType input in inputs)
            if (input.Main(ButtonState.IsDown) > 0 && input.GetStateCount(ButtonState.IsDown).keys.Contains(key)) return true;
        return false;
    }

    public static bool restartPress => GetState(InputAction.Restart, ButtonState.WentDown);
    public static bool cancelPress => GetState(InputAction.Cancel, ButtonState.WentDown);
    public static bool quitPress => GetState(InputAction.Quit, ButtonState.WentDown);

    public static bool leftPress => GetState(InputAction.Left, ButtonState.WentDown);
    public static bool leftWentUp => GetState(InputAction.Left, ButtonState.WentUp);
    public static bool leftIsPressed => GetState(InputAction.Left, ButtonState.IsDown);
    public static bool rightPress => GetState(InputAction.Right, ButtonState.WentDown);
    public static bool rightWentUp => GetState(InputAction.Right, ButtonState.WentUp);
    public static bool rightIsPressed => GetState(InputAction.Right, ButtonState.IsDown);
    public static bool upPress => GetState(InputAction.Up, ButtonState.WentDown);
    public static bool upWentUp => GetState(InputAction.Up, ButtonState.WentUp);
    public static bool upIsPressed => GetState(InputAction.Up, ButtonState.IsDown);
    public static bool downPress => GetState(InputAction.Down, ButtonState.WentDown);
    public static bool downWentUp => GetState(InputAction.Down, ButtonState.WentUp);
    public static bool downIsPressed => GetState(InputAction.Down, ButtonState.IsDown);
    public static bool leftAltPress => GetState(InputAction.LeftAlt, ButtonState.WentDown);
    public static bool leftAltIsPressed => GetState(InputAction.LeftAlt, ButtonState.IsDown);
    public static bool rightAltPress => GetState(InputAction.RightAlt, ButtonState.WentDown);
    public static bool rightAltIsPressed => GetState(InputAction.RightAlt, ButtonState.IsDown);
    public static bool confirmPress => GetState(InputAction.Confirm, ButtonState.WentDown);
    public static bool confirmWentUp => GetState(InputAction.Confirm, ButtonState.WentUp);
    public static bool action1Press => GetState(InputAction.Action1, ButtonState.WentDown);
    public static bool action1WentUp => GetState(InputAction.Action1, ButtonState.WentUp);
    public static bool action1IsPressed => GetState(InputAction.Action1, ButtonState.IsDown);
    public static bool action2Press => GetState(InputAction.Action2, ButtonState.WentDown);
    public static bool action2WentUp => GetState(InputAction.Action2, ButtonState.WentUp);
    public static bool action2IsPressed => GetState(InputAction.Action2, ButtonState.IsDown);

    public static bool WentDown(KeyCode key) => Input.WentDown(key);
    public static bool WentUp(KeyCode key) => Input.WentUp(key);
    public static bool IsDown(KeyCode key) => Input.IsHeld(key);

    public static bool holdingControl => Input.IsControlHeld || Input.IsCommandHeld;
    public static bool holdingShift => Input.IsShiftHeld;
    /// <summary>Whether a key is held that makes values change in smaller steps.</summary>
    public static bool usesSmallSteps => holdingShift || leftAltIsPressed;
    public static bool holdingAlt => Input.IsAltHeld;

    public static bool mouseInWindow => Input.IsMouseInWindow;
    public static Vector2 mouseScrollDelta => mouseInWindow ? Input.Wheel : Vector2.Zero;
}
