/*
 * Builds the scene objects for the chain of levels and for the small buttons in it, and passes
 * them to the components that control them. Make creates the chain without buttons and returns its
 * PauseLevel; AddLevelButton adds one complete button to a given parent, and PracticeTemplate also
 * uses it for its speed controls. Clicks, level names and the final look are left to the code that
 * receives the button.
 */
namespace Tessaroon;

/// <summary>The chain of levels below the buttons of the pause screen.</summary>
public static class PauseLevelTemplate
{
    /// <summary>
    /// MedalTemplate places the medals at -64 too, so a change to only one of them puts the two
    /// rows at different heights.
    /// </summary>
    private const float CentreY = -64;
    /// <summary>The collapsed chain is at the left end of this width, beside the medals.</summary>
    private const float ChainAreaWidth = 360;

    public static PauseLevel Make(RectTransform container)
    {
        RectTransform area = SceneObject.MakeRect("Levels", container).RectTransform;
        (area.AnchorMin, area.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        (area.AnchoredPosition, area.SizeDelta) = (new Vector2(0, CentreY), new Vector2(0, 40));
        RectTransform chainArea = Widgets.Area(area, "Room", PauseTemplate.Middle, Vector2.Zero, new Vector2(ChainAreaWidth, 0));
        RectTransform chain = Widgets.Area(chainArea, "Chain", PauseTemplate.Middle, Vector2.Zero, Vector2.Zero);
        RectTransform levels = Widgets.Area(chain, "Buttons", PauseTemplate.Middle, Vector2.Zero, Vector2.Zero);
        PauseMenuChain lanternChain = PauseTemplate.AddChain(chain, carriesButtons: false);
        lanternChain.Object.SetActive(false);
        return (PauseLevel)area.Object.Add(new PauseLevel
        {
            touchTransform = area, levelContainer = chain, levelsParent = levels, pauseMenuChain = lanternChain,
            levelPosition = Widgets.Area(area, "Place", PauseTemplate.Middle, Vector2.Zero, Vector2.Zero),
        });
    }

    /// <param name="x">In units of the canvas.</param>
    public static PauseLevelButton AddLevelButton(RectTransform parent, float x)
    {
        Vector2 middle = PauseTemplate.Middle;
        RectTransform area = Widgets.Area(parent, "Level", middle, new Vector2(x, 0), new Vector2(PauseLevel.defaultButtonWidth));
        // The link is 25 wide and centred at 12.5, so it runs from the middle of this button to 25
        // units right of it. It is created before the background, which therefore covers its first
        // part.
        Image link = Widgets.Plate(
            Widgets.Area(area, "Link", middle, new Vector2(12.5f, 0), new Vector2(25, 1.8f)), Palette.Edge, cornerRadius: 0);
        link.TakesPointer = false;
        RectTransform backgroundArea = Widgets.Area(area, "Background", middle, Vector2.Zero, new Vector2(PauseLevel.defaultButtonWidth));
        Image background = Widgets.Plate(backgroundArea, Color.White, cornerRadius: 4);
        background.BorderWidth = 1.2f;
        var picture = Widgets.Area(backgroundArea, "Picture", middle, Vector2.Zero, new Vector2(15)).Add<RawImage>();
        picture.TakesPointer = false;
        var blur = picture.Add<scrBlur>();
        picture.Object.SetActive(false);
        Image icon = Widgets.Icon(Widgets.Area(area, "Icon", middle, Vector2.Zero, new Vector2(12)), "boss", Color.White);
        // The label and the icon are both centred on the button, so callers hide the one they
        // don't need, as the arrows in PracticeTemplate do with the label.
        Text label = PauseTemplate.Caption(area, "Label", Vector2.Zero, new Vector2(19), PauseTemplate.TextSize);
        label.Font = Font.Bold;
        // Place the label below the planets' orbit around the button.
        Text restartLabel = PauseTemplate.WithOutline(
            PauseTemplate.Caption(area, "Restart", new Vector2(0, -22), new Vector2(80, 8), 6));
        restartLabel.Object.SetActive(false);
        var button = area.Add<Button>();
        button.TakesFocus = false;
        button.Graphic = background;
        button.Colors = PauseTemplate.TintColors;
        // rectangleRT stays unset here, so OnCreate takes the background's rectangle for it.
        return (PauseLevelButton)area.Object.Add(new PauseLevelButton
        {
            link = link, background = background, label = label, restartLabel = restartLabel, icon = icon, button = button,
            canvasGroup = area.Add<InterfaceGroup>(), clsIcon = picture, blur = blur,
        });
    }
}
