namespace Tessaroon;

/// <summary>Only once all levels of the first worlds are complete, or only until then.</summary>
public sealed class scrDisableIfNotAllLevelsComplete : Component
{
    private const int LastLevel = 17;

    public bool disableIfAllLevelsComplete;

    public override void Update()
    {
        if (GCS.maxLevel > LastLevel == disableIfAllLevelsComplete) Object.SetActive(false);
    }
}
