namespace Tessaroon;

/// <summary>Applies a level's events to its tiles whenever the path has been built.</summary>
public sealed partial class scnGame
{
    private float? cachedHighestBPM;

    /// <summary>Highest tempo of all tiles, at the speed of the run. Cached until the tempos may have changed.</summary>
    public float highestBPM => cachedHighestBPM ??= PitchOfRun * levelData.bpm * floors.Max(static floor => floor.speed);

    private static float PitchOfRun =>
        conductor.song.Pitch * (GCS.speedTrialMode && GCS.editorQuickPitchedPlaying ? GCS.currentSpeedTrial : 1);

    public void ApplyEventsToFloors(List<scrFloor> floors) => ApplyEventsToFloors(floors, levelData, levelMaker, events);

    public static void ApplyEventsToFloors(
        List<scrFloor> floors, LevelData levelData, scrLevelMaker lm, IReadOnlyList<LevelEvent> events)
    {
        float pitch = PitchOfRun;
        SetUpTiles(floors, levelData, lm, events);
        if (instance.Exists() && !lm.setup.AreTemposUnchanged) instance.cachedHighestBPM = null;
        lm.hasBeenPlayed |= !controller.paused;
        if (controller.paused) return;
        scrDecorationManager.instance.OrNull()?.ResetDecorationHitboxEvents();
        CreateEffects(floors, levelData, events, levelData.bpm, pitch);
    }

    public void ApplyCoreEventsToFloors(List<scrFloor> floors) => ApplyCoreEventsToFloors(floors, levelData, events);

    /// <param name="floorEvents">The events by tile, if the caller has already sorted them.</param>
    public static void ApplyCoreEventsToFloors(List<scrFloor> floors, LevelData levelData, IReadOnlyList<LevelEvent> events,
        List<LevelEvent>?[]? floorEvents = null)
    {
        EventsByTile eventsByTile =
            floorEvents == null ? EventsByTile.GroupByTile(floors.Count, events, activeOnly: false) : new EventsByTile(floorEvents);
        new CoreEvents().Apply(floors, levelData.bpm, eventsByTile, TileInterval.All);
        SetPlanetsUsed(events.Aggregate(2, static (count, evnt) => evnt.active ? Math.Max(count, EventsByTile.PlanetCountOrTwo(evnt)) : count));
    }

    /// <summary>
    /// Applies the events that set how tiles are played, their times and their looks. Effects are added afterwards.
    /// </summary>
    public static void SetUpTiles(List<scrFloor> floors, LevelData levelData, scrLevelMaker lm, IReadOnlyList<LevelEvent> events)
    {
        lm.setup.Apply(floors, levelData, events);
        SetPlanetsUsed(lm.setup.MaxPlanetCount);
        ffxFlashPlus.legacyFlash = levelData.legacyFlash;
        ffxCameraPlus.legacyRelativeTo = levelData.legacyCamRelativeTo;
        if (scrVfx.instance.Exists())
        {
            scrVfx.instance.currentColourScheme.colourText = levelData.defaultTextColor;
            scrVfx.instance.currentColourScheme.colourTextShadow = levelData.defaultTextShadowColor;
        }
    }

    private static void SetPlanetsUsed(int planetCount)
    {
        if (controller.planetarySystem is { } planets) planets.planetsUsed = planetCount;
    }
}
