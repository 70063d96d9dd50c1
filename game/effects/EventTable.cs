namespace Tessaroon;

/// <summary>
/// Determines what handles each type of level event during play: an effect on its tile, the path setup, or other code. A new type
/// needs a row here and a definition in <c>content/data/LevelEditorProperties.json</c>.
/// </summary>
public static class EventTable
{
    /// <param name="MakeEffect">Creates the effect, or finds it on the tile. Null if other code reads the event.</param>
    /// <param name="IsAlone">Whether a tile can have only one event of this type.</param>
    /// <param name="IsOfRoad">Whether the path setup in <c>game/track/events/</c> handles the event.</param>
    private sealed record Row(Func<SceneObject, ffxPlusBase?>? MakeEffect = null, bool IsAlone = false, bool IsOfRoad = false);

    private static readonly Dictionary<LevelEventType, Row> rows = new()
    {
        // How tiles are played.
        [LevelEventType.SetSpeed] = ReadByRoad(),
        [LevelEventType.Twirl] = ReadByRoad(isAlone: true),
        // The path setup has already added this effect, because the tile's icon depends on it.
        [LevelEventType.Checkpoint] = new(static tile => tile.Get<ffxCheckpoint>(), IsAlone: true),
        [LevelEventType.Hold] = ReadByRoad(isAlone: true),
        [LevelEventType.Pause] = ReadByRoad(isAlone: true),
        [LevelEventType.MultiPlanet] = ReadByRoad(isAlone: true),
        [LevelEventType.Multitap] = ReadByRoad(isAlone: true),
        [LevelEventType.AutoPlayTiles] = ReadByRoad(isAlone: true),
        [LevelEventType.ScaleMargin] = ReadByRoad(isAlone: true),
        [LevelEventType.ScaleRadius] = ReadByRoad(isAlone: true),
        [LevelEventType.SetPlanetRotation] = ReadByRoad(isAlone: true),
        [LevelEventType.FreeRoam] = ReadByRoad(isAlone: true),
        [LevelEventType.FreeRoamTwirl] = ReadByRoad(),
        [LevelEventType.FreeRoamRemove] = ReadByRoad(),
        [LevelEventType.FreeRoamWarning] = ReadByRoad(),
        [LevelEventType.KillPlayer] = Effect<ffxKillPlayer>(isAlone: true),
        [LevelEventType.SetHitsound] = Effect<ffxSetHitsound>(isAlone: true),
        [LevelEventType.SetHoldSound] = Effect<ffxSetHoldsound>(isAlone: true),
        [LevelEventType.PlaySound] = Effect<ffxPlaySound>(),
        // How tiles look.
        [LevelEventType.ColorTrack] = ReadByRoad(isAlone: true),
        [LevelEventType.ChangeTrack] = ReadByRoad(isAlone: true),
        [LevelEventType.AnimateTrack] = ReadByRoad(isAlone: true),
        [LevelEventType.PositionTrack] = ReadByRoad(),
        [LevelEventType.TileDimensions] = ReadByRoad(isAlone: true),
        [LevelEventType.Hide] = ReadByRoad(isAlone: true),
        [LevelEventType.SetFloorIcon] = ReadByRoad(),
        [LevelEventType.RecolorTrack] = Effect<ffxRecolorFloorPlus>(),
        [LevelEventType.MoveTrack] = Effect<ffxMoveFloorPlus>(),
        // Decorations, and the texts of the HUD.
        [LevelEventType.AddDecoration] = ReadElsewhere(),
        [LevelEventType.AddText] = ReadElsewhere(),
        [LevelEventType.AddObject] = ReadElsewhere(),
        [LevelEventType.AddParticle] = ReadElsewhere(),
        [LevelEventType.MoveDecorations] = Effect<ffxMoveDecorationsPlus>(),
        [LevelEventType.SetText] = Effect<ffxSetTextPlus>(),
        [LevelEventType.SetObject] = Effect<ffxSetObjectPlus>(),
        [LevelEventType.SetParticle] = Effect<ffxSetParticlePlus>(),
        [LevelEventType.EmitParticle] = Effect<ffxEmitParticlePlus>(),
        [LevelEventType.SetDefaultText] = Effect<ffxSetDefaultText>(),
        // Camera, background, filters and planets.
        [LevelEventType.MoveCamera] = Effect<ffxCameraPlus>(),
        [LevelEventType.ShakeScreen] = Effect<ffxShakeScreenPlus>(),
        [LevelEventType.Flash] = Effect<ffxFlashPlus>(),
        [LevelEventType.Bloom] = Effect<ffxBloomPlus>(),
        [LevelEventType.SetFilter] = Effect<ffxSetFilterPlus>(),
        [LevelEventType.SetFilterAdvanced] = Effect<ffxSetFilterAdvancedPlus>(),
        [LevelEventType.HallOfMirrors] = Effect<ffxHallOfMirrorsPlus>(),
        [LevelEventType.ScreenTile] = Effect<ffxScreenTilePlus>(),
        [LevelEventType.ScreenScroll] = Effect<ffxScreenScrollPlus>(),
        [LevelEventType.CustomBackground] =
            new(static tile => scnGame.instance.Exists() ? tile.Add<ffxCustomBackgroundPlus>() : null),
        [LevelEventType.ScalePlanets] = Effect<ffxScalePlanetsPlus>(),
        [LevelEventType.SetFrameRate] = Effect<ffxSetFrameRatePlus>(),
        // Control of other events, notes in the editor, and scripts.
        [LevelEventType.RepeatEvents] = ReadElsewhere(),
        [LevelEventType.SetConditionalEvents] = ReadElsewhere(isAlone: true),
        [LevelEventType.SetInputEvent] = Effect<ffxSetInputEventPlus>(),
        [LevelEventType.EditorComment] = ReadElsewhere(),
        [LevelEventType.Bookmark] = ReadElsewhere(isAlone: true),
        [LevelEventType.CallMethod] = Effect<ffxCallMethod>(),
        [LevelEventType.AddComponent] = Effect<ffxAddComponent>(),
    };

    private static readonly HashSet<LevelEventType> alone = [.. rows.Where(static row => row.Value.IsAlone).Select(static row => row.Key)];

    extension(EditorConstants)
    {
        /// <summary>The types of which a tile can have only one event.</summary>
        public static IReadOnlySet<LevelEventType> soloTypes => alone;
    }

    public static bool IsOfRoad(LevelEventType type) => rows.TryGetValue(type, out Row? row) && row.IsOfRoad;
    public static bool Knows(LevelEventType type) => rows.ContainsKey(type);

    /// <summary>Null if events of this type have no effect of their own.</summary>
    internal static ffxPlusBase? MakeEffect(LevelEventType type, SceneObject tile) =>
        rows.GetValueOrDefault(type)?.MakeEffect?.Invoke(tile);

    private static Row Effect<T>(bool isAlone = false) where T : ffxPlusBase, new() => new(static tile => tile.Add<T>(), isAlone);
    private static Row ReadByRoad(bool isAlone = false) => new(IsAlone: isAlone, IsOfRoad: true);
    /// <summary>For types that are read by other events or by the decorations, or that are only notes in the editor.</summary>
    private static Row ReadElsewhere(bool isAlone = false) => new(IsAlone: isAlone);
}
