namespace Tessaroon;

/// <summary>The medals of story levels on the pause screen.</summary>
public static class MedalTemplate
{
    private const float Size = 22;
    private static readonly string[] grades = ["back", "front-0", "front-1", "front-2"];

    public static PauseMedals Make(RectTransform container)
    {
        RectTransform area = Widgets.Area(container, "Medals", PauseTemplate.Middle, new Vector2(0, -64), Vector2.Zero);
        RectTransform row = Widgets.Area(area, "Row", PauseTemplate.Middle, Vector2.Zero, Vector2.Zero);
        RectTransform corner = Widgets.Area(area, "Corner", PauseTemplate.Middle, new Vector2(-200, 0), Vector2.Zero);
        RectTransform present = Widgets.Area(area, "Present", PauseTemplate.Middle, new Vector2(-200, 0), new Vector2(Size));
        var medal = present.Add<Image>();
        var click = present.Add<Button>();
        click.TakesFocus = false;
        present.Object.SetActive(false);
        RectTransform mark = Widgets.Area(area, "Mark", PauseTemplate.Middle, Vector2.Zero, new Vector2(10));
        Widgets.Icon(mark, "chevron-down", Color.White);
        var medals = (PauseMedals)area.Object.Add(new PauseMedals
        {
            currentMedal = medal, currentMedalClick = click, hidePosition = corner, medalsContainer = row, medalSelect = mark,
        });
        area.Object.SetActive(false);
        return medals;
    }

    public static MenuMedal Medal(RectTransform row, Vector2 place)
    {
        RectTransform area = Widgets.Area(row, "Medal", PauseTemplate.Middle, place, new Vector2(Size));
        var back = area.Add<Image>();
        back.Sprite = Content.FindSprite("figures/medal/back");
        RectTransform inner = Widgets.Filling(area, "Front");
        var front = inner.Add<Image>();
        var button = area.Add<Button>();
        (button.TakesFocus, button.Graphic) = (false, front);
        // The menu shows the planets at twice the usual scale for medals. This object scales them down to the size of a medal.
        RectTransform orbit = Widgets.Area(area, "Orbit", PauseTemplate.Middle, Vector2.Zero, Vector2.Zero);
        orbit.ScaleXY(0.3f);
        area.Object.Add(new PauseLevelButton
        {
            button = button, canvasGroup = area.Add<InterfaceGroup>(), rectangleRT = orbit,
        });
        var medal = (MenuMedal)area.Object.Add(new MenuMedal
        {
            medalFront = front, medalBack = back,
            medalSprites = [.. grades.Select(static grade => Content.FindSprite("figures/medal/" + grade))],
        });
        button.Clicked += medal.OnClick;
        return medal;
    }
}
