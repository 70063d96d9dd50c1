namespace Tessaroon;

/// <summary>What a press is judged by, as it stands in the moment of the press.</summary>
/// <param name="PerfectAngleRad">The angle at which the planets should leave.</param>
/// <param name="BeatsPerMinute">Of the tile: the song's tempo times the tile's speed.</param>
/// <param name="TakesAnyAngle">The press counts however far off it is.</param>
internal readonly record struct PressRules(
    double PerfectAngleRad, bool IsClockwise, double BeatsPerMinute, float Pitch, bool TakesAnyAngle);
