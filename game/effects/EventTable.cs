namespace Tessaroon;

/// <summary>
/// Determines what handles each type of level event during play: an effect on its tile, the path setup, or other code. A new type
/// needs a row here and a definition in <c>content/data/LevelEditorProperties.json</c>.
/// </summary>
public static class EventTable
{
    /// <param name="MakeEffect">Creates the effect, or finds it on the tile. Null if other code reads the event.</param>
    /// <param name="IsHandledByPathSetup">Whether the path setup in <c>game/track/events/</c> handles the event.</param>
    private sealed record Row(Func<SceneObject, ffxPlusBase?>? MakeEffect = null, bool IsUniquePerTile = false, bool IsHandledByPathSetup = false);

    private static readonly Dictionary<LevelEventType, Row> rows = new()
    {
        // How tiles are played.
        [LevelEventType.SetSpeed] = HandledByPathSetup(),
        [LevelEventType.Twirl] = HandledByPathSetup(isUniquePerTile: true),
        // The path setup has already added this effect, because the tile's icon depends on it.
        [LevelEventType.Checkpoint] = new(static tile => tile.Get<ffxCheckpoint>(), IsUniquePerTile: true),
        [LevelEventType.Hold] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.Pause] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.MultiPlanet] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.Multitap] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.AutoPlayTiles] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.ScaleMargin] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.ScaleRadius] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.SetPlanetRotation] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.FreeRoam] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.FreeRoamTwirl] = HandledByPathSetup(),
        [LevelEventType.FreeRoamRemove] = HandledByPathSetup(),
        [LevelEventType.FreeRoamWarning] = HandledByPathSetup(),
        [LevelEventType.KillPlayer] = Effect<ffxKillPlayer>(isUniquePerTile: true),
        [LevelEventType.SetHitsound] = Effect<ffxSetHitsound>(isUniquePerTile: true),
        [LevelEventType.SetHoldSound] = Effect<ffxSetHoldsound>(isUniquePerTile: true),
        [LevelEventType.PlaySound] = Effect<ffxPlaySound>(),
        // How tiles look.
        [LevelEventType.ColorTrack] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.ChangeTrack] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.AnimateTrack] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.PositionTrack] = HandledByPathSetup(),
        [LevelEventType.TileDimensions] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.Hide] = HandledByPathSetup(isUniquePerTile: true),
        [LevelEventType.SetFloorIcon] = HandledByPathSetup(),
        [LevelEventType.RecolorTrack] = Effect<ffxRecolorFloorPlus>(),
        [LevelEventType.MoveTrack] = Effect<ffxMoveFloorPlus>(),
        // Decorations, and the texts of the HUD.
        [LevelEventType.AddDecoration] = HandledElsewhere(),
        [LevelEventType.AddText] = HandledElsewhere(),
        [LevelEventType.AddObject] = HandledElsewhere(),
        [LevelEventType.AddParticle] = HandledElsewhere(),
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
        [LevelEventType.RepeatEvents] = HandledElsewhere(),
        [LevelEventType.SetConditionalEvents] = HandledElsewhere(isUniquePerTile: true),
        [LevelEventType.SetInputEvent] = Effect<ffxSetInputEventPlus>(),
        [LevelEventType.EditorComment] = HandledElsewhere(),
        [LevelEventType.Bookmark] = HandledElsewhere(isUniquePerTile: true),
        [LevelEventType.CallMethod] = Effect<ffxCallMethod>(),
        [LevelEventType.AddComponent] = Effect<ffxAddComponent>(),
    };

    private static readonly HashSet<LevelEventType> uniqueTypes =
        [.. rows.Where(static row => row.Value.IsUniquePerTile).Select(static row => row.Key)];

    extension(EditorConstants)
    {
        /// <summary>The types of which a tile can have only one event.</summary>
        public static IReadOnlySet<LevelEventType> soloTypes => uniqueTypes;
    }

    public static bool IsHandledByPathSetup(LevelEventType type) => rows.TryGetValue(type, out Row? row) && row.IsHandledByPathSetup;
    public static bool Contains(LevelEventType type) => rows.ContainsKey(type);

    /// <summary>Null if events of this type have no effect of their own.</summary>
    internal static ffxPlusBase? MakeEffect(LevelEventType type, SceneObject tile) =>
        rows.GetValueOrDefault(type)?.MakeEffect?.Invoke(tile);

    private static Row Effect<T>(bool isUniquePerTile = false) where T : ffxPlusBase, new() => new(static tile => tile.Add<T>(), isUniquePerTile);
    private static Row HandledByPathSetup(bool isUniquePerTile = false) => new(IsUniquePerTile: isUniquePerTile, IsHandledByPathSetup: true);
    /// <summary>For types that are read by other events or by the decorations, or that are only notes in the editor.</summary>
    private static Row HandledElsewhere(bool isUniquePerTile = false) => new(IsUniquePerTile: isUniquePerTile);
}
