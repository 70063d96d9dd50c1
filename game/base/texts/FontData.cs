namespace Tessaroon;

/// <summary>How texts look in one language.</summary>
public readonly record struct FontData(Font font, float lineSpacing, float fontScale);
