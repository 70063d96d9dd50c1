using System.Numerics;

namespace Tessaroon.Engine;

internal enum InputEventKind
{
    KeyDown,
    KeyUp,
    /// <summary>The system repeats a held key, for text fields.</summary>
    KeyRepeat,
    Text,
    /// <summary>The unfinished word in an input method; empty once the word is finished.</summary>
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
/// <param name="PhysicalKey">
/// The key at the same position on a US keyboard; None means the same as <paramref name="Key"/>.
/// </param>
/// <param name="Player">Number of the player whose game pad sent the event.</param>
/// <param name="Timestamp">
/// As a <see cref="System.Diagnostics.Stopwatch"/> timestamp; 0 for events without a time of their own, such as typed text.
/// </param>
internal readonly record struct InputEvent(
    InputEventKind Kind, KeyCode Key = KeyCode.None, KeyCode PhysicalKey = KeyCode.None, Vector2 Value = default,
    string? Text = null, int Player = 0, PadButton Button = default, long Finger = 0, long Timestamp = 0)
{
    public bool IsPress => Kind is InputEventKind.KeyDown or InputEventKind.TouchDown or InputEventKind.PadButtonDown;
    public bool IsFromPad => Kind is InputEventKind.PadConnected or InputEventKind.PadDisconnected
        or InputEventKind.PadButtonDown or InputEventKind.PadButtonUp or InputEventKind.PadStick;
}
