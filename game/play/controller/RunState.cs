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
    /// <summary>
    /// The tile on which the planets were after the last press or automatic hit. While they stay on a hold, further presses don't
    /// move the camera.
    /// </summary>
    public int LastCameraPulseTile = -1;
    /// <summary>
    /// The last tile on which an automatic hit was made. A hold that ends by itself makes only one, even if the next tile needs
    /// several taps.
    /// </summary>
    public int LastAutoHitTile = -1;
    /// <summary>
    /// The last tile on which the player took over without pressing a key for it, so that a hold there ends by itself. During
    /// auto-play, the current tile.
    /// </summary>
    public int TakeOverTile;

    /// <summary>
    /// Index of the next free-roam field to end, and the play time in seconds, which is only counted while there is such a field.
    /// </summary>
    public int NextFreeRoamField;
    public float FreeRoamUptimeSeconds;

    public bool HasShownGo, IsLevelNameHidden, IsLevelSkipped, ExplodesAtOnce, FailsWithoutExplosion, CanExit = true;
    public int NextCountdownTick;

    /// <summary>How often each key was pressed in play.</summary>
    public Dictionary<object, int> PressesByKey = [];
    public int TotalKeyPresses;

    public RunDamage Damage = new();
}
