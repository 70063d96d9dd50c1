namespace Tessaroon;

/// <summary>A beam of a lesson: it stands behind who keeps time, burns from one beat to another, and hunts or stays.</summary>
public sealed record LessonBeam(float Wakes, float Fires, float Ends, bool Hunts = false, float LeanDeg = 0);
