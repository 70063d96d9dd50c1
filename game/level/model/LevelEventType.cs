/*
 * Tags each level event with its kind, so that code can branch on it, as LevelPictures.KeyOf does
 * to choose the property that names a picture.
 */
namespace Tessaroon;

/// <summary>The kinds of level events, settings blocks included. Files store the names; the order is fixed.</summary>
public enum LevelEventType
{
    /// <summary>
    /// Members are numbered by position: None is 0, the settings blocks run from 4 to 11,
    /// MoveCamera is 12. Inserting one shifts the numbers of those behind it.
    /// </summary>
    None, SetSpeed, Twirl, Checkpoint, LevelSettings, SongSettings, TrackSettings, BackgroundSettings, CameraSettings,
    MiscSettings, EventSettings, DecorationSettings, MoveCamera, CustomBackground, ChangeTrack, ColorTrack,
    AnimateTrack, RecolorTrack, MoveTrack, AddDecoration, AddText, SetText, Flash, SetHitsound, SetFilter,
    SetFilterAdvanced, SetPlanetRotation, HallOfMirrors, ShakeScreen, MoveDecorations, PositionTrack, RepeatEvents,
    Bloom, Hold, SetHoldSound, SetConditionalEvents, ScreenTile, ScreenScroll, EditorComment, Bookmark, CallMethod,
    AddComponent, PlaySound, MultiPlanet, FreeRoam, FreeRoamTwirl, FreeRoamRemove, FreeRoamWarning, Pause,
    AutoPlayTiles, Hide, ScaleMargin, ScaleRadius, Multitap, TileDimensions, KillPlayer, ScalePlanets, SetFloorIcon,
    AddObject, SetObject, SetDefaultText, SetFrameRate, AddParticle, SetParticle, EmitParticle, SetInputEvent,
}
