/*
 * Make builds a hidden area in which the constructor creates the elements once, most of them
 * without a final size or place, and stores in the page those it needs later. The page also
 * receives Arrange as a delegate, which sizes and places the elements for a portrait or landscape
 * window and can run repeatedly, since it only assigns values. Creation and layout are tied by
 * order: page.badges holds three badges for each world and then the other achievements, and the
 * layout finds them by index. A change to the order of creation therefore needs the same change in
 * the Arrange methods.
 */
namespace Tessaroon;

/// <summary>
/// Builds the achievements page: a column for each world, all other achievements below them, and a box that explains the focused
/// one. Positions are measured from the upper left corner of the panel, in units of the pause menu.
/// </summary>
internal sealed class AchievementsTemplate
{
    /// <summary>Width of the canvas in portrait windows.</summary>
    public const float PortraitWidth = 364;

    /// <summary>
    /// The portrait layout splits this number into two rows of six, and the badges of the other
    /// achievements begin at index 12 * 3 = 36.
    /// </summary>
    private const int WorldCount = 12;
    private const float Padding = 16, TextSize = 7;
    /// <summary>Text colour of achievements that are still missing.</summary>
    public static readonly Color MissingColor = Color.Hex("7D83B3");
    /// <summary>
    /// The order gives the rows from top to bottom and the place of a badge among the three of its
    /// world. The words also end the achievement names and text keys, so they can't be translated
    /// here.
    /// </summary>
    private static readonly string[] goalsPerWorld = ["Complete", "Perfect", "Trial"];
    /// <summary>
    /// Eleven names, which fill the grid below the worlds row by row in this order.
    /// </summary>
    private static readonly string[] otherAchievements =
    [
        .. Enumerable.Range(1, 5).Select(static world => $"WorldT{world}Complete"),
        "BonusComplete", "ZephraneEXComplete", "LyrrixComplete", "XtraComplete", "XtraTrial", "Game100PercentComplete",
    ];
    /// <summary>
    /// Anchors within the parent. The y axis points upwards, so (0, 1) is the upper left corner and
    /// SetRect has to negate distances measured downwards.
    /// </summary>
    private static readonly Vector2 middle = new(0.5f), corner = Vector2.UnitY;

    /// <summary>
    /// Created before the elements, because AddBadge passes it to the badges and several methods
    /// store elements in it.
    /// </summary>
    private readonly AchievementsPage page = new();
    private readonly RectTransform panel;
    /// <summary>
    /// Entry i belongs to world i + 1.
    /// </summary>
    private readonly List<(Image Window, Text Number)> worlds = [];
    /// <summary>Names of the rows. The second set is for the second row of worlds in portrait windows.</summary>
    private readonly List<Text> rowNames = [];
    private readonly RectTransform title, count, progressBar, separator, descriptionBox;

    /// <summary>
    /// A square window counts as landscape.
    /// </summary>
    public static bool IsPortrait => Window.Aspect < 1;

    public static AchievementsPage Make(RectTransform root)
    {
        RectTransform area = Widgets.StretchedArea(root, "Achievements");
        area.Object.SetActive(false);
        return new AchievementsTemplate(area).page;
    }

    private AchievementsTemplate(RectTransform area)
    {
        // A click beside the panel closes the page, for players without a keyboard.
        RectTransform outsideArea = Widgets.StretchedArea(area, "Beside");
        Widgets.Plate(outsideArea, Color.Clear, 0).TakesPointer = true;
        outsideArea.Object.Add(new KorvexEventTrigger { onPointerClick = static _ => QuorBase.controller.pauseMenu!.HideAchievements() });
        panel = page.panel = Widgets.Area(area, "Panel", middle, Vector2.Zero, Vector2.Zero);
        Image plate = Widgets.Plate(panel, Palette.Panel, 10);
        (plate.BorderWidth, plate.BorderColor) = (1.2f, Palette.Line);

        title = AddText("Title", 12, Font.Bold, Color.White, QelString.Get("pauseMenu.achievements")).RectTransform;
        page.count = AddText("Count", 8, Font.Bold, Palette.Gold, "", TextAlign.Right);
        count = page.count.RectTransform;
        progressBar = AddStrip("Bar", Palette.Line);
        page.progress = Widgets.StretchedArea(progressBar, "Earned");
        Widgets.Plate(page.progress, Palette.Gold, 1).TakesPointer = false;
        separator = AddStrip("Line", Palette.Line);
        // Two sets of three: index 1 and index 4 both name the row "Perfect", once for each block
        // of worlds.
        for (int i = 0; i < 2 * goalsPerWorld.Length; i++)
        {
            string goal = goalsPerWorld[i % goalsPerWorld.Length];
            rowNames.Add(AddText(goal, TextSize, Font.SemiBold, Palette.Dim, QelString.Get("achievement.row." + goal)));
            // Some languages need two lines.
            rowNames[i].Wraps = true;
        }
        // The worlds have to come before the others, because ArrangeOthers skips the first 36
        // badges.
        for (int world = 1; world <= WorldCount; world++) AddWorld(world);
        foreach (string name in otherAchievements) AddBadge(name, hasLabel: true);
        descriptionBox = AddDescriptionBox();
        // Only a border. It must let the pointer through, or it would cover the badge that it
        // surrounds.
        page.ring = Widgets.Area(panel, "Ring", middle, Vector2.Zero, Vector2.Zero);
        Image ring = Widgets.Plate(page.ring, Color.Clear, 0);
        ring.BorderWidth = 1.2f;
        ring.BorderColor = Color.White;
        ring.TakesPointer = false;
        // Belongs to the whole area, not to the panel, and stretches over both. Pointer input has
        // to pass through it to reach the badges and the area beside the panel.
        page.planetsPicture = Widgets.StretchedArea(area, "Planets' Picture").Add<RawImage>();
        page.planetsPicture.TakesPointer = false;
        // The delegate keeps this template alive after Make returns, with the lists and fields
        // that Arrange needs.
        page.arrange = Arrange;
        area.Object.Add(page);
    }

    private void AddWorld(int world)
    {
        Image window = Widgets.Area(panel, $"World {world}", corner, Vector2.Zero, new Vector2(20)).Add<Image>();
        (window.Sprite, window.TakesPointer) = (Content.FindSprite($"portals/{world}"), false);
        bool isComplete = Persistence.IsWorldComplete(world.ToString());
        // A world is reached once the one before it is complete: completing world 3 lights up
        // world 4. World 1 has no predecessor, so it needs its own case.
        bool isReached = isComplete || world == 1 || Persistence.IsWorldComplete((world - 1).ToString());
        window.Color = Color.White.WithAlpha(isReached ? 1 : 0.35f);
        worlds.Add((window, AddText($"Number {world}", 6.4f, Font.Bold, isReached ? Color.White : Palette.Dim, $"{world}", TextAlign.Centre)));
        // In the names of achievements, worlds 1 to 6 have the numbers 0 to 5; later worlds keep their own.
        foreach (string goal in goalsPerWorld) AddBadge($"World{(world <= 6 ? world - 1 : world)}{goal}", hasLabel: false);
    }

    /// <summary>
    /// Appends to page.badges, so the order of calls decides the index. Badges of worlds have no
    /// label, because their row and column already name them.
    /// </summary>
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

    /// <summary>
    /// The box gets its width only in Arrange. Its texts are anchored to both sides and follow that
    /// width by themselves.
    /// </summary>
    private RectTransform AddDescriptionBox()
    {
        RectTransform area = Widgets.Area(panel, "Explanation", corner, Vector2.Zero, new Vector2(0, 40));
        Image plate = Widgets.Plate(area, Palette.Ink.WithAlpha(0.35f), 6);
        plate.BorderWidth = 0.8f;
        plate.BorderColor = Palette.Line;
        plate.TakesPointer = false;
        page.picture = Widgets.Area(area, "Picture", new Vector2(0, 0.5f), new Vector2(7, 0), new Vector2(30)).Add<Image>();
        page.picture.TakesPointer = false;
        // Name and state share a line. The name ends 84 before the right edge and the state is
        // right-aligned to 10 before it, which leaves 74 for the state. In a box 352 wide, the
        // name gets 352 - 44 - 84 = 224.
        const float left = 44, stateWidth = 84;
        page.achievementName = AddBoxText(area, "Name", 6.5f, 14, left, stateWidth, 10, Font.Bold, Color.White);
        page.description = AddBoxText(area, "Description", -8, 16, left, 8, TextSize, Font.SemiBold, Palette.Dim);
        page.state = AddBoxText(area, "State", 6.5f, 12, left, 10, TextSize, Font.SemiBold, Palette.Dim);
        page.state.Align = TextAlign.Right;
        return area;
    }

    /// <summary>
    /// The anchors span the box from left to right, so the width in SizeDelta is added to that of
    /// the box and has to be negative to leave margins. The y offset counts upwards from the
    /// middle. Text may shrink to 70 percent, for example from 10 to 7.
    /// </summary>
    private static Text AddBoxText(
        RectTransform descriptionBox, string name, float y, float height, float left, float right, float size, Font font, Color color)
    {
        RectTransform area = SceneObject.MakeRect(name, descriptionBox).RectTransform;
        area.AnchorMin = new Vector2(0, 0.5f);
        area.AnchorMax = new Vector2(1, 0.5f);
        area.Pivot = new Vector2(0, 0.5f);
        (area.AnchoredPosition, area.SizeDelta) = (new Vector2(left, y), new Vector2(-left - right, height));
        Text text = Widgets.Label(area, size, TextAlign.Left, font);
        (text.Color, text.MinFontSize) = (color, 0.7f * size);
        return text;
    }

    /// <summary>
    /// The text has no size or position until Arrange calls SetRect for it.
    /// </summary>
    private Text AddText(string name, float size, Font font, Color color, string content, TextAlign align = TextAlign.Left)
    {
        Text text = Widgets.Caption(panel, name, corner, Vector2.Zero, Vector2.Zero, size, align, font);
        text.Color = color;
        text.Content = content;
        text.Wraps = false;
        return text;
    }

    private RectTransform AddStrip(string name, Color color)
    {
        RectTransform strip = Widgets.Area(panel, name, corner, Vector2.Zero, Vector2.Zero);
        Widgets.Plate(strip, color, 1).TakesPointer = false;
        return strip;
    }

    /// <param name="isPortrait">Whether worlds 7 to 12 are below the others, not beside them.</param>
    private void Arrange(bool isPortrait)
    {
        float width = isPortrait ? 312 : 352;
        // In portrait windows this is 312 + 32 = 344, which leaves 10 on each side of a canvas of
        // PortraitWidth.
        panel.SizeDelta = new Vector2(width + 2 * Padding, isPortrait ? 393.5f : 272);
        SetRect(title, Padding, 16, width - 60, 18);
        SetRect(count, Padding + width - 60, 17, 60, 12);
        SetRect(progressBar, Padding, 27, width, 2);
        if (isPortrait)
        {
            // The names and six columns fill the width exactly: 84 + 6 * 38 = 312. Wider columns
            // would push the last world into the padding.
            ArrangeWorlds(0, 6, 36, rowHeight: 27, columnWidth: 38, badgeSize: 22, namesWidth: 84);
            ArrangeWorlds(6, 6, 146, rowHeight: 27, columnWidth: 38, badgeSize: 22, namesWidth: 84);
            SetRect(separator, Padding, 255, width, 0.8f);
            ArrangeOthers(262, columnCount: 3, columnWidth: 107, rowHeight: 18.5f, badgeSize: 15);
            SetRect(descriptionBox, Padding, 366, width, 40);
        }
        else
        {
            // All worlds share one block here: 58 + 12 * 24 = 346 of the 352 available.
            ArrangeWorlds(0, WorldCount, 35, rowHeight: 24, columnWidth: 24, badgeSize: 20, namesWidth: 58);
            SetRect(separator, Padding, 142, width, 0.8f);
            ArrangeOthers(149, columnCount: 4, columnWidth: 90, rowHeight: 19, badgeSize: 16);
            SetRect(descriptionBox, Padding, 238, width, 40);
        }
        // Landscape windows have no second block, so its names would stay without a proper place.
        // Setting the state in both cases brings them back when the window becomes portrait again.
        foreach (Text secondRowName in rowNames.Skip(goalsPerWorld.Length)) secondRowName.Object.SetActive(isPortrait);
    }

    /// <summary>
    /// Lays out one block with its upper edge at y: windows, numbers, then a row for each goal from
    /// y + 38. The first index must be a multiple of 6, since firstIndex / 6 selects the set of row
    /// names: 6 / 6 * 3 = 3 is the first name of the second set.
    /// </summary>
    private void ArrangeWorlds(int firstIndex, int count, float y, float rowHeight, float columnWidth, float badgeSize, float namesWidth)
    {
        for (int row = 0; row < goalsPerWorld.Length; row++)
            SetRect(rowNames[firstIndex / 6 * goalsPerWorld.Length + row].RectTransform, Padding, y + 38 + rowHeight * row, namesWidth - 4, 20);
        for (int i = 0; i < count; i++)
        {
            // The middle of the column; in landscape windows the first is at 16 + 58 + 12 = 86.
            // SetRect expects a left edge, hence x - 10 for elements 20 wide.
            float x = Padding + namesWidth + columnWidth * (i + 0.5f);
            (Image window, Text number) = worlds[firstIndex + i];
            SetRect(window.RectTransform, x - 10, y + 8, 20, 20);
            SetRect(number.RectTransform, x - 10, y + 21.5f, 20, 8);
            // World 7 has index 6, so its badges are 18, 19 and 20.
            for (int row = 0; row < goalsPerWorld.Length; row++)
                PlaceBadge(page.badges[(firstIndex + i) * goalsPerWorld.Length + row], x, y + 38 + rowHeight * row, columnWidth, rowHeight,
                    badgeSize);
        }
    }

    /// <summary>
    /// Fills the grid row by row from the upper edge y. With four columns, i = 5 lands in column 1
    /// of row 1. Half the badge size is added because PlaceBadge expects the middle of the picture.
    /// </summary>
    private void ArrangeOthers(float y, int columnCount, float columnWidth, float rowHeight, float badgeSize)
    {
        for (int i = 0; i < otherAchievements.Length; i++)
        {
            AchievementBadge badge = page.badges[WorldCount * goalsPerWorld.Length + i];
            PlaceBadge(badge, Padding + columnWidth * (i % columnCount) + badgeSize / 2, y + rowHeight * (i / columnCount) + badgeSize / 2, badgeSize,
                rowHeight, badgeSize);
            // The label starts 4 to the right of the picture and ends 4 before the next column:
            // with a column of 90 and a badge of 16, it spans 20 to 86.
            badge.label!.RectTransform.AnchoredPosition = new Vector2(badgeSize + 4, 0);
            badge.label.RectTransform.SizeDelta = new Vector2(columnWidth - badgeSize - 8, 10);
        }
    }

    /// <summary>
    /// Unlike in SetRect, x is the horizontal middle. SetRect sets the pivot to the left edge, so
    /// the pivot has to be moved to the middle after that call.
    /// </summary>
    private static void PlaceBadge(AchievementBadge badge, float x, float y, float width, float height, float badgeSize)
    {
        SetRect(badge.Object.RectTransform, x, y, width, height);
        badge.Object.RectTransform.Pivot = middle;
        badge.picture.RectTransform.SizeDelta = new Vector2(badgeSize);
    }

    /// <param name="x">The left edge.</param>
    /// <param name="y">The vertical middle, measured downwards.</param>
    private static void SetRect(RectTransform target, float x, float y, float width, float height)
    {
        // Set on each call, because PlaceBadge leaves badges with another pivot from the previous
        // layout.
        target.Pivot = new Vector2(0, 0.5f);
        (target.AnchoredPosition, target.SizeDelta) = (new Vector2(x, -y), new Vector2(width, height));
    }
}
