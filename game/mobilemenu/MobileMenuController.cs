namespace Tessaroon;

/// <summary>The phone's main menu. Until it is built there is no instance.</summary>
public sealed class MobileMenuController : QuorBase
{
    public bool pauseIsPossible;

    public static MobileMenuController? instance { get; private set; }

    public override void OnCreate() => instance = this;
}
