/*
 * Supplies a menu entry, half again as wide as the base screen, whose interaction sends the player
 * through a portal.
 */
namespace Tessaroon;

/// <summary>The way into the puzzle rooms of the story.</summary>
public sealed class PuzzleRoomsScreen : MobileMenuScreen
{
    public override float GetWidth() => base.GetWidth() * 1.5f;

    public override void Instantiate()
    {
        base.Instantiate();
        // The tutorial hides and shows the screen through this transform, skipping it while null.
        transform = PuzzleRoomsTemplate.Make().Transform;
    }

    public override string GetDescription() => QelString.Get("TP.title");
    /// <summary>
    /// Ignores `fromKeyboard`, so each kind of input starts the same travel.
    /// </summary>
    public override void Interact(bool fromKeyboard) => controller.PortalTravelAction(Portal.Puzzle1);
}
