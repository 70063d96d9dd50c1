namespace Tessaroon;

/// <summary>The part of a level that is being practised.</summary>
/// <param name="Length">Number of tiles, from the first one of the run.</param>
/// <param name="LastKnownTile">Last tile of the part with which practice began. The player knows the level up to there.</param>
/// <param name="PreviousPlan">The run to continue when practice ends.</param>
public sealed record PracticeSection(int Length, int LastKnownTile, RunPlan PreviousPlan);
