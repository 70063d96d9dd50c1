/*
 * Make assembles the timeline from the outside in: the frame, the picture of the sound wave, the
 * areas outside the range, the bar that shows the playing position, and the speed controls below.
 * The helpers create the parts that occur in pairs, one for each end of the range or each
 * direction of speed. All parts are handed to one PracticeTimeline, which moves them and reacts to
 * them. The result starts hidden.
 */
namespace Tessaroon;

/// <summary>Builds the timeline that is below the buttons in practice mode.</summary>
public static class PracticeTemplate
{
    /// <summary>
    /// The margin is taken off both sides: in a container 800 wide, the timeline is 800 - 2 * 40 =
    /// 720 wide.
    /// </summary>
    private const float Height = 44, Margin = 40, HandleSize = 10;

    public static PracticeTimeline Make(RectTransform container)
    {
        RectTransform area = SceneObject.MakeRect("Practice", container).RectTransform;
        (area.AnchorMin, area.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        (area.AnchoredPosition, area.SizeDelta) = (new Vector2(0, -36), new Vector2(-2 * Margin, Height));
        RectTransform border = Widgets.StretchedArea(area, "Border", -6);
        Image plate = Widgets.Plate(border, Palette.Panel.WithAlpha(0.8f), cornerRadius: 6);
        (plate.BorderWidth, plate.BorderColor) = (1.2f, Palette.Line);
        RectTransform waveArea = Widgets.StretchedArea(area, "Wave");
        var picture = waveArea.Add<RawImage>();
        picture.TakesPointer = false;
        RectTransform leftArea = AddOutsideArea(area, 0), rightArea = AddOutsideArea(area, 1);
        // Anchored to the left edge over the full height, so its horizontal position is simply the
        // distance from the start of the timeline. SongUpdate relies on this.
        RectTransform playBar = SceneObject.MakeRect("Play Bar", area).RectTransform;
        playBar.AnchorMin = Vector2.Zero;
        playBar.AnchorMax = Vector2.UnitY;
        playBar.SizeDelta = new Vector2(1.2f, 0);
        Widgets.Plate(playBar, Color.White, cornerRadius: 0).TakesPointer = false;

        RectTransform speedArea = Widgets.Area(area, "Speed", new Vector2(0.5f, 0), new Vector2(0, -30), Vector2.Zero);
        PauseLevelButton speedButton = PauseLevelTemplate.AddLevelButton(speedArea, 0);
        speedButton.useIconColorForLabel = true;
        var timeline = new PracticeTimeline
        {
            timeline = area, border = border, leftArea = leftArea, rightArea = rightArea, playBar = playBar,
            timelineWaveContainer = waveArea, waveRaw = picture, waveMaterial = new Material("Screen/Waveform"),
            startButton = AddHandle(leftArea, 1), endButton = AddHandle(rightArea, 0),
            startInput = AddNumberField(area, "Start", 0), endInput = AddNumberField(area, "End", 1),
            speedLeftButton = AddArrowButton(speedArea, -32), speedButton = speedButton, speedRightButton = AddArrowButton(speedArea, 32),
            speedText = PauseTemplate.Caption(speedArea, "Percent", new Vector2(64, 0), new Vector2(40, 18), PauseTemplate.TextSize + 1),
            audioSource = area.Add<AudioSource>(),
        };
        // The speed button belongs to no chain, so it has nothing to be linked to.
        speedButton.link!.Object.SetActive(false);
        // The game is paused while the timeline is open, and the range has to be heard all the
        // same.
        timeline.audioSource.IgnoresPause = true;
        timeline.audioSource.Group = MasterMixer.Instance.FindGroup(nameof(MixerGroup.ConductorMusic));
        timeline.waveGradient.SetKeys(
            [new(Palette.Coral, 0), new(Palette.Gold, 0.45f), new(Palette.Mint, 1)], [new(1, 0), new(1, 1)]);
        // The component is added only when its audio source and gradient are ready. OnDisable
        // stops the audio source, so that field has to be set before the object can be hidden.
        area.Object.Add(timeline);
        area.Object.SetActive(false);
        return timeline;
    }

    /// <summary>Creates the area outside the range on one side. Its anchors reach from the edge to the range.</summary>
    private static RectTransform AddOutsideArea(RectTransform parent, float anchorX)
    {
        // Both horizontal anchors start at the same edge and the size is zero, so the area has no
        // width until the timeline moves its inner anchor.
        RectTransform side = SceneObject.MakeRect(anchorX == 0 ? "Before" : "After", parent).RectTransform;
        (side.AnchorMin, side.AnchorMax) = (new Vector2(anchorX, 0), new Vector2(anchorX, 1));
        (side.Pivot, side.SizeDelta) = (new Vector2(anchorX, 0.5f), Vector2.Zero);
        return side;
    }

    /// <summary>
    /// The handle hangs on the inner edge of its outside area: 1 is the right edge of the area
    /// before the range, 0 the left edge of the one after it. It therefore follows the range
    /// without being moved itself.
    /// </summary>
    private static PauseLevelButton AddHandle(RectTransform side, float anchorX)
    {
        RectTransform area = Widgets.Area(side, "Handle", new Vector2(anchorX, 0.5f), Vector2.Zero, new Vector2(HandleSize, Height));
        // Centres the handle on the end of the range, with 5 of its 10 units on either side.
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

    private static PauseLevelButton AddArrowButton(RectTransform parent, float x)
    {
        PauseLevelButton arrow = PauseLevelTemplate.AddLevelButton(parent, x);
        // The link and label are only hidden, not removed, so SetFocus can still colour them.
        arrow.link!.Object.SetActive(false);
        arrow.label!.Object.SetActive(false);
        return arrow;
    }

    /// <summary>Creates a field for the number of a tile, for players who know it.</summary>
    private static TextField AddNumberField(RectTransform parent, string name, float anchorX)
    {
        RectTransform area = Widgets.Area(parent, name, new Vector2(anchorX, 0), new Vector2(0, -26), new Vector2(44, 16));
        Image plate = Widgets.Plate(area, Color.White, cornerRadius: 4);
        TextField field = TextField.Make(area, Font.SemiBold, 8, padding: 4);
        field.Graphic = plate;
        field.Label = field.TextComponent;
        field.Colors = Widgets.ButtonColors;
        // With six digits at most, the largest number is 999999, which fits in an int. Signs can't
        // be typed, but the field can be empty.
        field.CharacterLimit = 6;
        field.Accepts = char.IsAsciiDigit;
        field.TextComponent.Align = TextAlign.Centre;
        return field;
    }
}
