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
    public int lastCamPulseFloor { get => run.LastCameraPulseTile; set => run.LastCameraPulseTile = value; }

    /// <summary>Index of the next free-roam field to end.</summary>
    public int curFreeRoamSection { get => run.NextFreeRoamField; set => run.NextFreeRoamField = value; }
    private float freeroamUpTime { get => run.FreeRoamUptimeSeconds; set => run.FreeRoamUptimeSeconds = value; }

    public bool goShown { get => run.HasShownGo; set => run.HasShownGo = value; }
    public int curCountdown { get => run.NextCountdownTick; set => run.NextCountdownTick = value; }
    /// <summary>Whether <see cref="LevelNameTextAway"/> has moved the title off the screen.</summary>
    private bool levelNameShouldHide { get => run.IsLevelNameHidden; set => run.IsLevelNameHidden = value; }
    public bool levelWasSkipped { get => run.IsLevelSkipped; set => run.IsLevelSkipped = value; }
    public bool instantExplode { get => run.ExplodesAtOnce; set => run.ExplodesAtOnce = value; }
    public bool failsWithoutExplosion { get => run.FailsWithoutExplosion; set => run.FailsWithoutExplosion = value; }
    public bool canExitLevel { get => run.CanExit; set => run.CanExit = value; }

    /// <summary>Number of presses of each key during play, for the hints on the fail screen.</summary>
    private Dictionary<object, int> keyFrequency => run.PressesByKey;
    public int keyTotal { get => run.TotalKeyPresses; set => run.TotalKeyPresses = value; }
}
