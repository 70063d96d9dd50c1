/*
 * Checks a colour field and the picker popup that it opens, with simulated mouse and keyboard
 * input. The constructor joins the two and records each report of the field in heard, so a test
 * can compare what is stored with what was reported. Tests set a starting value by code, which
 * isn't reported, open the picker with a click on the field's button, and run ten frames where it
 * must have finished opening or closing. The chosen colour reaches the field when the picker
 * closes.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class ColourTests : KitTest
{
    private readonly QelColorPickerPopup popup;
    private readonly ColorField colour;
    private readonly List<string> heard = [];

    public ColourTests()
    {
        colour = ColorField.Make(Area(100, 500, 250, 36));
        popup = QelColorPickerPopup.Make(Root);
        colour.colorPickerPopup = popup;
        colour.onChange += heard.Add;
        Frames(1);
    }

    /// <summary>
    /// Short codes double each digit, so "fa08" becomes "ffaa0088", and without alpha the last two
    /// digits of "ffaa0080" are dropped. A leading "#" is invalid here, although the text fields
    /// accept it when it is typed.
    /// </summary>
    [Theory]
    [InlineData("FFAA00", false, "ffaa00")]
    [InlineData("FA0", false, "ffaa00")]
    [InlineData("ffaa0080", false, "ffaa00")]
    [InlineData("#ffaa00", false, "123456")]
    [InlineData("gold", false, "123456")]
    [InlineData("ffaa00", true, "ffaa00ff")]
    [InlineData("fa08", true, "ffaa0088")]
    public void Colour_codes_are_normalised_and_invalid_ones_become_the_default(string typed, bool usesAlpha, string stored)
    {
        (colour.defaultValue, colour.usesAlpha) = ("123456", usesAlpha);
        colour.value = typed;
        Assert.Equal(stored, colour.value);
        Assert.Empty(heard);
    }

    [Fact]
    public void The_picker_stores_and_reports_its_colour_once_when_it_closes()
    {
        colour.value = "ff0000";
        Click(colour.colorButton);
        Frames(10);
        Assert.Equal((0, 1, 1), (popup.cuiColorPicker.Hue, popup.cuiColorPicker.Saturation, popup.cuiColorPicker.Value));
        Assert.Equal(("FF0000", "255", false), (popup.hexColor.Value, popup.rInput.Value, popup.alphaSlider.ActiveSelf));
        // The typed 300 is limited to 255, and with red already at 255 the code becomes FFFF00.
        Type(popup.gInput, "300");
        Press(KeyCode.Return);
        Frames(1);
        Assert.Equal(("255", "FFFF00"), (popup.gInput.Value, popup.hexColor.Value));
        Point(1200, 50);
        Press(KeyCode.Mouse0);
        Frames(10);
        Assert.False(popup.Object.ActiveSelf);
        Assert.Equal(["ffff00"], heard);
    }

    [Fact]
    public void A_click_that_ends_within_one_frame_still_picks_a_shade()
    {
        colour.value = "ff0000";
        Click(colour.colorButton);
        Frames(10);
        Vector3 middle = popup.cuiColorPicker.satvalGO.Position;
        Point(middle.X, middle.Y);
        // Queue adds the button press without running a frame. Release then queues its own event
        // and runs one, so both arrive in the same frame.
        Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.Mouse0));
        Release(KeyCode.Mouse0);
        // The button is up by now, so these 20 pixels must not move the saturation away from the
        // 0.5 of the middle.
        Point(middle.X + 20, middle.Y);
        Assert.Equal(0.5f, popup.cuiColorPicker.Saturation, 0.05f);
    }

    [Fact]
    public void Dragging_in_a_closing_picker_no_longer_changes_the_colour()
    {
        colour.value = "ff0000";
        Click(colour.colorButton);
        // No frame runs after Hide, so the picker is still closing when its colour changes.
        popup.Hide();
        popup.cuiColorPicker.Color = Color.Black;
        Assert.Equal(("ff0000", new Color(1, 0, 0)), (colour.value, colour.sample.Color));
    }

    /// <summary>
    /// The two heights put the field near the bottom and near the top of the 720 pixels.
    /// </summary>
    [Theory]
    [InlineData(60)]
    [InlineData(500)]
    public void The_picker_does_not_extend_beyond_the_top_or_bottom_of_the_screen(float y)
    {
        ((RectTransform)colour.Transform).AnchoredPosition = new Vector2(100, y);
        Click(colour.colorButton);
        Frames(10);
        Assert.InRange(popup.panel.ToWorld(new Vector3(popup.panel.Min, 0)).Y, 0, 720);
        Assert.InRange(popup.panel.ToWorld(new Vector3(popup.panel.Max, 0)).Y, 0, 720);
    }

    [Fact]
    public void An_incomplete_colour_code_is_ignored()
    {
        Type(colour.field, "#00ff7f");
        Press(KeyCode.Return);
        // Five digits are no complete code, so the field keeps 00ff7f and reports nothing more.
        Type(colour.field, "12345");
        Press(KeyCode.Return);
        Frames(1);
        Assert.Equal("00ff7f", colour.value);

        Click(colour.colorButton);
        Frames(10);
        popup.cuiColorPicker.Color = Color.Black;
        Frames(1);
        Type(popup.hexColor, "12345");
        // Closing with an incomplete code stores the last valid colour, the black set above.
        popup.Hide();
        Assert.Equal("000000", colour.value);
        Assert.Equal(["00ff7f", "000000"], heard);
    }

    [Theory]
    [InlineData("", "ff0000ff")]
    [InlineData("128", "ff000080")]
    public void A_code_of_six_digits_in_the_picker_is_an_opaque_colour_until_its_alpha_is_typed(string alpha, string expected)
    {
        (colour.usesAlpha, colour.value) = (true, "12345678");
        Click(colour.colorButton);
        Frames(10);
        // The six digits replace a code whose alpha was 78, and that alpha must not survive: it
        // becomes ff, or 80 after 128 is typed.
        Type(popup.hexColor, "#ff0000");
        if (alpha.Length > 0) Type(popup.aInput, alpha);
        Press(KeyCode.Return);
        popup.Hide();
        Assert.Equal([expected], heard);
    }
}
