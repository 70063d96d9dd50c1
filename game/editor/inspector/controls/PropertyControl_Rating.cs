/*
 * Builds ten star buttons in a row and paints them to match a rating. A click goes through SetInt,
 * which remembers the rating, repaints the stars and stores the number. Assigning text only
 * repaints them.
 */
namespace Tessaroon;

/// <summary>Edits the difficulty as a number of lit stars out of ten. Their colour also depends on the difficulty.</summary>
public sealed class PropertyControl_Rating : PropertyControl
{
    private const int StarCount = 10;

    public readonly List<Image> stars = [];
    public readonly List<Button> buttons = [];
    /// <summary>The last rating that was clicked.</summary>
    public int score;

    public override string text
    {
        get => PropertyTexts.Of(score);
        // Text that isn't a whole number counts as 0, which leaves all the stars unlit.
        set => UpdateStars(int.TryParse(value, out int rating) ? rating : 0);
    }

    public override void Setup()
    {
        var row = Area.Add<Layout>();
        row.FillsCrossAxis = true;
        // Ratings start at 1 but list indices at 0, so the star for rating 7 is stars[6].
        for (int i = 1; i <= StarCount; i++) AddStar(i);
        selectables.AddRange(buttons);
    }

    private void AddStar(int rating)
    {
        RectTransform starArea = SceneObject.MakeRect(PropertyTexts.Of(rating), Area).RectTransform;
        starArea.AnchorMax = Vector2.One;
        Widgets.Plate(starArea, Color.Clear);
        RectTransform star = Widgets.Area(starArea, "Star", new Vector2(0.5f), Vector2.Zero, new Vector2(21));
        stars.Add(Widgets.Icon(star, "editor/inspector/star", Color.White));
        var button = starArea.Add<Button>();
        (button.Graphic, button.Colors) = (stars[^1], KitStyle.TintColors with { BorderWidth = 0 });
        // Captures the method's parameter, so each button keeps its own rating.
        button.Clicked += () => SetInt(rating);
        buttons.Add(button);
    }

    private void SetInt(int value)
    {
        score = value;
        UpdateStars(value);
        Store(value);
    }

    private void UpdateStars(int value)
    {
        Color litColor = value switch
        {
            <= 3 => gc.difficultyEasy, <= 6 => gc.difficultyMedium, <= 9 => gc.difficultyHard, _ => gc.difficultyHardest,
        };
        // A value of 7 lights indices 0 to 6 in the colour for hard levels. A value of 10 lights
        // all of them in the hardest colour.
        for (int i = 0; i < stars.Count; i++) stars[i].Color = value > i ? litColor : Palette.Field;
    }
}
