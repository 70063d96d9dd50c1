namespace Tessaroon;

/// <summary>
/// Tells in a sentence what is new in a level, until the player has gone some tiles, and after a fail that nothing else
/// explains. Levels that were won once need no words.
/// </summary>
public sealed class LevelHint : Component
{
    private const int TilesToLearn = 8;
    private const float FadeSeconds = 0.5f;

    private scrController controller = null!;
    private InterfaceGroup group = null!;

    private bool IsNew =>
        QuorBase.isOfficialLevel && scrController.hasWorld && !QuorBase.isBossLevel && controller.levelName is { } name
        && Persistence.GetLevelTutorialProgress(scrController.currentWorld) < name[^1] - '0';

    public override void Start()
    {
        controller = scrController.instance!;
        Text text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        text.Content = IsNew ? QelString.Get("levelHint." + controller.levelName) : "";
        Enabled = text.Content.Length > 0;
        group = Add<InterfaceGroup>();
    }

    public override void Update()
    {
        bool isWanted = controller.currentState switch
        {
            States.Fail or States.Fail2 => string.IsNullOrEmpty(controller.txtTryCalibrating.OrNull()?.Content),
            States.Won => false,
            _ => controller.currentSeqID < TilesToLearn,
        };
        float change = Time.Delta / FadeSeconds;
        group.Alpha = Numbers.Clamp01(group.Alpha + (isWanted ? change : -change));
    }
}
