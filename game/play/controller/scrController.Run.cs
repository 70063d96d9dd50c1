namespace Tessaroon;

/// <summary>The present try, by the names under which effects, stories and levels read and write it.</summary>
public partial class scrController
{
    public RunState run { get; private set; } = new();

    public int currentSeqID { get => run.Tile; set => run.Tile = value; }
    /// <summary>The highest tile reached.</summary>
    public int currentFloorID { get => run.HighestTile; set => run.HighestTile = value; }
    /// <summary>The multiple of the level's tempo on the current tile.</summary>
    public double speed { get => run.Speed; set => run.Speed = value; }
    public bool isCW { get => run.IsClockwise; set => run.IsClockwise = value; }
    public Ease rotationEase { get => run.RotationEase; set => run.RotationEase = value; }
    public bool startedFromCheckpoint { get => run.StartedFromCheckpoint; set => run.StartedFromCheckpoint = value; }
    public int lastCamPulseFloor { get => run.LastPulseTile; set => run.LastPulseTile = value; }

    /// <summary>The next field to end.</summary>
    public int curFreeRoamSection { get => run.NextField; set => run.NextField = value; }
    public float freeroamUpTime { get => run.FieldSeconds; set => run.FieldSeconds = value; }

    public bool goShown { get => run.IsGoShown; set => run.IsGoShown = value; }
    public int curCountdown { get => run.CountdownTick; set => run.CountdownTick = value; }
    /// <summary>The level has sent its name away.</summary>
    public bool levelNameShouldHide { get => run.IsNameAway; set => run.IsNameAway = value; }
    public bool levelWasSkipped { get => run.IsSkipped; set => run.IsSkipped = value; }
    public bool instantExplode { get => run.ExplodesAtOnce; set => run.ExplodesAtOnce = value; }
    /// <summary>The next fail comes without an explosion.</summary>
    public bool endsQuietly { get => run.EndsQuietly; set => run.EndsQuietly = value; }
    public bool canExitLevel { get => run.CanLeave; set => run.CanLeave = value; }

    /// <summary>How often each key was pressed in play; the hints on the fail screen look at it.</summary>
    public Dictionary<object, int> keyFrequency => run.Keys;
    public int keyTotal { get => run.KeyTotal; set => run.KeyTotal = value; }
}
