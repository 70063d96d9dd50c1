namespace Tessaroon;

/// <summary>Binds a level's events to its tiles, each time the path has been built.</summary>
public sealed partial class scnGame
{
    public void ApplyEventsToFloors(List<scrFloor> floors) => ApplyEventsToFloors(floors, levelData, levelMaker, events);

    public static void ApplyEventsToFloors(
        List<scrFloor> floors, LevelData levelData, scrLevelMaker lm, IReadOnlyList<LevelEvent> events)
    {
        float pitch = conductor.song.Pitch;
        if (GCS.speedTrialMode && GCS.editorQuickPitchedPlaying) pitch *= GCS.currentSpeedTrial;
        SetTilesUp(floors, levelData, lm, events);
        if (instance.Exists()) instance.highestBPM = pitch * levelData.bpm * floors.Max(static floor => floor.speed);
        lm.isPlayed |= !controller.paused;
        if (!controller.paused) BindEffects(floors, levelData, events, levelData.bpm, pitch);
    }

    public void ApplyCoreEventsToFloors(List<scrFloor> floors) => ApplyCoreEventsToFloors(floors, levelData, events);

    /// <param name="floorEvents">The events by tile, where the caller has sorted them already.</param>
    public static void ApplyCoreEventsToFloors(List<scrFloor> floors, LevelData levelData, IReadOnlyList<LevelEvent> events,
        List<LevelEvent>?[]? floorEvents = null)
    {
        EventsOfTiles sorted =
            floorEvents == null ? EventsOfTiles.Sort(floors.Count, events, activeOnly: false) : new EventsOfTiles(floorEvents);
        new CoreEvents().Apply(floors, levelData.bpm, sorted, TrackStretch.All);
        CountPlanets(events);
    }

    /// <summary>
    /// Everything that tiles show and know by themselves; effects come after it. The entry times read the core events and
    /// nothing of the track's look.
    /// </summary>
    public static void SetTilesUp(List<scrFloor> floors, LevelData levelData, scrLevelMaker lm, IReadOnlyList<LevelEvent> events)
    {
        lm.setup.Apply(floors, levelData, events);
        CountPlanets(events);
        ffxFlashPlus.legacyFlash = levelData.legacyFlash;
        ffxCameraPlus.legacyRelativeTo = levelData.legacyCamRelativeTo;
        if (scrVfx.instance.Exists())
        {
            scrVfx.instance.currentColourScheme.colourText = levelData.defaultTextColor;
            scrVfx.instance.currentColourScheme.colourTextShadow = levelData.defaultTextShadowColor;
        }
    }

    private static void CountPlanets(IReadOnlyList<LevelEvent> events)
    {
        if (controller.planetarySystem is not { } planets) return;
        planets.planetsUsed = 2;
        foreach (LevelEvent evnt in events)
            if (evnt.active && evnt.eventType == LevelEventType.MultiPlanet && evnt.GetInt("planets") > 2)
                planets.planetsUsed = 3;
    }
}
