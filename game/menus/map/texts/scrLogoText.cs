namespace Tessaroon;

/// <summary>The title, in the colours of the player's planets.</summary>
public sealed class scrLogoText : QuorBase
{
    public static scrLogoText? instance { get; private set; }

    public override void OnCreate() => instance = this;

    public void UpdateColors() { }
}
