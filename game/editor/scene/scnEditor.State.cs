namespace Tessaroon;

// What several tasks of the editor share; what only one needs stands in that task's own file.
public sealed partial class scnEditor
{
    public readonly List<scrFloor> selectedFloors = [];
    public readonly List<LevelEvent> selectedDecorations = [];
    /// <summary>The other end of a range selection.</summary>
    public scrFloor? multiSelectPoint;
    public scrFloor? lastSelectedFloor;
    /// <summary>The tile that play started from.</summary>
    public int selectedFloorCached;
    public int cacheSelectedEventIndex;

    /// <summary>The level's background or decoration objects are made anew at the next frame.</summary>
    public bool refreshBgSprites, refreshDecSprites;
    /// <summary>Factor on the song's pitch while playing in the editor.</summary>
    public float playbackSpeed = 1;
    public float camUserSizeMultiplier = 1;
    public bool showFloorNums;
    public bool lockPathEditing;
    public bool autoFailed;
    public Tween? blinkTimer;

    public LevelEventCategory currentCategory;
    public Color vfxIconColor = Color.White;

    public SceneObject? Collider15, Collider30, Collider45, Collider60, Collider75, Collider90;
    public SceneObject? Collider105, Collider120, Collider135, Collider165, Collider180;
}
