/*
 * Builds the row of medals and the medals in it. Make creates the frame with an empty row and
 * leaves it hidden; PauseMedals.Init decides whether to show it, and then calls AddMedal for each
 * section. The two types of component on a medal share one object, because PauseMedals finds the
 * PauseLevelButton through the MenuMedal.
 */
namespace Tessaroon;

/// <summary>The medals of story levels on the pause screen.</summary>
public static class MedalTemplate
{
    /// <summary>
    /// Neighbours in the row are 16 units apart both across and down, which is about 22.6
    /// diagonally, so medals of 22 just fit without touching.
    /// </summary>
    private const float Size = 22;
    /// <summary>
    /// The order matters, because SetState uses the grade as the index: 0 gives "back" and 3 gives
    /// "front-2".
    /// </summary>
    private static readonly string[] spriteNames = ["back", "front-0", "front-1", "front-2"];

    public static PauseMedals Make(RectTransform container)
    {
        RectTransform area = Widgets.Area(container, "Medals", PauseTemplate.Middle, new Vector2(0, -64), Vector2.Zero);
        RectTransform row = Widgets.Area(area, "Row", PauseTemplate.Middle, Vector2.Zero, Vector2.Zero);
        RectTransform hidePosition = Widgets.Area(area, "Corner", PauseTemplate.Middle, new Vector2(-200, 0), Vector2.Zero);
        // Lies at the same place as the corner, so the single medal appears exactly where the row
        // has gathered.
        RectTransform currentMedalArea = Widgets.Area(area, "Present", PauseTemplate.Middle, new Vector2(-200, 0), new Vector2(Size));
        var medal = currentMedalArea.Add<Image>();
        var currentMedalClick = currentMedalArea.Add<Button>();
        currentMedalClick.TakesFocus = false;
        currentMedalArea.Object.SetActive(false);
        RectTransform selectionMarker = Widgets.Area(area, "Mark", PauseTemplate.Middle, Vector2.Zero, new Vector2(10));
        Widgets.Icon(selectionMarker, "chevron-down", Color.White);
        var medals = (PauseMedals)area.Object.Add(new PauseMedals
        {
            currentMedal = medal, currentMedalClick = currentMedalClick, hidePosition = hidePosition, medalsContainer = row,
            medalSelect = selectionMarker,
        });
        area.Object.SetActive(false);
        return medals;
    }

    public static MenuMedal AddMedal(RectTransform row, Vector2 position)
    {
        RectTransform area = Widgets.Area(row, "Medal", PauseTemplate.Middle, position, new Vector2(Size));
        var back = area.Add<Image>();
        back.Sprite = Content.FindSprite("figures/medal/back");
        RectTransform frontArea = Widgets.StretchedArea(area, "Front");
        var front = frontArea.Add<Image>();
        var button = area.Add<Button>();
        (button.TakesFocus, button.Graphic) = (false, front);
        // The menu shows the planets at twice the usual scale for medals. This object scales them down to the size of a medal.
        RectTransform orbit = Widgets.Area(area, "Orbit", PauseTemplate.Middle, Vector2.Zero, Vector2.Zero);
        orbit.ScaleXY(0.3f);
        // rectangleRT is set to the scaled orbit, because OnCreate would otherwise fall back to
        // the medal's own rectangle.
        area.Object.Add(new PauseLevelButton
        {
            button = button, canvasGroup = area.Add<InterfaceGroup>(), rectangleRT = orbit,
        });
        var medal = (MenuMedal)area.Object.Add(new MenuMedal
        {
            medalFront = front, medalBack = back,
            medalSprites = [.. spriteNames.Select(static name => Content.FindSprite("figures/medal/" + name))],
        });
        button.Clicked += medal.OnClick;
        return medal;
    }
}
