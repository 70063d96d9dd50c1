namespace Tessaroon;

/// <summary>Sliders in the style of the kit: a line that is bright up to a white knob.</summary>
public static class KitSliders
{
    private const float Thickness = 6, KnobSize = 18;

    public static Slider Make(RectTransform area, float min, float max, float step = 0)
    {
        RectTransform line = Widgets.StretchedArea(area, "Slider");
        // Let the whole height take the pointer, because the line is thin.
        Widgets.Plate(line, Color.Clear);
        Line(line, "Line", Palette.Line);
        // Keep the knob inside the area, so that all of it can be grabbed at the ends too.
        RectTransform handleArea = Widgets.StretchedArea(line, "Way");
        (handleArea.OffsetMin, handleArea.OffsetMax) = (new Vector2(KnobSize / 2, 0), new Vector2(-KnobSize / 2, 0));
        RectTransform fill = Line(handleArea, "Filling", Palette.Sky);
        fill.OffsetMin -= new Vector2(KnobSize / 2, 0);
        RectTransform knob = Widgets.Area(handleArea, "Handle", new Vector2(0.5f), Vector2.Zero, new Vector2(KnobSize));
        Image plate = Widgets.Plate(knob, Color.White, KnobSize / 2);
        plate.TakesPointer = false;
        return (Slider)line.Object.Add(new Slider
        {
            Handle = knob, Fill = fill, Graphic = plate, Label = fill.Get<Image>(), Colors = KitStyle.TintColors,
            Min = min, Max = max, Step = step, Value = min,
        });
    }

    private static RectTransform Line(RectTransform parent, string name, Color color)
    {
        RectTransform line = SceneObject.MakeRect(name, parent).RectTransform;
        (line.AnchorMin, line.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        line.SizeDelta = new Vector2(0, Thickness);
        Widgets.Plate(line, color, Thickness / 2).TakesPointer = false;
        return line;
    }
}
