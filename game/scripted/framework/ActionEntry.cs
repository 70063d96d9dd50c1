namespace Tessaroon;

/// <summary>Something that a story script does at a beat, or in every frame from that beat on.</summary>
/// <param name="fPersist">
/// When it happens once: a start in the middle of the level still does it before this beat; below 0 only the song itself does it,
/// by passing the beat. When it happens in every frame: the beat at which it ends.
/// </param>
/// <param name="atOnce">In its place after a start behind the beat, where that should not take its time.</param>
public sealed record ActionEntry(double fTime, Action aFunc, double fPersist, Action? atOnce = null);
