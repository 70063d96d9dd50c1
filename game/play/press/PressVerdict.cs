namespace Tessaroon;

/// <summary>The result of judging a press, before anything has happened.</summary>
/// <param name="Margin">The judgement.</param>
/// <param name="ErrorRad">Angle from the planet to the perfect angle.</param>
/// <param name="Target">The tile on which the planets would land; null if the press doesn't count.</param>
/// <param name="ExitAngleRad">The direction in which the planets would leave.</param>
internal readonly record struct PressVerdict(HitMargin Margin, float ErrorRad, scrFloor? Target, float ExitAngleRad)
{
    public bool Counts => Target != null;
}
