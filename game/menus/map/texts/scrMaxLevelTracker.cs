namespace Tessaroon;

/// <summary>Tells below "continue" how far along the road the player has been.</summary>
public sealed class scrMaxLevelTracker : QuorBase
{
    public Text maxLevel = null!;
    private int shown;

    public override void Start()
    {
        maxLevel = Get<Text>()!;
        QelString.SetLocalizedFont(maxLevel);
    }

    /// <summary>The save is read after the map's first frame, and may be erased while it is open.</summary>
    public override void Update()
    {
        if (GCS.maxLevel == shown) return;
        shown = GCS.maxLevel;
        maxLevel.Content = shown > 0 ? QelString.Get("levelSelect.maxLevel", ("level", shown)) : "";
    }
}
