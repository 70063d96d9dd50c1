/*
 * Holds a button's tints and fade time; its values are fixed once built, so a change means
 * assigning a new record to Button.Colors, which repaints at once.
 */
namespace Tessaroon.Engine;

/// <summary>What a button's graphic is multiplied with in each state.</summary>
public sealed record ButtonColors
{
    public Color Normal { get; init; } = Color.White;
    public Color Highlighted { get; init; } = new(0.92f, 0.92f, 0.92f);
    public Color Pressed { get; init; } = new(0.75f, 0.75f, 0.75f);
    public Color Selected { get; init; } = new(0.92f, 0.92f, 0.92f);
    public Color Disabled { get; init; } = new(0.75f, 0.75f, 0.75f, 0.5f);
    public float Multiplier { get; init; } = 1;
    /// <summary>
    /// Zero or less switches colours without a tween.
    /// </summary>
    public float FadeSeconds { get; init; } = 0.1f;
}
