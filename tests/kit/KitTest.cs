/*
 * Turns the actions of a user into input events for the tests of the controls. Every action ends
 * in Send, which queues one event and runs one frame, so its effects can be checked right after
 * the call. Longer actions are made of shorter ones: a click is a move, a press and a release, and
 * thus takes three frames. Coordinates count from the lower left corner of the canvas.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Provides a canvas of 1280 x 720 pixels, and a simulated user who points, types and turns the wheel.</summary>
public abstract class KitTest : EngineTest
{
    protected RectTransform Root { get; } = SceneObject.MakeRect("canvas").RectTransform;

    /// <summary>
    /// Root already exists here, since property initialisers run before the constructor body, and
    /// derived constructors can place controls on it.
    /// </summary>
    protected KitTest() => Root.Add<Canvas>();

    protected RectTransform Area(float x, float y, float width, float height) =>
        Widgets.Area(Root, "area", Vector2.Zero, new Vector2(x, y), new Vector2(width, height));

    protected static void Point(float x, float y) => Send(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(x, y)));
    protected static void Wheel(float notches) => Send(new InputEvent(InputEventKind.Wheel, Value: new Vector2(0, notches)));
    protected static void Hold(KeyCode key) => Send(new InputEvent(InputEventKind.KeyDown, key));
    protected static void Release(KeyCode key) => Send(new InputEvent(InputEventKind.KeyUp, key));

    protected static void Press(KeyCode key)
    {
        Hold(key);
        Release(key);
    }

    /// <summary>
    /// The press goes to a place on the screen, so a control that covers the middle of the thing
    /// would receive it instead.
    /// </summary>
    protected static void Click(Component thing)
    {
        RectTransform rect = thing.Object.RectTransform;
        Vector3 middle = rect.ToWorld(new Vector3((rect.Min + rect.Max) / 2, 0));
        Point(middle.X, middle.Y);
        Press(KeyCode.Mouse0);
    }

    /// <summary>Replaces the text of the field.</summary>
    protected static void Type(TextField field, string text)
    {
        // A field that is being edited isn't clicked again. The text isn't confirmed here, so
        // callers press Return where they need that.
        if (!field.IsEditing) Click(field);
        field.SelectAll();
        if (text.Length == 0) Press(KeyCode.Backspace);
        else Send(new InputEvent(InputEventKind.Text, Text: text));
    }

    private static void Send(InputEvent what)
    {
        Input.Queue(what);
        Frames(1, 1 / 30.0);
    }
}
