namespace Tessaroon;

/// <summary>
/// State of the current attempt. The controller creates a new one for each attempt, so that nothing is left of the previous one.
/// <see cref="RunPlan"/> defines what kind of run it is.
/// </summary>
public sealed class RunState
{
    public int Tile, HighestTile;
    /// <summary>Tempo of the current tile, as a multiple of the level's tempo.</summary>
    public double Speed = 1;
    public bool IsClockwise = true;
    public Ease RotationEase = Ease.Linear;
    public bool StartedFromCheckpoint;
    /// <summary>Usually the last tile for which the camera moved. On a hold, only the first press moves it.</summary>
    public int LastPulseTile = -1;
    /// <summary>The last tile with an automatic hit. A hold makes only one, even if the next tile needs several taps.</summary>
    public int TileLeftByItself = -1;

    /// <summary>The next free-roam field to end, and the play time so far, which is only counted while there is one.</summary>
    public int NextField;
    public float FieldSeconds;

    public bool IsGoShown, IsNameAway, IsSkipped, ExplodesAtOnce, EndsQuietly, CanLeave = true;
    public int CountdownTick;

    /// <summary>How often each key was pressed in play.</summary>
    public Dictionary<object, int> Keys = [];
    public int KeyTotal;

    public RunDamage Damage = new();
}
