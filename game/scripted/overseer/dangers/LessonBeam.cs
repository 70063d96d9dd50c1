namespace Tessaroon;

/// <summary>A beam of a lesson: it wakes, fires and ends on these beats, and drives the planets on, see <see cref="DrivenPlanets"/>.</summary>
public sealed record LessonBeam(float Wakes, float Fires, float Ends, float LeanDeg = 0);
