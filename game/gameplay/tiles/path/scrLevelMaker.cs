namespace Tessaroon;

/// <summary>
/// Turns a level's path into the row of tiles that the planets travel. The game scene hands it the angles and calls
/// <see cref="MakeLevel"/>; what the tiles carry is worked out afterwards, when the level's events stand in them.
/// </summary>
public sealed partial class scrLevelMaker : QuorBase
{
    public const string FloorContainerName = "Floors";
    /// <summary>The level angle that marks a midspin.</summary>
    public const float midSpinAngle = 999;
    /// <summary>Stands for a missing angle.</summary>
    public const float sAngle = -999;
    private const double epsilon = 1e-6;

    private static scrLevelMaker? held;

    /// <summary>The scene's level maker; none in scenes without tiles.</summary>
    public static scrLevelMaker instance => (held = held.OrNull() ?? World.Find<scrLevelMaker>())!;

    public bool isgameworld = true;
    /// <summary>Build from letters and as sprites, as the oldest levels ask for.</summary>
    public bool isOldLevel;
    /// <summary>Tiles of built-in levels take their first style when they start.</summary>
    public bool useInitialTrackStyle;
    /// <summary>The press-to-start screen offers no choice of difficulty.</summary>
    public bool hideDifficultyUI;
    public string leveldata = "";
    /// <summary>One level angle a step: there is one tile more.</summary>
    public float[] floorAngles = [];

    /// <summary>All tiles in path order; the index is the tile's number.</summary>
    public List<scrFloor> listFloors = [];
    public List<FreeroamArea> listFreeroam = [];
    /// <summary>The tiles on which the fields of <see cref="listFreeroam"/> open.</summary>
    public List<scrFloor> listFreeroamStartTiles = [];
    /// <summary>The highest tempo of any tile.</summary>
    public float highestBPM;
    public SceneObject? floorContainer;
    public scrLevelMaker2 lm2 = null!;

    /// <summary>Song settings of levels that are built into a scene.</summary>
    public string? caption;
    public float addoffset;
    public float bpm_forSceneUseOnly;
    public float pitch_forSceneUseOnly;
    public float volume_forSceneUseOnly;

    /// <summary>Builds the tiles, using those that stand already where it can.</summary>
    public List<scrFloor> MakeLevel() => listFloors; // declared only

    public SceneObject GetFloorContainer() => null!; // declared only

    /// <summary>Puts a tile that is used again back to a fresh state.</summary>
    public void ResetFloor(scrFloor floor, Vector3 position, Material material) { } // declared only

    public void RefreshAngles()
    {
        foreach (scrFloor floor in listFloors) floor.UpdateAngle(true);
    }

    public void FixListFloors() { } // declared only
    public void CopyProperties() { } // declared only
}
