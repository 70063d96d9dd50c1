namespace Tessaroon;

/// <summary>
/// Hides its object until the player has entered the 18th or a later level of the numbered worlds, or from then on.
/// </summary>
public sealed class scrDisableIfNotAllLevelsComplete : Component
{
    private const int LastLevel = 17;

    public bool disableIfAllLevelsComplete;

    public override void Update()
    {
        if (GCS.maxLevel > LastLevel == disableIfAllLevelsComplete) Object.SetActive(false);
    }
}
