/*
 * Clicks the calibration notification while the planets are already under player control, which
 * the constructor waits for. The preset's confident flag decides whether the click leads to the
 * settings or to the calibration.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Tests a click on the notification about a new sound output, in the middle of a run.</summary>
public class SoundNoticeTests : PlayTest
{
    public SoundNoticeTests()
    {
        Load("1-1");
        Start();
        RunUntil(static () => Controller.currentState == States.PlayerControl);
    }

    [Fact]
    public void If_the_timing_is_known_a_click_pauses_the_game_and_opens_the_settings()
    {
        Click(isConfident: true);
        Frames(2);
        Assert.True(Controller.paused && Controller.pauseMenu is { IsShown: true, isOnSettingsMenu: true });
        // Leaves the pause again, so that the test does not end with a paused game.
        Controller.TogglePauseGame();
    }

    [Fact]
    public void Opening_the_calibration_keeps_the_checkpoint()
    {
        GCS.checkpointNum = 3;
        Click(isConfident: false);
        // The checkpoint may have moved into the plan made for the calibration. Without a plan, or
        // without a first tile in it, the static field itself must still hold 3.
        Assert.Equal(3, GCS.planBeforeCalibration?.FirstTile ?? GCS.checkpointNum);
    }

    private static void Click(bool isConfident)
    {
        // The preset has to be set before the notification is shown and clicked, since the outcome
        // depends on it.
        scrConductor.currentPreset = new CalibrationPreset { confident = isConfident, outputName = "headphones" };
        Notification.instance.ShowCalibration();
        Notification.instance.button.Click();
    }
}
