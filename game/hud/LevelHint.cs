namespace Tessaroon;

/// <summary>
/// Explains in one sentence what is new in a short level that the player hasn't won yet. The hint is visible on the first tiles,
/// at the first free-roam field, and after a fail that nothing else explains. A level can have a second hint for the first
/// countdown on its path.
/// </summary>
public sealed class LevelHint : Component
{
    private const int TilesToLearn = 8;
    /// <summary>The hint reappears this many tiles before the first free-roam field.</summary>
    private const int TilesBeforeField = 4;
    private const float FadeSeconds = 0.5f;
    /// <summary>During a countdown its number usually takes the hint's place, so the hint moves down by this distance.</summary>
    private const float UnderNumber = 80;

    private scrController controller = null!;
    private InterfaceGroup group = null!;
    private Text text = null!;
    private string whatIsNew = "", whatCountsMean = "";
    private Vector2 place;

    private bool IsNew =>
        QuorBase.isOfficialLevel && scrController.hasWorld && !QuorBase.isBossLevel && controller.levelName is { } name
        && Persistence.GetLevelTutorialProgress(scrController.currentWorld) < name[^1] - '0';

    /// <summary>Whether the hint is visible in its usual place, which a countdown during play would cover.</summary>
    public bool StandsAbove => Enabled && group.Alpha > 0 && text.RectTransform.AnchoredPosition == place;

    public override void Start()
    {
        controller = scrController.instance!;
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        if (IsNew)
        {
            whatIsNew = QelString.Get("levelHint." + controller.levelName);
            whatCountsMean = QelString.GetWithCheck($"levelHint.{controller.levelName}.count", out _);
        }
        text.Content = whatIsNew;
        Enabled = whatIsNew.Length > 0;
        group = Add<InterfaceGroup>();
        place = text.RectTransform.AnchoredPosition;
    }

    public override void Update()
    {
        bool counts = IsFirstCount();
        bool isWanted = controller.currentState switch
        {
            States.Fail or States.Fail2 => string.IsNullOrEmpty(controller.txtTryCalibrating.OrNull()?.Content),
            States.Won => false,
            _ => controller.currentSeqID < TilesToLearn || counts || IsAtFirstField(),
        };
        // During play, the text and its position only change while the hint is invisible.
        bool waits = controller.currentState is States.Start or States.Fail or States.Fail2;
        if (group.Alpha == 0 || (waits && isWanted)) Say(counts, isUnderNumber: counts && !waits);
        float change = Time.Delta / FadeSeconds;
        group.Alpha = Numbers.Clamp01(group.Alpha + (isWanted ? change : -change));
    }

    private void Say(bool counts, bool isUnderNumber)
    {
        text.Content = counts ? whatCountsMean : whatIsNew;
        text.RectTransform.AnchoredPosition =
            isUnderNumber ? place with { Y = (place.Y - UnderNumber) * QuorBase.uiController.Stretch } : place;
    }

    /// <summary>
    /// True from shortly before the first free-roam field until the player has left it or tried it for some seconds. After that,
    /// a countdown may need the hint's place.
    /// </summary>
    private bool IsAtFirstField()
    {
        const double secondsToTry = 6;
        return scrLevelMaker.instance.listFreeroamStartTiles is [var field, ..]
            && controller.currentSeqID >= field.seqID - TilesBeforeField && controller.currentSeqID <= field.seqID
            && scrConductor.instance!.songposition_minusi < field.entryTime + secondsToTry;
    }

    private bool IsFirstCount() =>
        whatCountsMean.Length > 0 && controller.currFloor.OrNull() is { countdownTicks: > 0 } tile
        && scrLevelMaker.instance.listFloors.FindIndex(static each => each.countdownTicks > 0) == tile.seqID;
}
