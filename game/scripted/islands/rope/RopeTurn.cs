namespace Tessaroon;

/// <summary>One turn of a rope, from a stroke to the next one.</summary>
/// <param name="From">The tile it struck, and <paramref name="To"/> the one it will strike.</param>
/// <param name="Share">0 and 1 are on the road, a half is above.</param>
/// <param name="Since">The beats since the last stroke, and <paramref name="Left"/> those until the next one.</param>
internal readonly record struct RopeTurn(scrFloor From, scrFloor To, float Share, float Since, float Left)
{
    public float Beats => Since + Left;
    /// <summary>It comes down before the road and goes up behind it.</summary>
    public bool IsInFront => Share > 0.5f;
    /// <summary>From -1, on the road, to 1, above.</summary>
    public float Height => -MathF.Cos(2 * MathF.PI * Share);
    public float Depth => MathF.Sin(2 * MathF.PI * Share);
}
