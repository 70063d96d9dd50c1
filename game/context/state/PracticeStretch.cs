namespace Tessaroon;

/// <summary>The piece of a level that is practised.</summary>
/// <param name="Length">In tiles, from the first one of the run.</param>
/// <param name="Reach">The last tile of the stretch with which practice began: up to there the player knows the level.</param>
/// <param name="Before">The run that goes on when practice ends.</param>
public sealed record PracticeStretch(int Length, int Reach, RunPlan Before);
