namespace Tessaroon;

/// <summary>
/// Builds the tiles of a level's path. The scene sets the path and calls <see cref="MakeLevel"/>; times and looks are calculated
/// afterwards, usually when the level's events are applied.
/// </summary>
public sealed partial class scrLevelMaker : QuorBase
{
    private const string FloorContainerName = "Floors";
    /// <summary>
    /// Base of the tiles' sorting orders. Earlier tiles have higher ones, so they are drawn above later tiles.
    /// </summary>
    private const int BaseSortingOrder = 500;

    private const int BytesPerTile = 1200;

    private static scrLevelMaker? cachedInstance;

    /// <summary>The scene's level maker; null if the scene has none.</summary>
    public static scrLevelMaker instance => cachedInstance.OrNull() ?? (cachedInstance = World.Find<scrLevelMaker>())!;

    public bool isgameworld = true;
    /// <summary>Whether to build the path from letters, as in the oldest levels.</summary>
    public bool isOldLevel;
    /// <summary>Whether the tiles of levels built into a scene apply their initial style when they start.</summary>
    public bool useInitialTrackStyle;
    /// <summary>Whether the press-to-start screen hides the choice of difficulty.</summary>
    public bool hideDifficultyUI;
    public string leveldata = "";
    /// <summary>One level angle for each step; there is one more tile.</summary>
    public float[] floorAngles = [];
    /// <summary>The angles that the current tiles were built from.</summary>
    private float[] builtAngles = [];
    /// <summary>
    /// Whether tiles with the same angles stay as they are. Only for edits, which apply the level's events again, and not after a
    /// run, which changes tiles in many ways.
    /// </summary>
    internal bool keepsUnchangedTiles;
    internal bool hasBeenPlayed;
    /// <summary>Tiles that have changed since events were last applied.</summary>
    internal TileInterval changedTiles = TileInterval.All;
    internal readonly TileSetup setup;

    public scrLevelMaker() => setup = new TileSetup(this);

    /// <summary>All tiles in path order; the index is the tile's number.</summary>
    public List<scrFloor> listFloors = [];
    public List<FreeroamArea> listFreeroam = [];
    /// <summary>The tiles on which the fields of <see cref="listFreeroam"/> open.</summary>
    public List<scrFloor> listFreeroamStartTiles = [];
    private SceneObject? floorContainer;
    public scrLevelMaker2 lm2 = null!;

    /// <summary>Song settings of scenes without a level file.</summary>
    public string? caption;
    public float addoffset;
    public float bpm_forSceneUseOnly;
    public float pitch_forSceneUseOnly;
    public float volume_forSceneUseOnly;

    public override void OnCreate() => lm2 = Get<scrLevelMaker2>() ?? Add<scrLevelMaker2>();

    /// <summary>Builds the tiles, and reuses existing ones.</summary>
    public List<scrFloor> MakeLevel()
    {
        // Remove the old effects from the last tile to the first: the newest are at the end of the list of all components, where
        // removing costs nothing.
        if (!keepsUnchangedTiles)
            for (int i = listFloors.Count - 1; i >= 0; i--) listFloors[i].RemoveEffects();
        int missingTiles = (isOldLevel ? leveldata.Length : floorAngles.Length) + 1 - listFloors.Count;
        Garbage.DelayCollectionDuring(isOldLevel ? InstantiateStringFloors : InstantiateFloatFloors, (long)missingTiles * BytesPerTile);
        for (int i = Math.Max(firstChangedTile, changedTiles.First); i <= Math.Min(changedTiles.Last, listFloors.Count - 1); i++)
            if (listFloors[i].needsSetup) InitializeTile(listFloors[i]);
        hasBeenPlayed = false;
        return listFloors;
    }

    private SceneObject GetFloorContainer() => World.FindObject(FloorContainerName) ?? new SceneObject(FloorContainerName);

    /// <summary>Resets a tile before it is reused.</summary>
    private void ResetFloor(scrFloor floor, Vector3 position, Material material)
    {
        Transform transform = floor.Transform;
        // In the last run, the tile may have been attached to something that still moves.
        transform.SetParent(floorContainer!.Transform);
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
        transform.Position = position;
        floor.RemoveEffects();
        floor.floorRenderer.Material.CopyValuesFrom(material);
        // The values of the tile's shape were overwritten too, so they must be set again.
        floor.floorRenderer.MarkChanged();
        floor.Reset();
    }

    /// <summary>Updates the arms of all tiles' meshes.</summary>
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

    /// <summary>For scenes without a level file: copies their settings to the conductor and the controller.</summary>
    public void CopyProperties()
    {
        conductor.addoffset = addoffset / 1000;
        conductor.bpm = bpm_forSceneUseOnly;
        conductor.song.Pitch = pitch_forSceneUseOnly;
        conductor.song.Volume = volume_forSceneUseOnly;
        controller.tileShape = lm2.BigTiles ? TileShape.Long : TileShape.Short;
        controller.caption = caption;
    }

    private void InitializeTile(scrFloor floor)
    {
        floor.needsSetup = false;
        floor.styleNum = 0;
        if (isgameworld) floor.UpdateAngle(true);
        floor.SetTileColor(lm2.tilecolor);
        floor.startRot = floor.tweenRot = floor.Transform.EulerDeg;
        floor.offsetPos = default;
        if (floor.checkIsPortal) floor.SpawnPortalParticles();
    }

    /// <summary>Files of version 9 store pauses a beat too short on most tiles that turn by a multiple of 90 degrees.</summary>
    internal void LengthenPauses(LevelData level)
    {
        bool isCW = true;
        foreach (LevelEvent levelEvent in level.levelEvents)
        {
            if (levelEvent.eventType == LevelEventType.Twirl) isCW = !isCW;
            if (levelEvent.eventType != LevelEventType.Pause || levelEvent.floor >= listFloors.Count) continue;
            scrFloor floor = listFloors[levelEvent.floor];
            bool isMultipleOf90Deg = Math.Abs(floor.entryangle % (Math.PI / 2) - floor.exitangle % (Math.PI / 2)) <= 1e-4;
            bool isFullTurn = Math.Abs(scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, isCW) - scrMisc.TwoPi) < 1e-4;
            if (isMultipleOf90Deg && !isFullTurn) levelEvent["duration"] = levelEvent.GetFloat("duration") + 1;
        }
    }
}
