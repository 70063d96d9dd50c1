namespace Tessaroon;

/// <summary>Builds the timeline that is below the buttons in practice mode.</summary>
public static class PracticeTemplate
{
    private const float Height = 44, Margin = 40, HandleSize = 10;

    public static PracticeTimeline Make(RectTransform container)
    {
        RectTransform area = SceneObject.Rect("Practice", container).RectTransform;
        (area.AnchorMin, area.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        (area.AnchoredPosition, area.SizeDelta) = (new Vector2(0, -36), new Vector2(-2 * Margin, Height));
        RectTransform border = Widgets.Filling(area, "Border", -6);
        Image plate = Widgets.Plate(border, Palette.Panel.WithAlpha(0.8f), cornerRadius: 6);
        (plate.BorderWidth, plate.BorderColor) = (1.2f, Palette.Line);
        RectTransform wave = Widgets.Filling(area, "Wave");
        var picture = wave.Add<RawImage>();
        picture.TakesPointer = false;
        RectTransform left = Side(area, 0), right = Side(area, 1);
        RectTransform playBar = SceneObject.Rect("Play Bar", area).RectTransform;
        (playBar.AnchorMin, playBar.AnchorMax, playBar.SizeDelta) = (Vector2.Zero, Vector2.UnitY, new Vector2(1.2f, 0));
        Widgets.Plate(playBar, Color.White, cornerRadius: 0).TakesPointer = false;

        RectTransform speeds = Widgets.Area(area, "Speed", new Vector2(0.5f, 0), new Vector2(0, -30), Vector2.Zero);
        PauseLevelButton speed = PauseLevelTemplate.LevelButton(speeds, 0);
        speed.useIconColorForLabel = true;
        var timeline = new PracticeTimeline
        {
            timeline = area, border = border, leftArea = left, rightArea = right, playBar = playBar,
            timelineWaveContainer = wave, waveRaw = picture, waveMaterial = new Material("Screen/Waveform"),
            startButton = Handle(left, 1), endButton = Handle(right, 0),
            startInput = Number(area, "Start", 0), endInput = Number(area, "End", 1),
            speedLeftButton = Arrow(speeds, -32), speedButton = speed, speedRightButton = Arrow(speeds, 32),
            speedText = PauseTemplate.Caption(speeds, "Percent", new Vector2(64, 0), new Vector2(40, 18), PauseTemplate.TextSize + 1), audioSource = area.Add<AudioSource>(),
        };
        speed.link!.Object.SetActive(false);
        timeline.audioSource.IgnoresPause = true;
        timeline.audioSource.Group = MasterMixer.Instance.FindGroup(nameof(MixerGroup.ConductorMusic));
        timeline.waveGradient.SetKeys(
            [new(Palette.Coral, 0), new(Palette.Gold, 0.45f), new(Palette.Mint, 1)], [new(1, 0), new(1, 1)]);
        area.Object.Add(timeline);
        area.Object.SetActive(false);
        return timeline;
    }

    /// <summary>Creates the area outside the range on one side. Its anchors reach from the edge to the range.</summary>
    private static RectTransform Side(RectTransform parent, float edge)
    {
        RectTransform side = SceneObject.Rect(edge == 0 ? "Before" : "After", parent).RectTransform;
        (side.AnchorMin, side.AnchorMax) = (new Vector2(edge, 0), new Vector2(edge, 1));
        (side.Pivot, side.SizeDelta) = (new Vector2(edge, 0.5f), Vector2.Zero);
        return side;
    }

    private static PauseLevelButton Handle(RectTransform side, float edge)
    {
        RectTransform area = Widgets.Area(side, "Handle", new Vector2(edge, 0.5f), Vector2.Zero, new Vector2(HandleSize, Height));
        area.Pivot = PauseTemplate.Middle;
        RectTransform line = Widgets.Area(area, "Line", PauseTemplate.Middle, Vector2.Zero, new Vector2(2, Height + 8));
        Image bar = Widgets.Plate(line, Color.White, cornerRadius: 1);
        bar.TakesPointer = false;
        return (PauseLevelButton)area.Object.Add(new PauseLevelButton
        {
            background = bar, button = area.Add<Button>(), canvasGroup = area.Add<InterfaceGroup>(), rectangleRT = area,
            useSpriteForFill = true,
        });
    }

    private static PauseLevelButton Arrow(RectTransform parent, float x)
    {
        PauseLevelButton arrow = PauseLevelTemplate.LevelButton(parent, x);
        arrow.link!.Object.SetActive(false);
        arrow.label!.Object.SetActive(false);
        return arrow;
    }

    /// <summary>Creates a field for the number of a tile, for players who know it.</summary>
    private static TextField Number(RectTransform parent, string name, float edge)
    {
        RectTransform area = Widgets.Area(parent, name, new Vector2(edge, 0), new Vector2(0, -26), new Vector2(44, 16));
        Image plate = Widgets.Plate(area, Color.White, cornerRadius: 4);
        TextField field = TextField.Make(area, Font.SemiBold, 8, padding: 4);
        (field.Graphic, field.Label, field.Colors) = (plate, field.Letters, Widgets.ButtonColors);
        (field.CharacterLimit, field.Accepts, field.Letters.Align) = (6, char.IsAsciiDigit, TextAlign.Centre);
        return field;
    }
}
