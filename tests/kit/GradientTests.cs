/*
 * Checks the gradient editor through the strip that opens it, by pressing, dragging and typing as
 * a user would. Edits go into the strip's value at once, which Colours and Opacities turn into
 * short texts for comparison, while the change event waits until the editor closes. Keys that a
 * test sets directly need a call of Open afterwards, so that the editor shows them. PointAt turns
 * a position in the gradient into a place on the screen, and Press and Drag build on it.
 */
using System.Globalization;
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Edits a gradient from black to white by its markers and fields.</summary>
public class GradientTests : KitTest
{
    private readonly GradientEditor editor;
    private readonly GradientField strip;
    /// <summary>
    /// Counts the change events since the last call of Open, which sets it back to zero.
    /// </summary>
    private int heard;

    public GradientTests()
    {
        editor = GradientEditor.Make(Root);
        strip = GradientField.Make(Area(1000, 300, 250, 36));
        strip.gradientEditor = editor;
        strip.valueChanged += _ => heard++;
        SetKeys((0, "000000"), (1, "FFFFFF"));
        Frames(1);
        Open();
    }

    /// <summary>
    /// Lists each colour key as position and code, for example "0.5:7F7F7F".
    /// </summary>
    private string Colours =>
        string.Join(" ", strip.value.ColorKeys.Select(key => $"{Text(key.Time)}:{QelUtils.ToHex(key.Color)}"));
    private string Opacities =>
        string.Join(" ", strip.value.AlphaKeys.Select(key => $"{Text(key.Time)}:{Text(key.Alpha)}"));

    [Fact]
    public void Pressing_between_markers_adds_one_with_the_colour_at_that_position()
    {
        // Halfway between black and white is 127.5, which is stored as 7F. The new marker is
        // selected at once, so the fields show its position in per cent and its colour.
        Press(0.5f, isColor: true);
        Assert.Equal("0:000000 0.5:7F7F7F 1:FFFFFF", Colours);
        Assert.Equal(("50", "7f7f7f"), (editor.timeField.Value, editor.colorField.value));
        Press(0.25f, isColor: false);
        Assert.Equal("0:1 0.25:1 1:1", Opacities);
        // Two markers were added, yet nothing is reported before the editor is hidden, and then
        // there is one event for both.
        Assert.Equal(0, heard);
        editor.Hide();
        Frames(10);
        Assert.Equal((1, false), (heard, editor.Object.ActiveSelf));
    }

    [Fact]
    public void Markers_can_be_dragged_and_stay_selected_when_they_are_moved_past_others()
    {
        SetKeys((0, "FF0000"), (0.4f, "00FF00"), (1, "0000FF"));
        Open();
        // The green marker first moves left and then past its starting point to 0.8, all in one
        // drag.
        Drag((0.4f, 0), (0.2f, 0), (0.8f, 0));
        Press(0, isColor: true);
        // At 90 per cent the selected marker passes the green one at 0.8 and changes its place in
        // the order. The colour typed next must still go to it and not to the marker that now
        // comes first.
        Type(editor.timeField, "90");
        Press(KeyCode.Return);
        Type(editor.colorField.field, "ffff00");
        Press(KeyCode.Return);
        Assert.Equal("0.8:00FF00 0.9:FFFF00 1:0000FF", Colours);
    }

    [Fact]
    public void Dragging_a_marker_away_deletes_it_unless_it_comes_back_or_only_two_are_left()
    {
        // With two markers left, one dragged 90 pixels below the line isn't deleted but still
        // follows the pointer to 0.2.
        Drag((0, 0), (0.2f, 90));
        Assert.Equal("0.2:000000 1:FFFFFF", Colours);
        SetKeys((0, "FF0000"), (0.4f, "00FF00"), (1, "0000FF"));
        Open();
        // The marker is far below the line for a while, but what counts is where the button is
        // released.
        Drag((0.4f, 0), (0.4f, 90), (0.6f, 0));
        Assert.Equal("0:FF0000 0.6:00FF00 1:0000FF", Colours);
        Drag((0.6f, 0), (0.4f, 90));
        Assert.Equal("0:FF0000 1:0000FF", Colours);
        PointAt(0, isColor: true);
        // A right click on one of the last two markers doesn't remove it either.
        Press(KeyCode.Mouse1);
        Assert.Equal("0:FF0000 1:0000FF", Colours);
    }

    /// <summary>Only opacities may have a position outside the gradient.</summary>
    [Theory]
    [InlineData(true, "25", "25", "0.25:000000 1:FFFFFF")]
    [InlineData(true, "1/4*100", "25", "0.25:000000 1:FFFFFF")]
    [InlineData(true, "150", "0", "0:000000 1:FFFFFF")]
    [InlineData(true, "soon", "0", "0:000000 1:FFFFFF")]
    [InlineData(false, "150", "150", "1:1 1.5:1")]
    public void A_marker_moves_to_the_typed_position_unless_that_is_invalid(bool isColor, string typed, string shown, string keys)
    {
        // The typed position is in per cent and may be a calculation, so 1/4*100 gives 25. For a
        // colour, 150 is refused and the field returns to 0. For an opacity it is kept as 1.5,
        // which moves the key behind the one at 1.
        Press(0, isColor);
        Type(editor.timeField, typed);
        Press(KeyCode.Return);
        Assert.Equal((shown, keys), (editor.timeField.Value, isColor ? Colours : Opacities));
    }

    [Fact]
    public void Undo_reverts_one_edit_together_with_the_drags_after_it()
    {
        Press(0, isColor: false);
        // An opacity of 250 leaves the marker at 100 per cent, and it must not add a step to the
        // history.
        Type(editor.alphaField.field, "250");
        Press(KeyCode.Return);
        Assert.Equal(("100", "0:1 1:1"), (editor.alphaField.field.Value, Opacities));
        // Typing 4 and then 40 before Return counts as one edit, so a single undo leads from 0.4
        // straight back to 1.
        Type(editor.alphaField.field, "4");
        Type(editor.alphaField.field, "40");
        Press(KeyCode.Return);
        Press(0.5f, isColor: true);
        Drag((0.5f, 0), (0.7f, 0));
        string after = Colours;
        // The new marker and its drag to 0.7 disappear together, while the opacity edit before
        // them stays.
        Undo();
        Assert.Equal(("0:0.4 1:1", "0:000000 1:FFFFFF"), (Opacities, Colours));
        Undo();
        Assert.Equal("0:1 1:1", Opacities);
        Undo(isRedo: true);
        Undo(isRedo: true);
        Assert.Equal(("0:0.4 1:1", after, "70"), (Opacities, Colours, editor.timeField.Value));
        Undo();
        // A new edit after an undo discards the steps that could have been redone, so the redo
        // below changes nothing.
        Press(0.2f, isColor: true);
        string anew = Colours;
        Undo(isRedo: true);
        Assert.Equal(anew, Colours);
        // Opening the editor again starts with an empty history.
        Open();
        Undo();
        Assert.Equal(anew, Colours);
    }

    /// <summary>
    /// The loop makes 101 edits, one more than the history holds. Undoing therefore stops at the
    /// first edit, 000001, and not at the original black. Redoing leads back to 101, which is 65 in
    /// hexadecimal, and the extra key presses on both ways have no effect.
    /// </summary>
    [Fact]
    public void The_last_hundred_edits_can_be_undone_and_redone()
    {
        Press(0, isColor: true);
        IColorPickerData colour = editor.colorField.BuildPickerData();
        for (int i = 1; i <= 101; i++) colour.text = $"0000{i:X2}";
        for (int i = 0; i < 102; i++) Undo();
        Assert.Equal("0:000001 1:FFFFFF", Colours);
        for (int i = 0; i < 102; i++) Undo(isRedo: true);
        Assert.Equal("0:000065 1:FFFFFF", Colours);
    }

    /// <summary>
    /// Replaces the colour keys and resets the opacities to two opaque keys at both ends.
    /// </summary>
    private void SetKeys(params (float Time, string Hex)[] keys) => strip.value.SetKeys(
        keys.Select(static key => new GradientColorKey(QelUtils.HexToColor(key.Hex), key.Time)),
        [new GradientAlphaKey(1, 0), new GradientAlphaKey(1, 1)]);

    private void Open()
    {
        // Hiding an open editor may report a change, so the counter is reset after the closing
        // frames and before the strip opens the editor again.
        editor.Hide();
        Frames(10);
        heard = 0;
        strip.popupButton.Click();
        Frames(10);
    }

    private void PointAt(float time, bool isColor, float below = 0)
    {
        RectTransform row = (isColor ? editor.colorMarkerLine : editor.alphaMarkerLine).Object.RectTransform;
        // A time of 0 is the left edge of the row and 1 the right edge. The amount below is
        // subtracted from the middle of the row, because y grows upwards.
        Vector3 place = row.ToWorld(new Vector3(row.Min.X + row.Size.X * time, (row.Min.Y + row.Max.Y) / 2 - below, 0));
        Point(place.X, place.Y);
    }

    private void Press(float time, bool isColor)
    {
        PointAt(time, isColor);
        Press(KeyCode.Mouse0);
    }

    private void Drag((float Time, float Below) from, params (float Time, float Below)[] way)
    {
        PointAt(from.Time, isColor: true, from.Below);
        Hold(KeyCode.Mouse0);
        // Each point of the way is a mouse move with a frame of its own, so the editor sees the
        // places in between and not just the last one.
        foreach ((float time, float below) in way) PointAt(time, isColor: true, below);
        Release(KeyCode.Mouse0);
    }

    /// <summary>
    /// Sends Control+Z, or Control+Shift+Z to redo, and releases the modifiers so that they don't
    /// affect later keys.
    /// </summary>
    private static void Undo(bool isRedo = false)
    {
        Hold(KeyCode.LeftControl);
        if (isRedo) Hold(KeyCode.LeftShift);
        Press(KeyCode.Z);
        if (isRedo) Release(KeyCode.LeftShift);
        Release(KeyCode.LeftControl);
    }

    /// <summary>
    /// Rounds to two decimal places and writes a point in any system language, as the expected
    /// texts need.
    /// </summary>
    private static string Text(float number) => number.ToString("0.##", CultureInfo.InvariantCulture);
}
