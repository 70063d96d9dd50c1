using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Offset, rotation and colour of a single letter, for text that waves, shakes or has coloured letters.</summary>
/// <param name="Offset">In units of the canvas.</param>
/// <param name="AngleDeg">Anticlockwise about the letter's own centre.</param>
/// <param name="Color">Replaces the colour of the text and of tags, but not the text's opacity.</param>
public readonly record struct LetterMove(Vector2 Offset, float AngleDeg = 0, Color? Color = null);
