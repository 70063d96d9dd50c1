namespace Tessaroon;

/// <summary>The highest level that the player has reached.</summary>
public sealed class scrMaxLevelTracker : QuorBase
{
    public Text maxLevel = null!;

    public override void Start()
    {
        maxLevel = Get<Text>()!;
        QelString.SetLocalizedFont(maxLevel);
    }

    public override void Update() => maxLevel.Content = QelString.Get("levelSelect.highestLevel", ("level", GCS.maxLevel));
}
