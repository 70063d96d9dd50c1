namespace Tessaroon;

/// <summary>
/// Describes a run: its level, first tile and speed. <see cref="GCS.plan"/> is the current one and is kept across scenes.
/// </summary>
public sealed record RunPlan
{
    /// <summary>The built-in level that the game scene plays; null for level files.</summary>
    public string? InternalLevel { get; init; }
    /// <summary>Level files that are played in a row; <see cref="FileIndex"/> is the current one.</summary>
    public string[]? LevelFiles { get; init; }
    public int FileIndex { get; init; }
    /// <summary>The latest checkpoint; 0 is the level's start.</summary>
    public int FirstTile { get; init; }
    /// <summary>Factor on the level's tempo.</summary>
    public float Speed { get; init; } = 1;
    public bool IsSpeedTrial { get; init; }
    /// <summary>Null if the run isn't in practice mode.</summary>
    public PracticeSection? Practice { get; init; }

    /// <summary>Creates the plan for practising a part of the level at the given speed.</summary>
    public RunPlan ForPractice(int firstTile, int length, float speed) => this with
    {
        FirstTile = firstTile, Speed = speed, IsSpeedTrial = false,
        Practice = new PracticeSection(length, LastKnownTile: firstTile + length, PreviousPlan: this),
    };
}
