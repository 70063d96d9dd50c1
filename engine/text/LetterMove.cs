using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>How a single letter stands off its place in the text: waving, shaking, coloured for itself.</summary>
/// <param name="Offset">In units of the canvas.</param>
/// <param name="AngleDeg">Anticlockwise about the letter's own centre.</param>
/// <param name="Color">In place of the text's, and of a tag's.</param>
public readonly record struct LetterMove(Vector2 Offset, float AngleDeg = 0, Color? Color = null);
