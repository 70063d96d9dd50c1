namespace Tessaroon;

/// <summary>Whoever arrives here travels on, into the story or back from it.</summary>
public sealed class MobileMenuDLCTransitionScreen : MobileMenuVariantScreen
{
    public MobileMenuDLCTransitionPortal portal = null!;

    public override void Instantiate()
    {
        base.Instantiate();
        portal = TransitionPortalTemplate.Make();
        transform = portal.Transform;
        portal.screen = this;
    }

    public override void Select(bool select, bool instant) =>
        MobileMenuDLCTransitionPortal.EnterPortal(zephrane);
}
