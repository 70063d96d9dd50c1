namespace Tessaroon;

/// <summary>
/// Turns a level's path into the row of tiles that the planets travel. The game scene hands it the angles and calls
/// <see cref="MakeLevel"/>; what the tiles carry is worked out afterwards, when the level's events stand in them.
/// </summary>
public sealed partial class scrLevelMaker : QuorBase
{
    public const string FloorContainerName = "Floors";
    /// <summary>The first tile has the highest order, so that earlier tiles lie above later ones.</summary>
    private const int LowestSortingOrder = 500;

    private const int BytesPerTile = 1200;

    private static scrLevelMaker? held;

    /// <summary>The scene's level maker; none in scenes without tiles.</summary>
    public static scrLevelMaker instance => held.OrNull() ?? (held = World.Find<scrLevelMaker>())!;

    public bool isgameworld = true;
    /// <summary>Build from letters, as the oldest levels ask for.</summary>
    public bool isOldLevel;
    /// <summary>Tiles of built-in levels take their first style when they start.</summary>
    public bool useInitialTrackStyle;
    /// <summary>The press-to-start screen offers no choice of difficulty.</summary>
    public bool hideDifficultyUI;
    public string leveldata = "";
    /// <summary>One level angle a step: there is one tile more.</summary>
    public float[] floorAngles = [];
    /// <summary>The path that the tiles stand for.</summary>
    private float[] builtAngles = [];
    /// <summary>
    /// For edits, which apply the level's events anew: tiles that lead as before stay as they are. Not after a run, which changes
    /// tiles in many ways.
    /// </summary>
    internal bool keepsTiles;
    internal bool isPlayed;
    /// <summary>Since events were last brought into the tiles.</summary>
    internal TrackStretch changedTiles = TrackStretch.All;
    internal readonly TileSetup setup;

    public scrLevelMaker() => setup = new TileSetup(this);

    /// <summary>All tiles in path order; the index is the tile's number.</summary>
    public List<scrFloor> listFloors = [];
    public List<FreeroamArea> listFreeroam = [];
    /// <summary>The tiles on which the fields of <see cref="listFreeroam"/> open.</summary>
    public List<scrFloor> listFreeroamStartTiles = [];
    public SceneObject? floorContainer;
    public scrLevelMaker2 lm2 = null!;

    /// <summary>Song settings of levels that are built into a scene.</summary>
    public string? caption;
    public float addoffset;
    public float bpm_forSceneUseOnly;
    public float pitch_forSceneUseOnly;
    public float volume_forSceneUseOnly;

    public override void OnCreate() => lm2 = Get<scrLevelMaker2>() ?? Add<scrLevelMaker2>();

    /// <summary>Builds the tiles, using those that stand already.</summary>
    public List<scrFloor> MakeLevel()
    {
        int missingTiles = (isOldLevel ? leveldata.Length : floorAngles.Length) + 1 - listFloors.Count;
        Garbage.HoldBackDuring(isOldLevel ? InstantiateStringFloors : InstantiateFloatFloors, (long)missingTiles * BytesPerTile);
        for (int i = Math.Max(firstChange, changedTiles.First); i <= Math.Min(changedTiles.Last, listFloors.Count - 1); i++)
            if (listFloors[i].isFresh) SetStartState(listFloors[i]);
        isPlayed = false;
        return listFloors;
    }

    public SceneObject GetFloorContainer() => World.FindObject(FloorContainerName) ?? new SceneObject(FloorContainerName);

    /// <summary>Puts a tile that is used again back to a fresh state.</summary>
    public void ResetFloor(scrFloor floor, Vector3 position, Material material)
    {
        Transform place = floor.Transform;
        // Who pulled it away in the last run must not carry it on.
        place.SetParent(floorContainer!.Transform);
        place.LocalRotation = Quaternion.Identity;
        place.LocalScale = Vector3.One;
        place.Position = position;
        floor.RemoveEffects();
        floor.floorRenderer.Material.CopyValuesFrom(material);
        // The shape's own values went with the others.
        floor.floorRenderer.MarkChanged();
        floor.Reset();
    }

    /// <summary>Gives every tile's arms to its mesh again.</summary>
    public void RefreshAngles()
    {
        foreach (scrFloor floor in listFloors) floor.UpdateAngle(true);
    }

    /// <summary>For levels built into a scene: lists their tiles by number.</summary>
    public void FixListFloors()
    {
        listFloors = World.FindAll<scrFloor>().OrderBy(static floor => floor.seqID).ToList();
        Log.Message($"{listFloors.Count} tiles in the path");
        lm2.listFloorClone = listFloors;
    }

    /// <summary>For levels built into a scene: hands their settings to the song clock and the controller.</summary>
    public void CopyProperties()
    {
        conductor.addoffset = addoffset / 1000;
        conductor.bpm = bpm_forSceneUseOnly;
        conductor.song.Pitch = pitch_forSceneUseOnly;
        conductor.song.Volume = volume_forSceneUseOnly;
        controller.tileShape = lm2.BigTiles ? TileShape.Long : TileShape.Short;
        controller.caption = caption;
    }

    private void SetStartState(scrFloor floor)
    {
        floor.isFresh = false;
        floor.styleNum = 0;
        if (isgameworld) floor.UpdateAngle(true);
        floor.SetTileColor(lm2.tilecolor);
        floor.startRot = floor.tweenRot = floor.Transform.EulerDeg;
        floor.offsetPos = default;
        if (floor.checkIsPortal) floor.SpawnPortalParticles();
    }

    /// <summary>Levels of file version 9 counted a pause on a tile that goes straight back one beat shorter.</summary>
    internal void LengthenPauses(LevelData level)
    {
        bool isCW = true;
        foreach (LevelEvent levelEvent in level.levelEvents)
        {
            if (levelEvent.eventType == LevelEventType.Twirl) isCW = !isCW;
            if (levelEvent.eventType != LevelEventType.Pause || levelEvent.floor >= listFloors.Count) continue;
            scrFloor floor = listFloors[levelEvent.floor];
            bool isSquare = Math.Abs(floor.entryangle % (Math.PI / 2) - floor.exitangle % (Math.PI / 2)) <= 1e-4;
            bool isFullTurn = Math.Abs(scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, isCW) - scrMisc.TwoPi) < 1e-4;
            if (isSquare && !isFullTurn) levelEvent["duration"] = levelEvent.GetFloat("duration") + 1;
        }
    }
}
