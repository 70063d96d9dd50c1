namespace Tessaroon;

/// <summary>Chooses the category and page that the events bar shows, and the favourites.</summary>
public sealed partial class scnEditor
{
    public LevelEventCategory currentCategory;
    public int currentPage;
    private int maxPage => Math.Max(0, eventsBar.ButtonsOf(currentCategory).Count - 1) / EventsBar.EventsInBar;
    public List<LevelEventType> favoriteEvents { get => field ??= Persistence.favoriteEditorEvents; private set; }

    /// <summary>
    /// Shows or hides the events bar. It stays hidden unless a single tile is selected, to which events can be added.
    /// </summary>
    private void ShowEventPicker(bool show)
    {
        show &= SelectionIsSingle();
        eventsBar.Show(show);
        if (show) ShowEventsPage(currentPage);
    }

    /// <param name="changedFavorites">
    /// Whether the favourites have changed. Then the current page stays open, or the last one if there are fewer now.
    /// </param>
    public void SetCategory(LevelEventCategory category, bool changedFavorites = false)
    {
        currentCategory = category;
        currentPage = changedFavorites ? Math.Min(currentPage, maxPage) : 0;
        ShowEventPicker(true);
    }

    /// <summary>Shows a page, or the favourites if the selected tile can't have any event of the current category.</summary>
    private void ShowEventsPage(int page)
    {
        currentPage = page;
        if (!eventsBar.IsTabVisible(currentCategory, selectedFirstFloor))
        {
            SetCategory(LevelEventCategory.Favorites);
            return;
        }
        eventsBar.ShowPage(currentCategory, page, selectedFirstFloor);
    }

    public void ShowNextPage(bool moveToLast = false) => CycleEventsPage(forward: true, moveToLast);
    public void ShowPrevPage(bool moveToFirst = false) => CycleEventsPage(forward: false, moveToFirst);

    /// <summary>
    /// Moves through the pages of a category, then to the next category with an event that can be added, or to the favourites.
    /// </summary>
    public void CycleEventsPage(bool forward, bool moveAllTheWay = false)
    {
        int count = Enum.GetValues<LevelEventCategory>().Length, step = forward ? 1 : -1, categoryIndex = (int)currentCategory;
        if (moveAllTheWay)
        {
            SetCategory((LevelEventCategory)(forward ? count - 1 : 0));
            return;
        }
        if (currentPage + step >= 0 && currentPage + step <= maxPage)
        {
            ShowEventsPage(currentPage + step);
            return;
        }
        for (int tries = 0; tries < count; tries++)
        {
            categoryIndex += step;
            if (Persistence.disableEventsPageRepeat && (categoryIndex < 0 || categoryIndex >= count)) return;
            categoryIndex = (categoryIndex + count) % count;
            if (!eventsBar.IsTabVisible((LevelEventCategory)categoryIndex, selectedFirstFloor)) continue;
            SetCategory((LevelEventCategory)categoryIndex);
            return;
        }
    }

    public void AddFavoriteEvent(LevelEventType type)
    {
        if (favoriteEvents.Contains(type)) return;
        favoriteEvents.Add(type);
        OnFavoritesChanged();
    }

    public void RemoveFavoriteEvent(LevelEventType type)
    {
        if (favoriteEvents.Remove(type)) OnFavoritesChanged();
    }

    private void OnFavoritesChanged()
    {
        Persistence.SetFavoriteEditorEvents(favoriteEvents);
        eventsBar.FillFavorites(favoriteEvents);
        SetCategory(currentCategory, changedFavorites: true);
    }
}
