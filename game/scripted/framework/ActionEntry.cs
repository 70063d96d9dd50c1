namespace Tessaroon;

/// <summary>Something that a story script does at a beat, or in every frame from that beat on.</summary>
/// <param name="fPersist">
/// For one-time actions: runs that start after the action's beat still perform it if they start before the beat given here. If
/// this is negative, only runs that pass the action's beat perform it. For actions in every frame: the beat at which they end.
/// </param>
/// <param name="lateAction">
/// Called instead in runs that start after the beat, for actions whose result should be there immediately.
/// </param>
public sealed record ActionEntry(double fTime, Action aFunc, double fPersist, Action? lateAction = null);
