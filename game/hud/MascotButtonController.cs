/*
 * Drives two debug buttons of the HUD. Update shows them only while debugging is on, the HUD isn't
 * hidden and the controller is in a game world; the handlers attached in OnCreate flip the
 * auto-play flag or win the level.
 */
namespace Tessaroon;

/// <summary>Two buttons for testing levels: one switches auto-play, the other wins the level.</summary>
public sealed class MascotButtonController : Component
{
    private static readonly Color offColor = new(0.5f, 0.5f, 0.5f);

    public Button button = null!;
    public Button beatLevelButton = null!;

    public override void OnCreate()
    {
        button.Clicked += ToggleAuto;
        beatLevelButton.Clicked += BeatLevel;
    }

    public override void Update()
    {
        bool isShown = scrController.instance.OrNull() is { gameworld: true } && QelC.debug && !QelC.noHud;
        button.Object.SetActive(isShown);
        beatLevelButton.Object.SetActive(isShown);
        if (isShown) button.Graphic!.Color = QelC.auto ? Color.White : offColor;
    }

    public void ToggleAuto() => QelC.auto = !QelC.auto;

    public void BeatLevel()
    {
        scrController controller = scrController.instance!;
        // Set before the win, so that the controller's BeatLevel already finds the level marked as
        // skipped.
        controller.levelWasSkipped = true;
        controller.BeatLevel();
    }
}
