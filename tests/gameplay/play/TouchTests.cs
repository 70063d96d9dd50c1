/*
 * Sends touches at the times when tiles are due and checks whether they count as presses. The
 * constructor switches to the phone layout before each test. Most touches go through TouchAt,
 * which uses the mouse button as a finger, while the test with several fingers queues touch events
 * itself.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Tests touches in the phone layout, where the mouse also counts as a finger.</summary>
public class TouchTests : PlayTest
{
    public TouchTests() => QelC.forceMobile = true;

    [Fact]
    public void A_touch_counts_as_a_press_and_can_play_a_hold()
    {
        LoadNew("0, 0, 0, 0, 0",
            """{"floor": 2, "eventType": "Hold", "duration": 1, "distanceMultiplier": 100, "landingAnimation": false}""");
        Start();
        TouchAt(Tiles[1].entryTime);
        Host.Release(KeyCode.Mouse0);
        TouchAt(Tiles[2].entryTime);
        Assert.True(Controller.holding);
        RunUntil(() => SongTime >= Tiles[3].entryTime);
        // Lifting the finger at the end of the hold brings the third hit, after the two touches.
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Assert.Equal(3, Controller.currentSeqID);
        Assert.Equal(3, Hits(HitMargin.Perfect));
    }

    [Fact]
    public void A_touch_counts_while_another_finger_is_still_on_the_screen()
    {
        LoadNew("0, 0, 0, 0, 0");
        Start();
        for (int tile = 1; tile <= 3; tile++)
        {
            RunUntil(() => SongTime >= Tiles[tile].entryTime);
            Input.Queue(new InputEvent(InputEventKind.TouchDown, Value: new Vector2(100 * tile, 100), Finger: tile));
            Host.RunFrame();
            // The finger before is only lifted after the new one has landed, so finger 2 touches
            // while finger 1 is still down.
            Input.Queue(new InputEvent(InputEventKind.TouchUp, Finger: tile - 1));
        }
        Assert.Equal(3, Controller.currentSeqID);
        Assert.Equal(3, Hits(HitMargin.Perfect));
    }

    [Fact]
    public void Touching_the_pause_button_does_not_count_as_a_press()
    {
        LoadNew("0, 0, 0, 0, 0");
        Start();
        // Moves the pointer to the corner with the pause button, 10 pixels from both edges.
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(Window.Width - 10, Window.Height - 10)));
        TouchAt(Tiles[1].entryTime);
        Assert.Equal(0, Controller.currentSeqID);
    }

    /// <summary>
    /// Leaves the button down, so a caller has to release it before the next touch.
    /// </summary>
    private void TouchAt(double songSeconds)
    {
        RunUntil(() => SongTime >= songSeconds);
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
    }
}
