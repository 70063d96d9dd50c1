namespace Tessaroon;

/// <summary>The credits of the story: a roll of paper in the morning hub, beside the end of the path.</summary>
internal static class CreditsRoll
{
    private const int OrderShiftBehindPaper = 15;
    private static readonly Vector2 paperPosition = new(44.8f, 1.5f), size = new(590, 720);
    private static readonly Color textColor = Color.Hex("5B4A6E"), headingColor = Color.Hex("43325F");
    public static readonly Color LinkColor = Color.Hex("256C84");
    /// <summary>Position of the Overseer, who reads along: behind the breakfast tray, beside the paper.</summary>
    private static readonly Vector2 overseerPosition = new(39.3f, 2.6f);

    /// <param name="tile">The tile on which planets make the credits roll.</param>
    /// <param name="hasReader">Whether the Overseer reads along.</param>
    /// <returns>The paper, and the text on it.</returns>
    public static (Transform Paper, scrCreditsText Text) Make((int X, int Y) tile, bool hasReader)
    {
        SpriteRenderer paper =
            WorldParts.Picture(null, "Credits Paper", Content.FindSprite("rooms/morning/paper"), 20, "Bg");
        paper.Transform.Position = new Vector3(paperPosition, 0);
        paper.Transform.LocalScale = new Vector3(1.389f);
        RectTransform board = WorldTexts.Area("Credits", null, paperPosition, size);
        board.Object.Add(new Clip());
        RectTransform roll = SceneObject.MakeRect("Roll", board).RectTransform;
        roll.Pin(new Vector2(0.5f, 1), new Vector2(0, -60), size with { Y = 0 });
        RectTransform title = Widgets.Area(roll, "Title", new Vector2(0.5f, 1), Vector2.Zero, size with { Y = 130 });
        Text heading = Widgets.Label(title, 40, TextAlign.Top);
        (heading.Color, heading.Content) = (headingColor, QelString.Get("credits.zephraneTitle"));
        QelString.SetLocalizedFont(heading);
        RectTransform body = Widgets.Area(roll, "Text", new Vector2(0.5f, 1), new Vector2(0, -130), size with { Y = 0 });
        Text names = Widgets.Label(body, 28, TextAlign.Top, Font.SemiBold);
        names.Color = textColor;
        var credits = new scrCreditsText
        {
            creditsType = scrCreditsText.CreditsType.ZephraneCredits, scrollSection = board, content = roll, title = title,
            text = names, planetsPosition = tile, headingColor = "#9a6f52",
            linkColor = LinkColor, os = hasReader ? MakeOverseer(null, overseerPosition, 1.3f) : null,
        };
        board.Object.Add(credits);
        return (paper.Transform, credits);
    }

    /// <summary>Creates the Overseer, who reads along to see whether he is in the credits.</summary>
    public static OverseerIdle MakeOverseer(Transform? parent, Vector2 position, float size)
    {
        var holder = new SceneObject("Reader", parent);
        (holder.Transform.LocalPosition, holder.Transform.LocalScale) = (new Vector3(position, 0), new Vector3(size));
        var reader = OverseerIdle.Make(holder);
        reader.ChangePose(OverseerPose.Awake with { Lid = "tired", HeadDeg = -6 });
        foreach (SpriteRenderer layer in reader.allSRs) layer.SortingOrder -= OrderShiftBehindPaper;
        return reader;
    }
}
