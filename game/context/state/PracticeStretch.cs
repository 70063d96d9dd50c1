namespace Tessaroon;

/// <summary>The part of a level that is being practised.</summary>
/// <param name="Length">Number of tiles, from the first one of the run.</param>
/// <param name="Reach">Last tile of the part with which practice began. The player knows the level up to there.</param>
/// <param name="Before">The run to continue when practice ends.</param>
public sealed record PracticeStretch(int Length, int Reach, RunPlan Before);
