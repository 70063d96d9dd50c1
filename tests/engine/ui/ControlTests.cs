/*
 * Checks how controls react to the pointer, to navigation and to changes made by code, on a canvas
 * made anew for each test. Button puts a 100 x 50 control on that canvas, and Point queues input
 * and runs one frame to have it handled. Results are read from a button's state and events, from
 * Interface and Log, or from what a Listener has heard.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class ControlTests : EngineTest
{
    private readonly SceneObject canvas = SceneObject.MakeRect("canvas");

    public ControlTests() => canvas.Add<Canvas>();

    private Button Button(float x, float y)
    {
        RectTransform rect = SceneObject.MakeRect("button", canvas.Transform).RectTransform;
        rect.Pin(Vector2.Zero, new Vector2(x, y), new Vector2(100, 50));
        rect.Add<Image>();
        return rect.Add<Button>();
    }

    /// <summary>
    /// The move is queued before the keys, so that a press lands at the new position. Passing both
    /// down and up makes a whole click within one frame.
    /// </summary>
    private static void Point(float x, float y, KeyCode? down = null, KeyCode? up = null)
    {
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(x, y)));
        if (down is { } pressed) Input.Queue(new InputEvent(InputEventKind.KeyDown, pressed));
        if (up is { } released) Input.Queue(new InputEvent(InputEventKind.KeyUp, released));
        Frames(1);
    }

    [Fact]
    public void A_control_goes_through_its_five_states()
    {
        Button button = Button(100, 100);
        List<ControlState> states = [button.State];
        button.StateChanged += states.Add;
        Point(150, 120);
        Point(150, 120, down: KeyCode.Mouse0);
        Point(150, 120, up: KeyCode.Mouse0);
        // The click has given the button the focus, so when the pointer leaves, it falls back to
        // Selected instead of Normal.
        Point(500, 500);
        button.IsInteractable = false;
        Assert.Equal([ControlState.Normal, ControlState.Highlighted, ControlState.Pressed, ControlState.Highlighted,
            ControlState.Selected, ControlState.Disabled], states);
    }

    [Fact]
    public void Clicking_an_empty_area_or_hiding_or_disabling_the_focused_control_removes_the_focus()
    {
        Button button = Button(100, 100), tool = Button(300, 100);
        tool.TakesFocus = false;
        Action[] ends =
        [
            () => Point(500, 500, KeyCode.Mouse0, KeyCode.Mouse0),
            () => button.Object.SetActive(false),
            () => canvas.SetActive(false),
            () => button.IsInteractable = false,
        ];
        foreach (Action end in ends)
        {
            canvas.SetActive(true);
            button.Object.SetActive(true);
            button.IsInteractable = true;
            Point(150, 120, KeyCode.Mouse0, KeyCode.Mouse0);
            // tool is clicked last but takes no focus, so button must keep it. The next assertion
            // makes sure that there is a focus to lose.
            Point(350, 120, KeyCode.Mouse0, KeyCode.Mouse0);
            Assert.True(button.IsFocused);
            end();
            Assert.Null(Interface.Selected);
        }
    }

    [Fact]
    public void Objects_hidden_under_the_pointer_are_notified_that_it_has_left()
    {
        SceneObject box = Button(100, 100).Object;
        var listener = box.Add<Listener>();
        Point(150, 120);
        box.SetActive(false);
        // The pointer stays where it is, so the exit has to come from the hiding alone.
        Frames(1);
        Assert.Equal(["enter", "exit"], listener.Heard);
    }

    [Fact]
    public void On_high_resolution_screens_a_drag_begins_after_more_pixels()
    {
        (Window.Width, Window.Height) = (3840, 2160);
        // The canvas is three times as large as at 1280 x 720.
        var listener = Button(100, 100).Object.Add<Listener>();
        Point(330, 360, down: KeyCode.Mouse0);
        // 10 pixels are 10 / 3 = 3.3 canvas units and too few for a drag; the 15 reached by the
        // next move are 5 units and enough.
        Point(340, 360);
        Assert.DoesNotContain("drag", listener.Heard);
        Point(345, 360);
        Assert.Contains("drag", listener.Heard);
    }

    [Fact]
    public void Arrow_keys_focus_the_nearest_control_in_their_direction()
    {
        Button from = Button(100, 100), right = Button(300, 110), above = Button(120, 300);
        Button(250, 250).IsInteractable = false;
        from.Focus();
        Interface.Navigate(Vector2.UnitX);
        Assert.True(right.IsFocused);
        // No control lies farther right, so the focus must stay instead of wrapping round or
        // getting lost.
        Interface.Navigate(Vector2.UnitX);
        Assert.True(right.IsFocused);
        // The button at (250, 250) is nearer in this direction than "above", but must be passed
        // over because it is not interactable.
        Interface.Navigate(Vector2.UnitY);
        Assert.True(above.IsFocused);
        bool isClicked = false;
        above.Clicked += () => isClicked = true;
        Interface.Submit();
        Assert.True(isClicked);
    }

    [Fact]
    public void An_exception_in_a_click_handler_is_logged_once_and_the_next_click_works()
    {
        Button button = Button(100, 100);
        int clicks = 0, errors = Log.ErrorCount;
        // The count goes up while the message is built, before the throw, so it proves that the
        // handler ran.
        button.Clicked += () => throw new UnauthorizedAccessException($"click {++clicks}");
        for (int i = 0; i < 2; i++)
        {
            Point(150, 120, down: KeyCode.Mouse0);
            Point(150, 120, up: KeyCode.Mouse0);
            // An exception that is thrown or logged again in later frames would show up in the
            // error count.
            Frames(3);
        }
        Assert.Equal((2, errors + 2), (clicks, Log.ErrorCount));
    }

    [Fact]
    public void A_disabled_group_neither_fades_nor_blocks_its_child_canvases()
    {
        var group = canvas.Add<InterfaceGroup>();
        (group.Alpha, group.TakesPointer, group.Enabled) = (0.5f, false, false);
        // This canvas lies inside the group, whose settings would halve its alpha and let the
        // pointer through if they counted while disabled.
        Button(100, 100).Object.Add<Canvas>().SortingOrder = 5;
        Point(150, 120);
        Assert.True(Interface.IsPointerTaken);
        var quads = new QuadList();
        Interface.WriteQuads(quads);
        Assert.Equal(1, quads.Vertices[0].Color.A);
    }

    private sealed class Listener : Component, IPointerTarget
    {
        public readonly List<string> Heard = [];
        void IPointerTarget.OnPointerEnter(PointerEvent pointer) => Heard.Add("enter");
        void IPointerTarget.OnPointerExit(PointerEvent pointer) => Heard.Add("exit");
        bool IPointerTarget.OnDragBegin(PointerEvent pointer)
        {
            Heard.Add("drag");
            return true;
        }
    }
}
