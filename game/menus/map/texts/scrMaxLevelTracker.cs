namespace Tessaroon;

/// <summary>Shows the highest level that the player has reached, below "continue".</summary>
public sealed class scrMaxLevelTracker : QuorBase
{
    public Text maxLevel = null!;
    private int shownLevel;

    public override void Start()
    {
        maxLevel = Get<Text>()!;
        QelString.SetLocalizedFont(maxLevel);
    }

    public override void Update()
    {
        if (GCS.maxLevel == shownLevel) return;
        shownLevel = GCS.maxLevel;
        maxLevel.Content = shownLevel > 0 ? QelString.Get("levelSelect.maxLevel", ("level", shownLevel)) : "";
    }
}
