using System.Numerics;

namespace Tessaroon.Engine;

internal enum InputEventKind
{
    KeyDown,
    KeyUp,
    /// <summary>The system repeats a held key, for text fields.</summary>
    KeyRepeat,
    Text,
    /// <summary>What an input method has of a word that is not done; empty when it is.</summary>
    UnfinishedText,
    MouseMove,
    Wheel,
    TouchDown,
    TouchMove,
    TouchUp,
    TouchCancelled,
    PadConnected,
    PadDisconnected,
    PadButtonDown,
    PadButtonUp,
    PadStick,
}

/// <summary>One thing the player did between two frames, as a host reports it.</summary>
/// <param name="Place">What the key would be on a US keyboard; none where keys are just what they say.</param>
/// <param name="Pad">The player's number of the game pad that it came from.</param>
/// <param name="Moment">When it happened, as <see cref="System.Diagnostics.Stopwatch"/> counts; 0 goes with what came before.</param>
internal readonly record struct InputEvent(
    InputEventKind Kind, KeyCode Key = KeyCode.None, KeyCode Place = KeyCode.None, Vector2 Amount = default,
    string? Text = null, int Pad = 0, PadButton Button = default, long Finger = 0, long Moment = 0)
{
    public bool IsPress => Kind is InputEventKind.KeyDown or InputEventKind.TouchDown or InputEventKind.PadButtonDown;
}
