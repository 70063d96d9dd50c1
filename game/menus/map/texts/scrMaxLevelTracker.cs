namespace Tessaroon;

/// <summary>Shows the highest level that the player has reached, below "continue".</summary>
public sealed class scrMaxLevelTracker : QuorBase
{
    public Text maxLevel = null!;
    private int shown;

    public override void Start()
    {
        maxLevel = Get<Text>()!;
        QelString.SetLocalizedFont(maxLevel);
    }

    public override void Update()
    {
        if (GCS.maxLevel == shown) return;
        shown = GCS.maxLevel;
        maxLevel.Content = shown > 0 ? QelString.Get("levelSelect.maxLevel", ("level", shown)) : "";
    }
}
