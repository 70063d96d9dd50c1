namespace Tessaroon.Engine;

/// <summary>A line as it was laid out, in units of the text, downwards from the top of the whole.</summary>
/// <param name="FirstCharacter">Its place in the text without tags.</param>
public readonly record struct TextLine(float Top, float Height, float Width, int FirstCharacter, int CharacterCount);
