/*
 * Gives tests of property controls the means to work them as a user would, through pointer and key
 * input sent to Host. A test can describe an operation as a Change before any control exists and
 * apply it later. Click and Drag rely on Point, which scrolls the control's row into view before
 * it measures where to put the pointer.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Operates the controls of the editor's panels with the pointer and the keyboard.</summary>
public abstract class ControlTest : EditorTest
{
    /// <summary>
    /// The test instance is passed in, so that static members can build a Change.
    /// </summary>
    protected delegate void Change(ControlTest by, PropertyControl control);

    protected static Change Typing(string text) => (by, control) => by.Type(FieldOf(control), text);
    protected static Change Clicking(int place) => (by, control) => by.Click(control.selectables[place]);
    protected static Change Dragging(int place, float pixels) => (by, control) => by.Drag(control.selectables[place], pixels);
    /// <summary>Switches the property on with its checkbox.</summary>
    protected static Change Taking => static (by, control) =>
        by.Click(control.propertiesPanel.properties[control.propertyInfo.name].enabledButton!);

    protected static TextField FieldOf(PropertyControl control) => control.selectables.OfType<TextField>().First();

    protected void SlideIn()
    {
        Frames(30);
    }

    protected void Click(Control control)
    {
        Point(control, 0);
        Tap(KeyCode.Mouse0);
    }

    protected void Type(TextField field, string text)
    {
        field.Focus();
        Host.RunFrame();
        field.SelectAll();
        // Without letters, nothing would replace the selected text, so it is deleted by key.
        if (text.Length == 0) Tap(KeyCode.Backspace);
        foreach (char letter in text)
        {
            Host.TypeText(letter.ToString());
            Host.RunFrame();
        }
        // In a field with several lines, Return would be part of the text; there, losing the focus
        // ends the input.
        if (!field.IsMultiline) Tap(KeyCode.Return);
        field.LoseFocus();
    }

    protected void Drag(Control control, float pixels)
    {
        Point(control, 0);
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        // Moves in quarters, one frame each: 40 pixels become 10, 20, 30 and 40.
        for (int i = 1; i <= 4; i++) Point(control, pixels * i / 4);
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
    }

    /// <summary>
    /// The control must lie inside a Property row. Its middle is measured at every call, after
    /// scrolling, and "beside" shifts the pointer sideways from there.
    /// </summary>
    protected void Point(Control control, float beside)
    {
        Property row = control.Object.GetInParents<Property>()!;
        row.control.propertiesPanel.ScrollIntoView(row);
        RectTransform rect = control.Object.RectTransform;
        Vector3 middle = rect.ToWorld(new Vector3((rect.Min + rect.Max) / 2, 0));
        Host.MovePointer(new Vector2(middle.X + beside, middle.Y));
        Host.RunFrame();
    }
}
