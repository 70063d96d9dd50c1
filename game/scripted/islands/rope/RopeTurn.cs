namespace Tessaroon;

/// <summary>One turn of a rope, from a stroke to the next one.</summary>
/// <param name="FromTile">The tile it struck, and <paramref name="ToTile"/> the one it will strike.</param>
/// <param name="Phase">Position in the turn: 0 and 1 are on the path, 0.5 is above it.</param>
/// <param name="BeatsSinceStroke">The beats since the last stroke, and <paramref name="BeatsToStroke"/> those until the next one.</param>
internal readonly record struct RopeTurn(scrFloor FromTile, scrFloor ToTile, float Phase, float BeatsSinceStroke, float BeatsToStroke)
{
    public float Beats => BeatsSinceStroke + BeatsToStroke;
    /// <summary>The rope comes down in front of the path and goes up behind it.</summary>
    public bool IsInFront => Phase > 0.5f;
    /// <summary>-1 on the path, 1 above it.</summary>
    public float Height => -MathF.Cos(2 * MathF.PI * Phase);
    public float Depth => MathF.Sin(2 * MathF.PI * Phase);
}
