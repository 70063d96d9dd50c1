namespace Tessaroon;

/// <summary>A beam of a lesson, and the beats on which it wakes, fires and ends. See also <see cref="DrivenPlanets"/>.</summary>
public sealed record LessonBeam(float Wakes, float Fires, float Ends, float LeanDeg = 0);
