namespace Tessaroon.Engine;

/// <summary>The effect of the tags around a part of a text. If the size is 0 or the colour null, the text's own apply.</summary>
internal readonly record struct TextStyle(bool IsBold, bool IsItalic, float Size, Color? Color, int? LinkIndex = null);
