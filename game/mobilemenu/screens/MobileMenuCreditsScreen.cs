/*
 * Creates the credits in the variant chosen by the inherited flag, sets them up before resetting
 * them, and afterwards lets selection switch the scrolling without resetting the text.
 */
namespace Tessaroon;

/// <summary>The credits, which scroll while the screen is selected.</summary>
public sealed class MobileMenuCreditsScreen : MobileMenuVariantScreen
{
    public scrCreditsText credits = null!;

    public override void Instantiate()
    {
        base.Instantiate();
        transform = CreditsTemplate.Make(zephrane).Transform;
        credits = transform.Object.GetInChildren<scrCreditsText>()!;
        credits.Setup();
        credits.Reset(instant: true);
    }

    public override void Select(bool select, bool instant) => credits.forceScrolling = select;
}
