namespace Tessaroon;

/// <summary>A caption: the beat on which it drops in, its text, and for how many beats it stays large and then small.</summary>
public readonly record struct TextCommand(float fBeat, string sText, float fHang, float fPersist);
