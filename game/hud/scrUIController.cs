namespace Tessaroon;

/// <summary>
/// The interface of every play scene: its texts and buttons, which the controller, the countdown and the results write,
/// and the black panel through which all scenes are left and entered.
/// </summary>
public sealed partial class scrUIController : QuorBase
{
    private static scrUIController? _instance;

    /// <summary>How often runs failed in the present level.</summary>
    public static int deaths;

    public Canvas canvas = null!;
    public Text txtLevelName = null!;
    public Text txtOffset = null!;
    public Text txtDebug = null!;
    public Text txtCountdown = null!;
    public Text txtCongrats = null!;
    public Text txtAprilCongrats = null!;
    public Text txtAllStrictClear = null!;
    public Text txtResults = null!;
    public Text txtPercent = null!;
    public Text txtPressToStart = null!;
    public Text txtTryCalibrating = null!;
    public Button autoplayButton = null!;
    public Image mutedImage = null!;
    public Button pauseButton = null!;
    public List<Sprite> autoSprites = [];

    /// <summary>The scene's interface; looked up again after a change of scenes.</summary>
    public static scrUIController? instance => _instance.OrNull() ?? (_instance = World.Find<scrUIController>());

    public override void OnCreate()
    {
        SetUpDifficulty();
        autoplayButton.Object.SetActive(false);
    }

    public override void Start() => modifiersContainer.Object.SetActive(isCLSLevel || isCLS);

    public override void Update() => ShowModifiers();

    /// <summary>Flips the auto-play switch, for a control of the canvas.</summary>
    public void ToggleAutoplay() => QelC.auto = !QelC.auto;
}
