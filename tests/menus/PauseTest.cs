using Tessaroon.Engine;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Menus;

/// <summary>Pauses levels and presses keys in the pause menu.</summary>
public abstract class PauseTest : PlayTest
{
    protected static PauseMenu Menu => Controller.pauseMenu!;

    protected void PlayAndPause(double atSeconds)
    {
        QelC.auto = true;
        Start();
        // While the level is still covered after a restart, it can't be paused.
        RunUntil(() => SongTime > atSeconds && !scrUIController.instance!.transitionPanel.Object.IsActive);
        Pause();
    }

    protected void Pause()
    {
        Controller.TogglePauseGame();
        Frames(3);
        Assert.True(Menu.IsShown);
    }

    protected void Press(params KeyCode[] keys)
    {
        foreach (KeyCode key in keys)
        {
            Tap(key);
            Frames(3);
        }
    }
}
