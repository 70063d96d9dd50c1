namespace Tessaroon;

/// <summary>What the judge says of a press. Nothing has happened yet.</summary>
/// <param name="Margin">How close it came.</param>
/// <param name="ErrorRad">From the planet to the perfect angle.</param>
/// <param name="Target">Where the planets would land; null when the press does not count.</param>
/// <param name="ExitAngleRad">In which direction they would leave.</param>
internal readonly record struct PressVerdict(HitMargin Margin, float ErrorRad, scrFloor? Target, float ExitAngleRad)
{
    public bool Counts => Target != null;
}
