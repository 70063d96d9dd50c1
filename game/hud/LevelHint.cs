namespace Tessaroon;

/// <summary>
/// Explains in one sentence what is new in a short level that the player hasn't won yet. The hint is visible on the first tiles,
/// at the first free-roam field, and after a fail that nothing else explains. A level can have a second hint for the first
/// countdown on its path.
/// </summary>
public sealed class LevelHint : Component
{
    private const int TilesWithHint = 8;
    /// <summary>The hint reappears this many tiles before the first free-roam field.</summary>
    private const int TilesBeforeField = 4;
    private const float FadeSeconds = 0.5f;
    /// <summary>During a countdown its number usually takes the hint's place, so the hint moves down by this distance.</summary>
    private const float DistanceBelowCountdown = 80;

    private scrController controller = null!;
    private InterfaceGroup group = null!;
    private Text text = null!;
    private string hintText = "", countdownHintText = "";
    private Vector2 defaultPosition;

    private bool IsLevelNew =>
        QuorBase.isOfficialLevel && scrController.hasWorld && !QuorBase.isBossLevel && controller.levelName is { } name
        && Persistence.GetLevelTutorialProgress(scrController.currentWorld) < name[^1] - '0';

    /// <summary>Whether the hint is visible in its usual place, which a countdown during play would cover.</summary>
    public bool IsVisibleAtDefaultPosition => Enabled && group.Alpha > 0 && text.RectTransform.AnchoredPosition == defaultPosition;

    public override void Start()
    {
        controller = scrController.instance!;
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        if (IsLevelNew)
        {
            hintText = QelString.Get("levelHint." + controller.levelName);
            countdownHintText = QelString.GetWithCheck($"levelHint.{controller.levelName}.count", out _);
        }
        text.Content = hintText;
        Enabled = hintText.Length > 0;
        group = Add<InterfaceGroup>();
        defaultPosition = text.RectTransform.AnchoredPosition;
    }

    public override void Update()
    {
        bool isFirstCountdown = IsFirstCountdown();
        bool shouldShow = controller.currentState switch
        {
            States.Fail or States.Fail2 => string.IsNullOrEmpty(controller.txtTryCalibrating.OrNull()?.Content),
            States.Won => false,
            _ => controller.currentSeqID < TilesWithHint || isFirstCountdown || IsAtFirstFreeRoamField(),
        };
        // During play, the text and its position only change while the hint is invisible.
        bool isOutsideRun = controller.currentState is States.Start or States.Fail or States.Fail2;
        if (group.Alpha == 0 || (isOutsideRun && shouldShow)) SetText(isFirstCountdown, isBelowCountdown: isFirstCountdown && !isOutsideRun);
        float change = Time.Delta / FadeSeconds;
        group.Alpha = Numbers.Clamp01(group.Alpha + (shouldShow ? change : -change));
    }

    private void SetText(bool isFirstCountdown, bool isBelowCountdown)
    {
        text.Content = isFirstCountdown ? countdownHintText : hintText;
        text.RectTransform.AnchoredPosition =
            isBelowCountdown ? defaultPosition with { Y = (defaultPosition.Y - DistanceBelowCountdown) * QuorBase.uiController.CanvasHeightRatio }
                : defaultPosition;
    }

    /// <summary>
    /// True from shortly before the first free-roam field until the player has left it or tried it for some seconds. After that,
    /// a countdown may need the hint's place.
    /// </summary>
    private bool IsAtFirstFreeRoamField()
    {
        const double hintSecondsInField = 6;
        return scrLevelMaker.instance.listFreeroamStartTiles is [var field, ..]
            && controller.currentSeqID >= field.seqID - TilesBeforeField && controller.currentSeqID <= field.seqID
            && scrConductor.instance!.songposition_minusi < field.entryTime + hintSecondsInField;
    }

    private bool IsFirstCountdown() =>
        countdownHintText.Length > 0 && controller.currFloor.OrNull() is { countdownTicks: > 0 } tile
        && scrLevelMaker.instance.listFloors.FindIndex(static each => each.countdownTicks > 0) == tile.seqID;
}
