namespace Tessaroon;

/// <summary>The conditions under which a press is judged.</summary>
/// <param name="PerfectAngleRad">The angle at which the planets should leave.</param>
/// <param name="BeatsPerMinute">Tempo on the tile: that of the song times the tile's speed.</param>
internal readonly record struct PressRules(
    double PerfectAngleRad, bool IsClockwise, double BeatsPerMinute, float Pitch, bool AcceptsAnyAngle);
