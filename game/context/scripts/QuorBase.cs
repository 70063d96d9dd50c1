namespace Tessaroon;

/// <summary>
/// Base of nearly all scene scripts: one vocabulary for the scene's main objects, the context the game runs in, scene
/// changes and level names. The shortcuts give what the scene has; where it may lack one, ask <c>.Exists()</c>.
/// </summary>
public abstract partial class QuorBase : QelBaseDll
{
    /// <summary>Where a sprite fades out to.</summary>
    public static readonly Color ClearWhite = new(1, 1, 1, 0);

    public static scrController controller => scrController.instance!;
    public static scrConductor conductor => scrConductor.instance!;
    public static scrLevelMaker lm => scrLevelMaker.instance!;
    public static AudioManager audioManager => AudioManager.Instance!;
    public static scrUIController uiController => scrUIController.instance!;
    public static scnCLS cls => scnCLS.instance!;
    public static scnEditor editor => scnEditor.instance!;
    public static scnGame customLevel => scnGame.instance!;
    public static scnLevelSelect levelSelect => scnLevelSelect.instance!;
    public static string levelPath => customLevel.levelPath!;
    public static QelConstants gc => QelConstants.data;
    public static IReadOnlyDictionary<string, GCNS.WorldData> worldData => GCNS.worldData;
    public static string currentLevel => controller.levelName!;
    public static float d_speed { get => controller.d_speed; set => controller.d_speed = value; }

    public float x { get => Transform.LocalPosition.X; set => Transform.LocalMoveX(value); }
    public float y { get => Transform.LocalPosition.Y; set => Transform.LocalMoveY(value); }
    public float xGlobal { get => Transform.Position.X; set => Transform.MoveX(value); }
    public float yGlobal { get => Transform.Position.Y; set => Transform.MoveY(value); }

    public float randomFloat => Chance.Share;
    public ZephraneManager zephraneManager => ZephraneManager.instance;
    public OxmireDLCManager oxmireDLCManager => OxmireDLCManager.instance;

    /// <summary>Called on each beat of the song for scripts on the conductor's beat list.</summary>
    public virtual void OnBeat() { }

    public void FlushUnusedMemory() => audioManager.OrNull()?.FlushData();
}
