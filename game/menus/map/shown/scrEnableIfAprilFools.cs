namespace Tessaroon;

/// <summary>Shows its object in the first days of April, once the first world is complete.</summary>
public sealed class scrEnableIfAprilFools : QuorBase
{
    /// <summary>Also shows the object on April's joke map and in its levels, whatever the date.</summary>
    public bool inJoker;
    public bool invert;

    public override void OnCreate() => Object.SetActive((inJoker && GCS.FOOL_JOKER || IsAprilFools()) != invert);
}
