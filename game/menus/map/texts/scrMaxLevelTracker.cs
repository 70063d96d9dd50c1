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

    /// <summary>Checks every frame, because progress may be erased while the map is open.</summary>
    public override void Update()
    {
        if (GCS.maxLevel == shown) return;
        shown = GCS.maxLevel;
        maxLevel.Content = shown > 0 ? QelString.Get("levelSelect.maxLevel", ("level", shown)) : "";
    }
}
