namespace Tessaroon.Engine;

/// <summary>A laid-out line, in units of the canvas. Top is measured downwards from the top of the text.</summary>
/// <param name="FirstCharacter">Its index in the text without tags.</param>
public readonly record struct TextLine(float Top, float Height, float Width, int FirstCharacter, int CharacterCount);
