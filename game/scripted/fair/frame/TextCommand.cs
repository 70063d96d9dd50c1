namespace Tessaroon;

/// <summary>A caption: when it drops in, and how many beats it hangs there large and then small.</summary>
public readonly record struct TextCommand(float fBeat, string sText, float fHang, float fPersist);
