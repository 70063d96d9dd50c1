using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// One player's game pad in this frame. As with keys, a button that went down and up between two frames counts as both. Tilting
/// the stick beyond its dead zone also presses a button.
/// </summary>
public sealed class GamePad
{
    private const int ExtraButtonCount = 20, ButtonCount = (int)PadButton.Extra0 + ExtraButtonCount;
    /// <summary>How far the stick must be tilted to push it in a direction, and how far back to release it.</summary>
    private const float PushThreshold = 0.6f, ReleaseThreshold = 0.4f;
    private readonly bool[] held = new bool[ButtonCount], wentDown = new bool[ButtonCount], wentUp = new bool[ButtonCount];

    /// <summary>Buttons whose press was reported as a key, which is released with them.</summary>
    private readonly bool[] pressesKey = new bool[ButtonCount];

    internal static readonly GamePad[] ByPlayer = [new(), new(), new(), new()];

    /// <summary>One game pad for each player, whether or not it is connected.</summary>
    public static IReadOnlyList<GamePad> All => ByPlayer;

    /// <summary>Buttons that only have a number, as on dance mats.</summary>
    public static readonly PadButton[] ExtraButtons =
        [.. Enumerable.Range((int)PadButton.Extra0, ExtraButtonCount).Select(static number => (PadButton)number)];

    public bool IsConnected { get; private set; }
    /// <summary>Position of the left stick, -1 to 1; right and up are positive.</summary>
    public Vector2 Stick { get; private set; }

    /// <summary>The direction buttons as two axes of -1, 0 or 1.</summary>
    public Vector2 DPad => new(Axis(PadButton.Left, PadButton.Right), Axis(PadButton.Down, PadButton.Up));

    public bool IsHeld(PadButton button) => held[(int)button];
    public bool WentDown(PadButton button) => wentDown[(int)button];
    public bool WentUp(PadButton button) => wentUp[(int)button];

    internal void BeginFrame()
    {
        if (!IsConnected) return;
        Array.Clear(wentDown);
        Array.Clear(wentUp);
    }

    internal void Reset()
    {
        for (int i = 0; i < ButtonCount; i++)
            if (pressesKey[i]) PressKey((PadButton)i, isDown: false);
        IsConnected = false;
        Stick = Vector2.Zero;
        Array.Clear(held);
        Array.Clear(wentDown);
        Array.Clear(wentUp);
    }

    internal void HandleEvent(in InputEvent inputEvent)
    {
        switch (inputEvent.Kind)
        {
            case InputEventKind.PadConnected:
                IsConnected = true;
                break;
            case InputEventKind.PadDisconnected:
                Reset();
                break;
            case InputEventKind.PadButtonDown:
                SetButton(inputEvent.Button, isDown: true);
                break;
            case InputEventKind.PadButtonUp:
                SetButton(inputEvent.Button, isDown: false);
                break;
            case InputEventKind.PadStick:
                Stick = inputEvent.Value;
                UpdateStickButton(PadButton.StickUp, Stick.Y, Stick.X);
                UpdateStickButton(PadButton.StickDown, -Stick.Y, Stick.X);
                UpdateStickButton(PadButton.StickLeft, -Stick.X, Stick.Y);
                UpdateStickButton(PadButton.StickRight, Stick.X, Stick.Y);
                break;
        }
    }

    private void SetButton(PadButton button, bool isDown)
    {
        held[(int)button] = isDown;
        if (isDown ? Input.PadsActAsKeys : pressesKey[(int)button]) PressKey(button, isDown);
        else (isDown ? wentDown : wentUp)[(int)button] = true;
    }

    private void PressKey(PadButton button, bool isDown)
    {
        pressesKey[(int)button] = isDown;
        Input.SetKey(KeyOf(button), isDown);
    }

    private static KeyCode KeyOf(PadButton button) => button switch
    {
        PadButton.South => KeyCode.Return,
        PadButton.East or PadButton.Start => KeyCode.Escape,
        PadButton.Up or PadButton.StickUp => KeyCode.UpArrow,
        PadButton.Down or PadButton.StickDown => KeyCode.DownArrow,
        PadButton.Left or PadButton.StickLeft => KeyCode.LeftArrow,
        PadButton.Right or PadButton.StickRight => KeyCode.RightArrow,
        _ => KeyCode.None,
    };

    /// <summary>When the stick is tilted diagonally, only the direction that it leans to more is newly pushed.</summary>
    private void UpdateStickButton(PadButton button, float tilt, float sidewaysTilt)
    {
        bool isPushed = IsHeld(button) ? tilt > ReleaseThreshold : tilt > PushThreshold && tilt > Math.Abs(sidewaysTilt);
        if (isPushed != IsHeld(button)) SetButton(button, isPushed);
    }

    private int Axis(PadButton negative, PadButton positive) => (IsHeld(positive) ? 1 : 0) - (IsHeld(negative) ? 1 : 0);
}
