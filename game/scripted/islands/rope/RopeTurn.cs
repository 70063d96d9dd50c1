namespace Tessaroon;

/// <summary>One turn of a rope, from a stroke to the next one.</summary>
/// <param name="From">The tile it struck, and <paramref name="To"/> the one it will strike.</param>
/// <param name="Share">Position in the turn: 0 and 1 are on the path, 0.5 is above it.</param>
/// <param name="Since">The beats since the last stroke, and <paramref name="Left"/> those until the next one.</param>
internal readonly record struct RopeTurn(scrFloor From, scrFloor To, float Share, float Since, float Left)
{
    public float Beats => Since + Left;
    /// <summary>The rope comes down in front of the path and goes up behind it.</summary>
    public bool IsInFront => Share > 0.5f;
    /// <summary>-1 on the path, 1 above it.</summary>
    public float Height => -MathF.Cos(2 * MathF.PI * Share);
    public float Depth => MathF.Sin(2 * MathF.PI * Share);
}
