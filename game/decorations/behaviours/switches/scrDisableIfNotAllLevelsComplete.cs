namespace Tessaroon;

/// <summary>
/// Hides its object if the player hasn't entered the 18th or a later level of the numbered worlds yet or, with
/// <see cref="disableIfAllLevelsComplete"/>, if the player has.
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
