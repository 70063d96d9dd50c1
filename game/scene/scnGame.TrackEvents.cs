namespace Tessaroon;

/// <summary>Binds a level's events to its tiles, each time the path has been built.</summary>
public sealed partial class scnGame
{
    public void ApplyEventsToFloors(List<scrFloor> floors) => ApplyEventsToFloors(floors, levelData, levelMaker, events);

    public static void ApplyEventsToFloors(List<scrFloor> floors, LevelData levelData, scrLevelMaker lm, IReadOnlyList<LevelEvent> events)
    {
        float pitch = conductor.song.Pitch;
        if (GCS.speedTrialMode && GCS.editorQuickPitchedPlaying) pitch *= GCS.currentSpeedTrial;
        SetTilesUp(floors, levelData, lm, events);
        if (instance.Exists()) instance.highestBPM = pitch * levelData.bpm * floors.Max(static floor => floor.speed);
        lm.isPlayed |= !controller.paused;
        if (!controller.paused) BindEffects(floors, levelData, events, levelData.bpm, pitch);
    }

    public void ApplyCoreEventsToFloors(List<scrFloor> floors) => ApplyCoreEventsToFloors(floors, levelData, events);

    public static void ApplyCoreEventsToFloors(List<scrFloor> floors, LevelData levelData, IReadOnlyList<LevelEvent> events,
        List<LevelEvent>?[]? floorEvents = null)
    {
        floorEvents ??= EventsOfTiles.Sort(floors.Count, events, activeOnly: false);
        int planetsUsed = CoreEvents.Apply(floors, levelData.bpm, floorEvents);
        if (controller.planetarySystem is { } planets) planets.planetsUsed = planetsUsed;
    }

    /// <summary>
    /// Everything that tiles show and know by themselves; effects come after it. The entry times read the core events and
    /// nothing of the track's look.
    /// </summary>
    public static void SetTilesUp(List<scrFloor> floors, LevelData levelData, scrLevelMaker lm, IReadOnlyList<LevelEvent> events)
    {
        List<LevelEvent>?[] byTile = EventsOfTiles.Sort(floors.Count, events, activeOnly: true);
        foreach (scrFloor floor in floors)
        {
            RemoveEffects(floor);
            floor.ResetEvents();
        }
        ApplyCoreEventsToFloors(floors, levelData, events, byTile);
        lm.CalculateFloorEntryTimes();
        new TrackPass(floors, levelData).Run(byTile);
        FieldEvents.Apply(floors, lm, byTile);
        ffxFlashPlus.legacyFlash = levelData.legacyFlash;
        ffxCameraPlus.legacyRelativeTo = levelData.legacyCamRelativeTo;
        if (scrVfx.instance.Exists())
        {
            scrVfx.instance.currentColourScheme.colourText = levelData.defaultTextColor;
            scrVfx.instance.currentColourScheme.colourTextShadow = levelData.defaultTextShadowColor;
        }
        new IconPass(floors).Run(byTile);
    }

    private static void RemoveEffects(scrFloor floor)
    {
        IReadOnlyList<Component> components = floor.Object.Components;
        for (int i = components.Count - 1; i >= 0; i--)
            if (components[i] is ffxPlusBase) components[i].Remove(atOnce: true);
        floor.plusEffects.Clear();
    }
}
