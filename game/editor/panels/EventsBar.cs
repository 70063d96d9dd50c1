/*
 * Fills a bar with event buttons, sorted by category and split into pages, and slides it in and
 * out. OnCreate builds the empty bar; Init must follow once GCS.levelEventsInfo is loaded, and
 * creates the buttons and tabs. After that ShowPage decides which buttons and tabs are visible and
 * usable, while the current category and page themselves are kept by the editor. The selection by
 * number relies on the same rules of usability, so hidden tabs and disabled buttons can't be
 * reached that way.
 */
namespace Tessaroon;

/// <summary>
/// The bar below the level, with a button for each event that can be added to a tile, in categories and pages of eleven.
/// </summary>
public sealed class EventsBar : QuorBase
{
    public const int EventsInBar = 11;
    private const float Height = 68, ButtonSize = 64, TabHeight = 52, TabWidth = 56, SlideSeconds = 0.25f, HiddenGap = 5;
    private const float NameWidth = 264, NameInset = 15;
    private const float PageButtonWidth = 40;

    /// <summary>
    /// Init skips these. None is among them because TypeOf returns it for a definition whose name
    /// is not a known type.
    /// </summary>
    private static readonly LevelEventType[] typesWithoutButton =
    [
        LevelEventType.None, LevelEventType.ChangeTrack, LevelEventType.AddDecoration, LevelEventType.AddText,
        LevelEventType.AddObject, LevelEventType.AddParticle,
    ];

    /// <summary>
    /// In the order of creation; the count also gives the position of the next tab.
    /// </summary>
    private readonly List<CategoryTab> tabs = [];
    /// <summary>
    /// An event in several categories has a separate button in each, so a change to an event's look
    /// must go through all the lists.
    /// </summary>
    private readonly Dictionary<LevelEventCategory, List<LevelEventButton>> buttons = [];
    private RectTransform bar = null!, row = null!;
    private Text nameText = null!, emptyText = null!;

    /// <summary>
    /// Needs Init to have run, since the lists are created there.
    /// </summary>
    public IReadOnlyList<LevelEventButton> ButtonsOf(LevelEventCategory category) => buttons[category];

    public override void OnCreate()
    {
        // Eleven buttons of 64 and a page button of 40 at each end make 784.
        float width = EventsInBar * ButtonSize + 2 * PageButtonWidth;
        bar = Widgets.Area(Transform, "Bar", new Vector2(0.5f, 0), Vector2.Zero, new Vector2(width, Height + TabHeight));
        RectTransform plate = Widgets.Area(bar, "Plate", Vector2.Zero, Vector2.Zero, new Vector2(width, Height));
        KitStyle.PanelBackground(plate);
        // Starts after the left page button; AddButton counts its positions from this row's left
        // edge.
        row = Widgets.Area(plate, "Buttons", new Vector2(0, 0.5f), new Vector2(PageButtonWidth, 0),
            new Vector2(EventsInBar * ButtonSize, ButtonSize));
        emptyText = Widgets.Caption(row, "Empty", new Vector2(0.5f), Vector2.Zero, row.SizeDelta, KitStyle.TextSize, font: Font.Regular);
        (emptyText.Content, emptyText.Color) = (QelString.Get("editor.Favorites.empty"), Palette.Dim);
        AddPageButton(plate, "chevron-left", 0, () => editor.CycleEventsPage(forward: false));
        AddPageButton(plate, "chevron-right", 1, () => editor.CycleEventsPage(forward: true));
        RectTransform name = Widgets.Area(bar, "Name", Vector2.One, new Vector2(-NameInset, 0), new Vector2(NameWidth, TabHeight));
        nameText = Widgets.Label(name, KitStyle.TextSize, TextAlign.Right, Font.SemiBold);
        (nameText.Wraps, nameText.MinFontSize) = (false, KitStyle.MinTextSize);
        // The name is drawn on the level, so it needs an outline to be readable on any background.
        (nameText.OutlineWidth, nameText.OutlineColor) = (2, Palette.Ink);
    }

    /// <summary>
    /// Creates a button for each event that can be added, in each of its categories, once the events' definitions are loaded.
    /// </summary>
    public void Init()
    {
        // Each category gets a list, even if it stays empty, so that later lookups by category
        // find one.
        foreach (LevelEventCategory category in Enum.GetValues<LevelEventCategory>()) buttons[category] = [];
        foreach (LevelEventInfo info in GCS.levelEventsInfo.Values)
            if (TypeOf(info) is var type && !typesWithoutButton.Contains(type) && info.isActive)
                foreach (LevelEventCategory category in info.categories)
                    if (type != LevelEventType.FreeRoamWarning) AddButton(category, type);
        // The favourites get a tab even without buttons, because the player may add some later.
        // Another category without buttons gets none.
        foreach (LevelEventCategory category in buttons.Keys)
            if (category == LevelEventCategory.Favorites || buttons[category].Count > 0) AddTab(category);
        // Comes after the loops because it empties the list of favourites before filling it.
        FillFavorites(editor.favoriteEvents);
    }

    /// <summary>Creates the buttons of the favourites, in the order of the definitions.</summary>
    public void FillFavorites(IReadOnlyCollection<LevelEventType> favorites)
    {
        // The objects are destroyed before the list is cleared, as the list is what leads to them.
        // The new buttons get their visibility from the next ShowPage.
        foreach (LevelEventButton button in buttons[LevelEventCategory.Favorites]) button.Object.Destroy();
        buttons[LevelEventCategory.Favorites].Clear();
        // Goes through the definitions and not the favourites, so a favourite without an active
        // definition gets no button. Decorations are left out too.
        foreach (LevelEventInfo info in GCS.levelEventsInfo.Values)
            if (TypeOf(info) is var type && type != LevelEventType.ChangeTrack && info.isActive && !info.isDecoration
                && favorites.Contains(type)) AddButton(LevelEventCategory.Favorites, type);
    }

    public void Show(bool show)
    {
        // Stops a slide that is still running, so two tweens don't move the bar at once. The new
        // one starts from where the bar is now.
        Tweens.Kill(this);
        // Hidden means 125 below the edge: 68 for the plate, 52 for the tabs and 5 to spare.
        var position = new Vector2(0, show ? 0 : -(Height + TabHeight + HiddenGap));
        Tweens.To(() => bar.AnchoredPosition, value => bar.AnchoredPosition = value, position, SlideSeconds)
            .WithEase(Ease.OutCubic).WithTarget(this).OnRealTime();
        // While the bar is hidden no tab is selected; showing it again selects the editor's
        // current category.
        foreach (CategoryTab tab in tabs) tab.SetSelected(show && tab.levelEventCategory == editor.currentCategory);
        ShowCategoryName(editor.currentCategory);
    }

    /// <summary>
    /// Goes through all categories, because the buttons of the one shown before must be hidden as
    /// well.
    /// </summary>
    public void ShowPage(LevelEventCategory category, int page, bool isFirstTile)
    {
        foreach ((LevelEventCategory buttonCategory, List<LevelEventButton> categoryButtons) in buttons)
            foreach (LevelEventButton button in categoryButtons)
            {
                button.Object.SetActive(buttonCategory == category && button.page == page);
                // Updated only for the shown category. The others keep an old value until they are
                // shown, so don't read enableButton for them.
                if (buttonCategory == category) button.enableButton = IsUsable(button, isFirstTile);
            }
        emptyText.Object.SetActive(buttons[category].Count == 0);
        foreach (CategoryTab tab in tabs) tab.Object.SetActive(IsTabVisible(tab.levelEventCategory, isFirstTile));
    }

    /// <summary>
    /// On any tile but the first, one button is enough to make the tab visible. On the first tile,
    /// at least one event must be allowed there.
    /// </summary>
    public bool IsTabVisible(LevelEventCategory category, bool isFirstTile) =>
        category == LevelEventCategory.Favorites || buttons[category].Exists(button => IsUsable(button, isFirstTile));

    /// <summary>Highlights the type to which the events on the tiles are filtered.</summary>
    public void ShowFilter(LevelEventType type)
    {
        foreach (List<LevelEventButton> categoryButtons in buttons.Values)
            foreach (LevelEventButton button in categoryButtons) button.ShowAsFiltered(button.type == type);
    }

    /// <summary>Adds the event whose button has this number on the current page.</summary>
    public void AddEventByNumber(int number)
    {
        // Loops over a copy, so the list may change while an event is being added. The page must
        // match too, because the numbers start again on each page.
        foreach (LevelEventButton button in buttons[editor.currentCategory].ToArray())
            if (button.keyCode == number && button.page == editor.currentPage && button.enableButton) editor.AddEventAtSelected(
                button.type);
    }

    /// <summary>Shows the category of a tab, counted from 1. Hidden tabs, without a usable event, don't count.</summary>
    public void SelectCategoryByNumber(int number)
    {
        // If the second category is hidden, number 2 selects the third. A number past the last
        // visible tab is ignored; the number must be at least 1.
        LevelEventCategory[] usable = [.. buttons.Keys.Where(category => IsTabVisible(category, editor.selectedFirstFloor))];
        if (number <= usable.Length) editor.SetCategory(usable[number - 1], false);
    }

    /// <summary>Shows the name of the event under the pointer, in place of the category's.</summary>
    public void ShowName(LevelEventType type) => ShowName("editor." + type, Color.White);
    public void ShowCategoryName(LevelEventCategory category) => ShowName("editor." + category, Palette.Dim);

    private void ShowName(string key, Color color) => (nameText.Content, nameText.Color) = (QelString.Get(key), color);

    /// <summary>
    /// A name that doesn't parse gives None instead of an exception, so an unknown definition is
    /// skipped by Init.
    /// </summary>
    private static LevelEventType TypeOf(LevelEventInfo info) =>
        Enum.TryParse(info.name, out LevelEventType type) ? type : LevelEventType.None;

    /// <summary>
    /// Only the first tile has restrictions, and the event's definition decides about them.
    /// </summary>
    private static bool IsUsable(LevelEventButton button, bool isFirstTile) => !isFirstTile || button.info.allowFirstFloorCheck;

    private void AddButton(LevelEventCategory category, LevelEventType type)
    {
        // The position follows from how many buttons the category has already. The 13th has index
        // 12, so it goes to page 1, counted from 0, in slot 1 at X 66, with number 2.
        int index = buttons[category].Count;
        RectTransform area = Widgets.Area(
            row, type.ToString(), new Vector2(0, 0.5f), new Vector2(index % EventsInBar * ButtonSize + 2, 0),
                new Vector2(ButtonSize - 4));
        buttons[category].Add(LevelEventButton.Make(area, type, index / EventsInBar, index % EventsInBar + 1));
    }

    private void AddTab(LevelEventCategory category)
    {
        // Must run before the tab is added to the list, as the count is its index: the third tab
        // lies at 40 + 2 * 56 = 152.
        RectTransform area = Widgets.Area(
            bar, category.ToString(), Vector2.UnitY, new Vector2(PageButtonWidth + tabs.Count * TabWidth, 0),
                new Vector2(TabWidth, TabHeight + 8));
        tabs.Add(CategoryTab.Make(area, category));
    }

    /// <summary>
    /// The side is the horizontal anchor: 0 for the left end of the plate and 1 for the right.
    /// </summary>
    private static void AddPageButton(RectTransform plate, string icon, float side, Action action)
    {
        RectTransform area =
            Widgets.Area(plate, icon, new Vector2(side, 0.5f), Vector2.Zero, new Vector2(PageButtonWidth - 4, ButtonSize));
        Button button = Widgets.IconButton(area, icon, inset: 10);
        (button.Colors, button.TakesFocus) = (KitStyle.FlatButtonColors, false);
        button.Clicked += action;
    }
}
