using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>One finger in this frame.</summary>
/// <param name="Finger">Identifies the finger until it is lifted.</param>
/// <param name="Position">In pixels from the lower left corner.</param>
/// <param name="Delta">Movement since the last frame.</param>
public readonly record struct Touch(long Finger, Vector2 Position, Vector2 Delta, TouchPhase Phase);
