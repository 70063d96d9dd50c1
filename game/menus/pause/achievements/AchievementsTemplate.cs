namespace Tessaroon;

/// <summary>
/// Builds the achievements page: a column for each world, all other achievements below them, and a box that explains the focused
/// one. Positions are measured from the upper left corner of the panel, in units of the pause menu.
/// </summary>
internal sealed class AchievementsTemplate
{
    /// <summary>Width of the canvas in portrait windows.</summary>
    public const float HighWidth = 364;

    private const int Worlds = 12;
    private const float Edge = 16, TextSize = 7;
    /// <summary>Text colour of achievements that are still missing.</summary>
    public static readonly Color Missing = Color.Hex("7D83B3");
    private static readonly string[] kinds = ["Complete", "Perfect", "Trial"];
    private static readonly string[] others =
    [
        .. Enumerable.Range(1, 5).Select(static world => $"WorldT{world}Complete"),
        "BonusComplete", "ZephraneEXComplete", "LyrrixComplete", "XtraComplete", "XtraTrial", "Game100PercentComplete",
    ];
    private static readonly Vector2 middle = new(0.5f), corner = Vector2.UnitY;

    private readonly AchievementsPage page = new();
    private readonly RectTransform panel;
    private readonly List<(Image Window, Text Number)> worlds = [];
    /// <summary>Names of the rows. The second set is for the second row of worlds in portrait windows.</summary>
    private readonly List<Text> rowNames = [];
    private readonly RectTransform title, count, bar, line, box;

    public static bool IsHigh => Window.Aspect < 1;

    public static AchievementsPage Make(RectTransform root)
    {
        RectTransform area = Widgets.Filling(root, "Achievements");
        area.Object.SetActive(false);
        return new AchievementsTemplate(area).page;
    }

    private AchievementsTemplate(RectTransform area)
    {
        // A click beside the panel closes the page, for players without a keyboard.
        RectTransform beside = Widgets.Filling(area, "Beside");
        Widgets.Plate(beside, Color.Clear, 0).TakesPointer = true;
        beside.Object.Add(new KorvexEventTrigger { onPointerClick = static _ => QuorBase.controller.pauseMenu!.HideAchievements() });
        panel = page.panel = Widgets.Area(area, "Panel", middle, Vector2.Zero, Vector2.Zero);
        Image plate = Widgets.Plate(panel, Palette.Panel, 10);
        (plate.BorderWidth, plate.BorderColor) = (1.2f, Palette.Line);

        title = Words("Title", 12, Font.Bold, Color.White, QelString.Get("pauseMenu.achievements")).RectTransform;
        page.count = Words("Count", 8, Font.Bold, Palette.Gold, "", TextAlign.Right);
        count = page.count.RectTransform;
        bar = Strip("Bar", Palette.Line);
        page.progress = Widgets.Filling(bar, "Earned");
        Widgets.Plate(page.progress, Palette.Gold, 1).TakesPointer = false;
        line = Strip("Line", Palette.Line);
        for (int i = 0; i < 2 * kinds.Length; i++)
        {
            string kind = kinds[i % kinds.Length];
            rowNames.Add(Words(kind, TextSize, Font.SemiBold, Palette.Dim, QelString.Get("achievement.row." + kind)));
            // Some languages need two lines.
            rowNames[i].Wraps = true;
        }
        for (int world = 1; world <= Worlds; world++) AddWorld(world);
        foreach (string name in others) AddBadge(name, hasLabel: true);
        box = AddBox();
        page.ring = Widgets.Area(panel, "Ring", middle, Vector2.Zero, Vector2.Zero);
        Image ring = Widgets.Plate(page.ring, Color.Clear, 0);
        (ring.BorderWidth, ring.BorderColor, ring.TakesPointer) = (1.2f, Color.White, false);
        page.planetsPicture = Widgets.Filling(area, "Planets' Picture").Add<RawImage>();
        page.planetsPicture.TakesPointer = false;
        page.arrange = Arrange;
        area.Object.Add(page);
    }

    private void AddWorld(int world)
    {
        Image window = Widgets.Area(panel, $"World {world}", corner, Vector2.Zero, new Vector2(20)).Add<Image>();
        (window.Sprite, window.TakesPointer) = (Content.FindSprite($"portals/{world}"), false);
        bool isComplete = Persistence.IsWorldComplete(world.ToString());
        bool isReached = isComplete || world == 1 || Persistence.IsWorldComplete((world - 1).ToString());
        window.Color = Color.White.WithAlpha(isReached ? 1 : 0.35f);
        worlds.Add((window, Words($"Number {world}", 6.4f, Font.Bold, isReached ? Color.White : Palette.Dim, $"{world}", TextAlign.Centre)));
        // In the names of achievements, worlds 1 to 6 have the numbers 0 to 5; later worlds keep their own.
        foreach (string kind in kinds) AddBadge($"World{(world <= 6 ? world - 1 : world)}{kind}", hasLabel: false);
    }

    private void AddBadge(string name, bool hasLabel)
    {
        RectTransform area = Widgets.Area(panel, name, corner, Vector2.Zero, Vector2.Zero);
        Widgets.Plate(area, Color.Clear, 0);
        Image picture = Widgets.Area(area, "Picture", middle, Vector2.Zero, new Vector2(20)).Add<Image>();
        Achievement achievement = Achievement.Of(name);
        (picture.Sprite, picture.TakesPointer) = (achievement.icon, false);
        Text? label = hasLabel ? Widgets.Caption(
            area, "Name", new Vector2(0, 0.5f), Vector2.Zero, Vector2.Zero, 6.6f, TextAlign.Left, Font.SemiBold) : null;
        if (label != null) (label.Content, label.Wraps) = (achievement.name, false);
        var badge = new AchievementBadge { achievement = achievement, picture = picture, label = label, page = page };
        area.Object.Add(badge);
        page.badges.Add(badge);
    }

    private RectTransform AddBox()
    {
        RectTransform area = Widgets.Area(panel, "Explanation", corner, Vector2.Zero, new Vector2(0, 40));
        Image plate = Widgets.Plate(area, Palette.Ink.WithAlpha(0.35f), 6);
        (plate.BorderWidth, plate.BorderColor, plate.TakesPointer) = (0.8f, Palette.Line, false);
        page.picture = Widgets.Area(area, "Picture", new Vector2(0, 0.5f), new Vector2(7, 0), new Vector2(30)).Add<Image>();
        page.picture.TakesPointer = false;
        const float left = 44, stateWidth = 84;
        page.achievementName = In(area, "Name", 6.5f, 14, left, stateWidth, 10, Font.Bold, Color.White);
        page.description = In(area, "Description", -8, 16, left, 8, TextSize, Font.SemiBold, Palette.Dim);
        page.state = In(area, "State", 6.5f, 12, left, 10, TextSize, Font.SemiBold, Palette.Dim);
        page.state.Align = TextAlign.Right;
        return area;
    }

    private static Text In(
        RectTransform box, string name, float y, float height, float left, float right, float size, Font font, Color color)
    {
        RectTransform area = SceneObject.Rect(name, box).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(0, 0.5f));
        (area.AnchoredPosition, area.SizeDelta) = (new Vector2(left, y), new Vector2(-left - right, height));
        Text text = Widgets.Label(area, size, TextAlign.Left, font);
        (text.Color, text.SmallestSize) = (color, 0.7f * size);
        return text;
    }

    private Text Words(string name, float size, Font font, Color color, string content, TextAlign align = TextAlign.Left)
    {
        Text text = Widgets.Caption(panel, name, corner, Vector2.Zero, Vector2.Zero, size, align, font);
        (text.Color, text.Content, text.Wraps) = (color, content, false);
        return text;
    }

    private RectTransform Strip(string name, Color color)
    {
        RectTransform strip = Widgets.Area(panel, name, corner, Vector2.Zero, Vector2.Zero);
        Widgets.Plate(strip, color, 1).TakesPointer = false;
        return strip;
    }

    /// <param name="isHigh">Whether worlds 7 to 12 are below the others, not beside them.</param>
    private void Arrange(bool isHigh)
    {
        float width = isHigh ? 312 : 352;
        panel.SizeDelta = new Vector2(width + 2 * Edge, isHigh ? 393.5f : 272);
        Put(title, Edge, 16, width - 60, 18);
        Put(count, Edge + width - 60, 17, 60, 12);
        Put(bar, Edge, 27, width, 2);
        if (isHigh)
        {
            ArrangeWorlds(0, 6, 36, pitch: 27, column: 38, size: 22, names: 84);
            ArrangeWorlds(6, 6, 146, pitch: 27, column: 38, size: 22, names: 84);
            Put(line, Edge, 255, width, 0.8f);
            ArrangeOthers(262, columns: 3, column: 107, pitch: 18.5f, size: 15);
            Put(box, Edge, 366, width, 40);
        }
        else
        {
            ArrangeWorlds(0, Worlds, 35, pitch: 24, column: 24, size: 20, names: 58);
            Put(line, Edge, 142, width, 0.8f);
            ArrangeOthers(149, columns: 4, column: 90, pitch: 19, size: 16);
            Put(box, Edge, 238, width, 40);
        }
        foreach (Text second in rowNames.Skip(kinds.Length)) second.Object.SetActive(isHigh);
    }

    private void ArrangeWorlds(int first, int count, float y, float pitch, float column, float size, float names)
    {
        for (int row = 0; row < kinds.Length; row++)
            Put(rowNames[first / 6 * kinds.Length + row].RectTransform, Edge, y + 38 + pitch * row, names - 4, 20);
        for (int i = 0; i < count; i++)
        {
            float x = Edge + names + column * (i + 0.5f);
            (Image window, Text number) = worlds[first + i];
            Put(window.RectTransform, x - 10, y + 8, 20, 20);
            Put(number.RectTransform, x - 10, y + 21.5f, 20, 8);
            for (int row = 0; row < kinds.Length; row++)
                PutBadge(page.badges[(first + i) * kinds.Length + row], x, y + 38 + pitch * row, column, pitch, size);
        }
    }

    private void ArrangeOthers(float y, int columns, float column, float pitch, float size)
    {
        for (int i = 0; i < others.Length; i++)
        {
            AchievementBadge badge = page.badges[Worlds * kinds.Length + i];
            PutBadge(badge, Edge + column * (i % columns) + size / 2, y + pitch * (i / columns) + size / 2, size, pitch, size);
            badge.label!.RectTransform.AnchoredPosition = new Vector2(size + 4, 0);
            badge.label.RectTransform.SizeDelta = new Vector2(column - size - 8, 10);
        }
    }

    private static void PutBadge(AchievementBadge badge, float x, float y, float width, float height, float size)
    {
        Put(badge.Object.RectTransform, x, y, width, height);
        badge.Object.RectTransform.Pivot = middle;
        badge.picture.RectTransform.SizeDelta = new Vector2(size);
    }

    /// <param name="x">The left edge.</param>
    /// <param name="y">The vertical middle, measured downwards.</param>
    private static void Put(RectTransform thing, float x, float y, float width, float height)
    {
        thing.Pivot = new Vector2(0, 0.5f);
        (thing.AnchoredPosition, thing.SizeDelta) = (new Vector2(x, -y), new Vector2(width, height));
    }
}
