namespace Tessaroon;

/// <summary>A screen that takes the player into the story, or back from it, as soon as it is selected.</summary>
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
