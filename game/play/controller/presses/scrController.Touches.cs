namespace Tessaroon;

/// <summary>In the phone layout, touches and left clicks are presses, except on the buttons in the corners.</summary>
public partial class scrController
{
    /// <summary>Sizes of the corners that are reserved for buttons, in thousandths of the picture's height.</summary>
    private const float PauseCornerSize = 200, DifficultyCornerWidth = 555, DifficultyCornerHeight = 260;
    private static readonly AnyKeyCode touchKey = new(null);

    private static bool IsScreenTouched
    {
        get
        {
            if (!isMobile) return false;
            for (int i = 0; i < Input.Touches.Count; i++)
                if (Input.Touches[i].Phase < TouchPhase.Ended) return true;
            return false;
        }
    }

    /// <summary>
    /// Number of fingers that touched the screen in this frame, except in the corners with buttons. Fingers that were already
    /// down aren't counted.
    /// </summary>
    private int CountNewTouches()
    {
        if (!isMobile) return 0;
        int count = 0;
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            (_, Vector2 position, _, TouchPhase phase) = Input.Touches[i];
            if (phase == TouchPhase.Began && !IsScreenPointInsideUIElements(position.X, position.Y)) count++;
        }
        return count;
    }

    private bool IsScreenPointInsideUIElements(float x, float y)
    {
        float unit = Window.Height / 1000f;
        if (x > Window.Width - PauseCornerSize * unit && y > Window.Height - PauseCornerSize * unit) return true;
        return currentState != States.PlayerControl
            && uiController.OrNull() is { difficultyUIMode: not DifficultyUIMode.DontShow }
            && x > Window.Width - DifficultyCornerWidth * unit && y < DifficultyCornerHeight * unit;
    }
}
