namespace Tessaroon;

/// <summary>
/// Creates the parts of the display that appear during play: judgement words, marks for mistakes and the error meter.
/// </summary>
public static class HudTemplates
{
    /// <summary>Size of an interface unit in the world, at the usual size of the view.</summary>
    private const float WorldUnitsPerTextUnit = 1f / 72;

    private static readonly Material iconMaterial = new("Shapes/Icon");

    /// <summary>Sorting order of the error meter, so that the rest of the interface covers it.</summary>
    private const int ErrorMeterSortingOrder = -1;
    private const int WorldTextSortingOrder = 101;

    /// <summary>From the dial's middle to its arc.</summary>
    private const float DialRadius = 90;
    private const float DialHalfAngleDeg = 60, DialStepDeg = 5;

    public static T MakeHitText<T>(Transform parent) where T : scrHitTextMesh, new()
    {
        Text text = MakeOutlinedText(parent, "HitText");
        var hitText = new T
        {
            dead = true,
            startingSize = WorldUnitsPerTextUnit,
            sizeUp = 0.3f * WorldUnitsPerTextUnit,
            duration = 0.22f,
            heightOffset = 1.1f,
        };
        text.Object.Add(hitText);
        return hitText;
    }

    /// <summary>Creates a text in the world that is readable at scale 1.</summary>
    public static Text MakeWorldText(Transform parent, string name)
    {
        var holder = new SceneObject(name, parent);
        holder.Transform.LocalScale = new Vector3(1.5f * WorldUnitsPerTextUnit);
        Text text = MakeOutlinedText(holder.Transform, "Text");
        text.Get<Canvas>()!.SortingOrder = WorldTextSortingOrder;
        return text;
    }

    public static scrHitErrorMeter MakeErrorMeter()
    {
        scrHitErrorMeter meter = null!;
        World.Construct(() =>
        {
            SceneObject canvas = SceneObject.MakeRect("Hit Error Meter");
            canvas.Add<Canvas>().SortingOrder = ErrorMeterSortingOrder;
            RectTransform wrapper =
                Widgets.Area(canvas.Transform, "Wrapper", new Vector2(0.5f), Vector2.Zero, new Vector2(360, 88));
            meter = new scrHitErrorMeter
            {
                wrapperRectTransform = wrapper,
                straightMeter = MakeStraightMeter(wrapper, out RectTransform perfectBar),
                curvedMeter = MakeCurvedMeter(wrapper, out List<(Image, float)> strokes),
                perfectBar = perfectBar,
                strokes = strokes,
                tickTemplate = MakeMeterMark(wrapper, "Tick Template", new Vector2(3, 24), DialRadius).Object,
                handImage = MakeMeterMark(wrapper, "Needle", new Vector2(7), DialRadius - 22),
            };
            meter.tickTemplate.DisableComponent<Image>();
            meter.handImage.Color = Color.White;
            canvas.Add(meter);
        });
        return meter;
    }

    /// <summary>Marks where a press missed its tile or was one too many.</summary>
    public static scrMissIndicator MakeMissIndicator() => MakeIndicator("Miss", "missed", Palette.Coral);

    /// <summary>Marks where a mistake or a touch would have ended the run, but was forgiven.</summary>
    public static scrMissIndicator MakeFailIndicator() => MakeIndicator("Fail", "failed", Palette.Coral);

    private static Text MakeOutlinedText(Transform parent, string name)
    {
        RectTransform rect = SceneObject.MakeRect(name, parent).RectTransform;
        rect.SizeDelta = new Vector2(400, 40);
        var canvas = new Canvas { IsInWorld = true, SortingLayerName = "Default" };
        rect.Object.Add(canvas);
        Text text = Widgets.Label(rect, 23, TextAlign.Centre);
        text.Wraps = false;
        text.OutlineWidth = 2.5f;
        text.OutlineColor = Palette.Ink;
        return text;
    }

    private static SceneObject MakeStraightMeter(RectTransform wrapper, out RectTransform perfectBar)
    {
        RectTransform face =
            Widgets.Area(wrapper, "Straight", new Vector2(0.5f), new Vector2(0, DialRadius - 62), new Vector2(300, 6));
        Widgets.Plate(face, Color.White.WithAlpha(0.14f), cornerRadius: 3).TakesPointer = false;
        perfectBar = Widgets.Area(face, "Perfect", new Vector2(0.5f), Vector2.Zero, new Vector2(0, 6));
        Widgets.Plate(perfectBar, Palette.Mint.WithAlpha(0.6f), cornerRadius: 3).TakesPointer = false;
        return face.Object;
    }

    /// <summary>An arc of short strokes, like the planets' orbit.</summary>
    private static SceneObject MakeCurvedMeter(RectTransform wrapper, out List<(Image, float AngleDeg)> strokes)
    {
        strokes = [];
        RectTransform face = Widgets.Area(wrapper, "Curved", new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        for (float angle = -DialHalfAngleDeg; angle <= DialHalfAngleDeg; angle += DialStepDeg)
        {
            Image stroke = MakeMeterMark(face, "Stroke", new Vector2(6, 4), DialRadius);
            stroke.Transform.LocalEulerDeg = new Vector3(0, 0, angle);
            strokes.Add((stroke, angle));
        }
        return face.Object;
    }

    /// <summary>Creates a small rounded mark at the given distance from the point that it rotates around.</summary>
    private static Image MakeMeterMark(RectTransform parent, string name, Vector2 size, float distance)
    {
        RectTransform rect = Widgets.Area(parent, name, new Vector2(0.5f), Vector2.Zero, size);
        rect.Pivot = new Vector2(0.5f, 0.5f - distance / size.Y);
        Image mark = Widgets.Plate(rect, Color.White, cornerRadius: MathF.Min(size.X, size.Y) / 2);
        mark.TakesPointer = false;
        return mark;
    }

    private static scrMissIndicator MakeIndicator(string name, string icon, Color color)
    {
        var holder = new SceneObject(name) { Tag = "MissIndicator" };
        var sprite = new SpriteRenderer { Sprite = Icons.Load(icon), Color = color, SharedMaterial = iconMaterial,
            SortingLayerName = "Default", SortingOrder = 90 };
        holder.Add(sprite);
        var indicator = new scrMissIndicator { sprite = sprite };
        holder.Add(indicator);
        return indicator;
    }
}
