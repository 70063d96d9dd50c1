namespace Tessaroon;

/// <summary>Shows its object in the first days of April, or while April's other world lasts.</summary>
public sealed class scrEnableIfAprilFools : QuorBase
{
    /// <summary>Asks for the other world, not for the date.</summary>
    public bool inJoker;
    public bool invert;

    public override void OnCreate() => Object.SetActive((inJoker && GCS.FOOL_JOKER || IsAprilFools()) != invert);
}
