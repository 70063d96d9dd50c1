namespace Tessaroon;

/// <summary>State of the current attempt, under the names that effects, story scripts and levels use.</summary>
public partial class scrController
{
    public RunState run { get; private set; } = new();

    public int currentSeqID { get => run.Tile; set => run.Tile = value; }
    /// <summary>Number of the highest tile reached.</summary>
    public int currentFloorID { get => run.HighestTile; set => run.HighestTile = value; }
    /// <summary>Tempo of the current tile, as a multiple of the level's tempo.</summary>
    public double speed { get => run.Speed; set => run.Speed = value; }
    public bool isCW { get => run.IsClockwise; set => run.IsClockwise = value; }
    public Ease rotationEase { get => run.RotationEase; set => run.RotationEase = value; }
    public bool startedFromCheckpoint { get => run.StartedFromCheckpoint; set => run.StartedFromCheckpoint = value; }
    public int lastCamPulseFloor { get => run.LastPulseTile; set => run.LastPulseTile = value; }

    /// <summary>Index of the next free-roam field to end.</summary>
    public int curFreeRoamSection { get => run.NextField; set => run.NextField = value; }
    public float freeroamUpTime { get => run.FieldSeconds; set => run.FieldSeconds = value; }

    public bool goShown { get => run.IsGoShown; set => run.IsGoShown = value; }
    public int curCountdown { get => run.CountdownTick; set => run.CountdownTick = value; }
    /// <summary>Whether <see cref="LevelNameTextAway"/> has moved the title off the screen.</summary>
    public bool levelNameShouldHide { get => run.IsNameAway; set => run.IsNameAway = value; }
    public bool levelWasSkipped { get => run.IsSkipped; set => run.IsSkipped = value; }
    public bool instantExplode { get => run.ExplodesAtOnce; set => run.ExplodesAtOnce = value; }
    /// <summary>Whether the next fail comes without an explosion.</summary>
    public bool endsQuietly { get => run.EndsQuietly; set => run.EndsQuietly = value; }
    public bool canExitLevel { get => run.CanLeave; set => run.CanLeave = value; }

    /// <summary>Number of presses of each key during play, for the hints on the fail screen.</summary>
    public Dictionary<object, int> keyFrequency => run.Keys;
    public int keyTotal { get => run.KeyTotal; set => run.KeyTotal = value; }
}
