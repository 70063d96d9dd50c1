using System.Numerics;

namespace Tessaroon.Engine;

internal enum InputEventKind
{
    KeyDown,
    KeyUp,
    Text,
    MouseMove,
    Wheel,
}

/// <summary>One thing the player did between two frames, as a host reports it.</summary>
internal readonly record struct InputEvent(InputEventKind Kind, KeyCode Key = KeyCode.None, Vector2 Amount = default, string? Text = null);
