namespace Tessaroon.Engine;

/// <summary>What the tags around a stretch of text make of it. Size 0 and no colour leave those of the text.</summary>
internal readonly record struct TextStyle(bool IsBold, bool IsItalic, float Size, Color? Color, int? Link = null);
