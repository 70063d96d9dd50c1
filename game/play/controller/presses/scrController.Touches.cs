namespace Tessaroon;

/// <summary>In the phone layout the pointer is a finger: it taps anywhere but on the buttons in the corners.</summary>
public partial class scrController
{
    /// <summary>The sides of the corners that belong to buttons, in thousandths of the picture's height.</summary>
    private const float PauseCorner = 200, DifficultyWidth = 555, DifficultyHeight = 260;
    private static readonly AnyKeyCode touch = new(null);

    private static bool IsTouched => isMobile && Input.IsHeld(KeyCode.Mouse0);
    private bool HasTouchBegun =>
        isMobile && Input.WentDown(KeyCode.Mouse0)
            && !IsScreenPointInsideUIElements(Input.MousePosition.X, Input.MousePosition.Y);

    public bool IsScreenPointInsideUIElements(float x, float y)
    {
        float unit = Window.Height / 1000f;
        if (x > Window.Width - PauseCorner * unit && y > Window.Height - PauseCorner * unit) return true;
        return currentState != States.PlayerControl
            && uiController.OrNull() is { difficultyUIMode: not DifficultyUIMode.DontShow }
            && x > Window.Width - DifficultyWidth * unit && y < DifficultyHeight * unit;
    }
}
