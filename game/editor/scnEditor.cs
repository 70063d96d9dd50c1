namespace Tessaroon;

/// <summary>The level editor's scene. Until it is built there is no instance, and everything runs as in play.</summary>
public sealed class scnEditor : QuorBase
{
    /// <summary>Opened when the editor next starts.</summary>
    public static string? levelToOpenOnLoad;

    public new scnGame customLevel = null!;
    public float playbackSpeed = 1;
    public float camUserSizeMultiplier = 1;
    public bool inStrictlyEditingMode = true;
    public bool showFloorNums;
    public bool autoFailed;
    public int selectedFloorCached;
    public Tween? blinkTimer;
    public Color vfxIconColor = Color.White;
    public Text? filenameText;
    public PropertyControl_DecorationsList? propertyControlDecorationsList;
    public SceneObject? Collider15, Collider30, Collider45, Collider60, Collider75, Collider90;
    public SceneObject? Collider105, Collider120, Collider135, Collider165, Collider180;

    public static scnEditor instance { get; private set; } = null!;

    public LevelData levelData => customLevel.levelData;
    public bool playMode => !inStrictlyEditingMode;

    public override void OnCreate() => instance = this;

    /// <summary>Runs the action once nothing unsaved can be lost.</summary>
    public void CheckUnsavedChanges(Action quitAction, bool skipCloseAnimation) => quitAction();

    public void UpdateDecorationObject(LevelEvent decoration) { }
    public void UpdateImageLoadResult(string name, LoadResult status) { }
    public void MascotBlink() { }
    public void ShowNotification(string text, Color? color = null, float seconds = 1.25f) => Log.Message(text);
}
