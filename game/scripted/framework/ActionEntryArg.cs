namespace Tessaroon;

/// <summary>An <see cref="ActionEntry"/> that happens once and takes numbers as arguments.</summary>
public sealed record ActionEntryArg(double fTime, Action<List<float>> aFunc, List<float> args, double fPersist);
