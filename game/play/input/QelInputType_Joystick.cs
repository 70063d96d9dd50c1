namespace Tessaroon;

/// <summary>
/// One player's game pad. What its buttons do depends on the kind of scene. Beat presses are named after the button and that
/// kind, as in "MainSouthGameplay".
/// </summary>
public sealed class QelInputType_Joystick : QelInputType
{
    private static readonly PadButton[] faceButtons =
    [
        PadButton.South, PadButton.East, PadButton.West, PadButton.North, PadButton.LeftShoulder, PadButton.RightShoulder,
        PadButton.LeftTrigger, PadButton.RightTrigger, .. GamePad.ExtraButtons,
    ];
    private static readonly PadButton[] directionButtons = [PadButton.Up, PadButton.Down, PadButton.Left, PadButton.Right];

    /// <summary>
    /// Buttons that count as beat presses in each kind of scene. The direction buttons are left out where they steer.
    /// </summary>
    private static readonly Dictionary<string, PadButton[]> mainButtonsByCategory = new()
    {
        ["Gameplay"] = [.. faceButtons, .. directionButtons],
        ["LevelSelect"] = faceButtons,
        ["CLS"] = [PadButton.South, .. GamePad.ExtraButtons],
        ["Pause"] = [],
    };

    private static readonly Dictionary<(string Category, PadButton Button), AnyKeyCode> keyCodes = mainButtonsByCategory
        .SelectMany(static entry => entry.Value.Select(button => (entry.Key, button)))
        .ToDictionary(static entry => entry, static entry => new AnyKeyCode($"Main{entry.button}{entry.Key}"));

    private readonly GamePad pad;

    public QelInputType_Joystick(int schemeIndex) : base(schemeIndex)
    {
        pad = GamePad.All[schemeIndex];
        instance ??= this;
    }

    /// <summary>The first instance created.</summary>
    public static QelInputType_Joystick? instance { get; private set; }

    public string currentMapCategoryName { get; private set; } = "Gameplay";

    public void SetMapping(string newMapName) => currentMapCategoryName = newMapName;

    protected override void CollectMainKeys(ButtonState state, List<AnyKeyCode> keys)
    {
        if (!pad.IsConnected || !mainButtonsByCategory.TryGetValue(currentMapCategoryName, out PadButton[]? buttons)) return;
        foreach (PadButton button in buttons)
        {
            bool choosesDifficulty = state == ButtonState.WentDown && button is PadButton.Left or PadButton.Right && IsChoosingDifficulty;
            if (!choosesDifficulty && IsInState(button, state)) keys.Add(keyCodes[(currentMapCategoryName, button)]);
        }
    }

    public override bool Restart() => IsInState(PadButton.Back, ButtonState.WentDown);
    public override bool Cancel() => IsInState(PadButton.Start, ButtonState.WentDown)
        || (IsPanelOpen && IsInState(PadButton.East, ButtonState.WentDown));
    public override bool Left(ButtonState state) => IsButtonOrStick(PadButton.Left, PadButton.StickLeft, state);
    public override bool Right(ButtonState state) => IsButtonOrStick(PadButton.Right, PadButton.StickRight, state);
    public override bool Up(ButtonState state) => IsButtonOrStick(PadButton.Up, PadButton.StickUp, state);
    public override bool Down(ButtonState state) => IsButtonOrStick(PadButton.Down, PadButton.StickDown, state);
    public override bool LeftAlt(ButtonState state) => IsInState(PadButton.LeftShoulder, state);
    public override bool RightAlt(ButtonState state) => IsInState(PadButton.RightShoulder, state);
    public override bool UpAlt(ButtonState state) => IsInState(PadButton.North, state);
    public override bool DownAlt(ButtonState state) => IsInState(PadButton.West, state);
    public override bool Confirm(ButtonState state) =>
        currentMapCategoryName != "Gameplay" && (IsInState(PadButton.South, state) || IsAnyExtraButton(state));

    private bool IsPanelOpen => currentMapCategoryName switch
    {
        "Pause" => true,
        "CLS" => QuorBase.isCLS && QuorBase.cls.optionsPanels.showingAnyPanel,
        _ => false,
    };

    /// <summary>
    /// Whether any numbered button is held, or went down or up, depending on <paramref name="state"/>. The layout of dance mats
    /// is unknown, so each one confirms.
    /// </summary>
    private bool IsAnyExtraButton(ButtonState state)
    {
        if (state == ButtonState.IsUp) return false;
        foreach (PadButton button in GamePad.ExtraButtons)
            if (IsInState(button, state)) return true;
        return false;
    }

    /// <summary>Combines a direction button with the same direction of the stick.</summary>
    private bool IsButtonOrStick(PadButton button, PadButton stick, ButtonState state) => state == ButtonState.IsUp
        ? IsInState(button, state) && IsInState(stick, state)
        : IsInState(button, state) || IsInState(stick, state);

    private bool IsInState(PadButton button, ButtonState state) => pad.IsConnected && state switch
    {
        ButtonState.WentDown => pad.WentDown(button),
        ButtonState.WentUp => pad.WentUp(button),
        ButtonState.IsDown => pad.IsHeld(button),
        _ => !pad.IsHeld(button),
    };
}
