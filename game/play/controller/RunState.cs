namespace Tessaroon;

/// <summary>
/// What a run changes while it lasts. The controller makes a new one for each try, so nothing of the last try is left; what the run is
/// to be says its <see cref="RunPlan"/>.
/// </summary>
public sealed class RunState
{
    public int Tile, HighestTile;
    /// <summary>The multiple of the level's tempo on the current tile.</summary>
    public double Speed = 1;
    public bool IsClockwise = true;
    public Ease RotationEase = Ease.Linear;
    public bool StartedFromCheckpoint;
    /// <summary>The last tile at which the camera pulsed.</summary>
    public int LastPulseTile = -1;
    /// <summary>The last tile whose end has made the first tap for the next one.</summary>
    public int TileLeftByItself = -1;

    /// <summary>The next field to end, and the seconds since the last one did.</summary>
    public int NextField;
    public float FieldSeconds;

    public bool IsGoShown, IsNameAway, IsSkipped, ExplodesAtOnce, EndsQuietly, CanLeave = true;
    public int CountdownTick;

    /// <summary>How often each key was pressed in play.</summary>
    public Dictionary<object, int> Keys = [];
    public int KeyTotal;

    public RunDamage Damage = new();
}
