/*
 * Checks the controls that edit numbers: a field changed by dragging, a range with two ends, and
 * sliders. Each test builds its own control, runs a frame, and then drags, types or sends keys.
 * The expected values follow from the pixels moved, the step, the limits and the rounding, and
 * typed texts may be calculations. Where reports are recorded, the tests also check that refused
 * input reports nothing.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class NumberTests : KitTest
{
    [Fact]
    public void A_number_is_dragged_along_one_axis_and_rounded_to_the_allowed_decimal_places()
    {
        DraggableNumberInputField number = DraggableNumberInputField.Make(Area(100, 100, 200, 36));
        number.field.Value = "1";
        number.stepPerPixel = 0.1f;
        Frames(1);
        Point(200, 110);
        Hold(KeyCode.Mouse0);
        Assert.True(number.arrows[0].ActiveSelf);
        // One pixel to the right and two up are too little to change the number or to settle on
        // the vertical axis.
        Point(201, 112);
        Assert.Equal("1", number.field.Value);
        Assert.False(number.arrows[0].ActiveSelf);
        // Three pixels from the start at 0.1 each turn 1 into 1.3. From here on the drag is
        // horizontal, so the 40 pixels upwards further down don't count.
        Point(203, 110);
        Assert.Equal("1.3", number.field.Value);
        number.maxFloatingPoints = 0;
        Point(203, 150);
        Assert.Equal("1", number.field.Value);
        // The drag is now 14 pixels to the left of its start, and 1 - 1.4 = -0.4 is rounded to 0.
        Point(186, 150);
        Assert.Equal("0", number.field.Value);
        (number.clamp, number.max) = (true, 5);
        // Without the limit, 700 pixels would give 71.
        Point(900, 110);
        Assert.Equal("5", number.field.Value);
        Release(KeyCode.Mouse0);
        Point(200, 110);
        Assert.Equal("5", number.field.Value);
    }

    /// <summary>
    /// The range starts as 5 to 5 with a maximum of 10. An end of 2 pulls the start down with it,
    /// 99 is cut to 10, and a word changes and reports nothing.
    /// </summary>
    [Theory]
    [InlineData("2*3", 5, 6, "(5, 6)")]
    [InlineData("2", 2, 2, "(2, 2)")]
    [InlineData("99", 5, 10, "(5, 10)")]
    [InlineData("3E-05*1e5", 3, 3, "(3, 3)")]
    [InlineData("word", 5, 5, "")]
    public void A_range_stays_ordered_and_within_its_limits_and_accepts_calculations(string typed, float start, float end, string told)
    {
        MinMaxControl range = MinMaxControl.Make(Area(100, 100, 300, 36));
        (range.start, range.end, range.max, range.clamp, range.isRange) = (5, 5, 10, true, true);
        // The values were set by code, so the input fields have to be brought up to date before
        // typing.
        range.RefreshInput();
        Frames(1);
        string heard = "";
        // Reports are joined into one text, so a second report would show up as a second pair.
        range.onChange += pair => heard += pair;
        Type(range.endInput.field, typed);
        Press(KeyCode.Return);
        Assert.Equal((start, end, told), (range.start, range.end, heard));
    }

    /// <summary>
    /// The press gives 50, the drag far to the right stops at 100, and the key goes one step back
    /// to 90. The typed 23 is rounded to the step at 20, and "?" is refused, which restores the 20
    /// in the field without a report.
    /// </summary>
    [Fact]
    public void A_slider_keeps_to_its_steps_when_it_is_dragged_typed_or_moved_by_keys()
    {
        NumberSlider slider = NumberSlider.Make(Area(100, 100, 292, 36), 0, 100, step: 10);
        List<float> heard = [];
        slider.Changed += heard.Add;
        Frames(1);
        Point(200, 118);
        Hold(KeyCode.Mouse0);
        Point(900, 300);
        Release(KeyCode.Mouse0);
        Interface.Navigate(-Vector2.UnitX);
        Type(slider.Field, "4*5+3");
        Press(KeyCode.Return);
        Type(slider.Field, "?");
        Press(KeyCode.Return);
        Assert.Equal([50, 100, 90, 20], heard);
        Assert.Equal("20", slider.Field.Value);
    }

    [Fact]
    public void The_whole_handle_of_a_slider_can_be_grabbed_at_both_ends()
    {
        Slider slider = KitSliders.Make(Area(100, 100, 200, 36), 0, 1);
        foreach (float end in (float[])[0, 1])
        {
            slider.Value = end;
            // The handle gets its new place in this frame, before its edges are read.
            Frames(1);
            RectTransform knob = slider.Handle;
            // Tests one pixel inside the left edge and one inside the right.
            foreach (float x in (float[])[knob.Min.X + 1, knob.Max.X - 1])
            {
                Vector3 place = knob.ToWorld(new Vector3(x, 0, 0));
                Point(place.X, place.Y);
                Assert.True(Interface.IsPointerTaken);
            }
        }
    }
}
