namespace Tessaroon;

/// <summary>
/// What a run is: written when a level is entered or begins again, read wherever the run has to know. <see cref="GCS.plan"/> is the
/// present one, also across scenes.
/// </summary>
public sealed record RunPlan
{
    /// <summary>The built-in level that the game scene plays; none for level files.</summary>
    public string? InternalLevel { get; init; }
    /// <summary>Level files that are played in a row, and which of them it is.</summary>
    public string[]? LevelFiles { get; init; }
    public int FileIndex { get; init; }
    /// <summary>The latest checkpoint; 0 is the level's start.</summary>
    public int FirstTile { get; init; }
    /// <summary>Factor on the level's tempo.</summary>
    public float Speed { get; init; } = 1;
    public bool IsSpeedTrial { get; init; }
    /// <summary>Null for a run that counts.</summary>
    public PracticeStretch? Practice { get; init; }

    /// <summary>From its first tile on, a little slower, and again and again.</summary>
    public RunPlan Practise(int firstTile, int length, float speed) => this with
    {
        FirstTile = firstTile, Speed = speed, IsSpeedTrial = false,
        Practice = new PracticeStretch(length, Reach: firstTile + length, Before: this),
    };
}
