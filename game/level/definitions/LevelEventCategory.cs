namespace Tessaroon;

/// <summary>The tabs under which the editor offers events.</summary>
public enum LevelEventCategory
{
    Gameplay,
    TrackFx,
    DecorationFx,
    VisualFx,
    FxModifiers,
    Conveniences,
    Jank,
    Favorites,
}
