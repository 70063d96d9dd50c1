using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// One player's game pad in this frame. Like keys, its buttons keep everything that happened between two frames.
/// </summary>
public sealed class GamePad
{
    private const int ButtonCount = (int)PadButton.Right + 1;
    private readonly bool[] held = new bool[ButtonCount], wentDown = new bool[ButtonCount], wentUp = new bool[ButtonCount];

    internal static readonly GamePad[] Places = [new(), new(), new(), new()];

    /// <summary>A place for each player, whether or not a pad is connected.</summary>
    public static IReadOnlyList<GamePad> All => Places;

    public bool IsConnected { get; private set; }
    /// <summary>The left stick: right and up are positive, 1 at most.</summary>
    public Vector2 Stick { get; private set; }

    /// <summary>The direction buttons as two axes of -1, 0 or 1.</summary>
    public Vector2 Directions => new(Axis(PadButton.Left, PadButton.Right), Axis(PadButton.Down, PadButton.Up));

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
        IsConnected = false;
        Stick = Vector2.Zero;
        Array.Clear(held);
        Array.Clear(wentDown);
        Array.Clear(wentUp);
    }

    internal void Take(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputEventKind.PadConnected:
                IsConnected = true;
                break;
            case InputEventKind.PadDisconnected:
                Reset();
                break;
            case InputEventKind.PadButtonDown:
                held[(int)happened.Button] = wentDown[(int)happened.Button] = true;
                break;
            case InputEventKind.PadButtonUp:
                held[(int)happened.Button] = false;
                wentUp[(int)happened.Button] = true;
                break;
            case InputEventKind.PadStick:
                Stick = happened.Amount;
                break;
        }
    }

    private int Axis(PadButton negative, PadButton positive) => (IsHeld(positive) ? 1 : 0) - (IsHeld(negative) ? 1 : 0);
}
