namespace Tessaroon;

/// <summary>An <see cref="ActionEntry"/> that happens once and is given some numbers.</summary>
public sealed record ActionEntryArg(double fTime, Action<List<float>> aFunc, List<float> args, double fPersist);
