namespace Tessaroon;

/// <summary>A beam of a lesson, and the beats on which it wakes, fires and ends. See also <see cref="ChasingBeamPath"/>.</summary>
public sealed record LessonBeam(float WakeBeat, float FireBeat, float EndBeat, float LeanDeg = 0);
