namespace Tessaroon;

/// <summary>Whether every second part of a planet's ease is mirrored, or all parts are the same.</summary>
public enum EasePartBehavior
{
    Mirror,
    Repeat,
}
