namespace Tessaroon;

/// <summary>Chooses the category and page that the events bar shows, and the favourites.</summary>
public sealed partial class scnEditor
{
    public LevelEventCategory currentCategory;
    public int currentPage;
    public int maxPage => Math.Max(0, eventsBar.ButtonsOf(currentCategory).Count - 1) / EventsBar.EventsInBar;
    public List<LevelEventType> favoriteEvents { get => field ??= Persistence.favoriteEditorEvents; private set; }

    /// <summary>
    /// Shows or hides the events bar. It stays hidden unless a single tile is selected, to which events can be added.
    /// </summary>
    public void ShowEventPicker(bool show)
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
    public void ShowEventsPage(int page)
    {
        currentPage = page;
        if (!eventsBar.HasUsable(currentCategory, selectedFirstFloor))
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
        int count = Enum.GetValues<LevelEventCategory>().Length, step = forward ? 1 : -1, place = (int)currentCategory;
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
            place += step;
            if (Persistence.disableEventsPageRepeat && (place < 0 || place >= count)) return;
            place = (place + count) % count;
            if (!eventsBar.HasUsable((LevelEventCategory)place, selectedFirstFloor)) continue;
            SetCategory((LevelEventCategory)place);
            return;
        }
    }

    public void AddFavoriteEvent(LevelEventType type)
    {
        if (favoriteEvents.Contains(type)) return;
        favoriteEvents.Add(type);
        ChangeFavorites();
    }

    public void RemoveFavoriteEvent(LevelEventType type)
    {
        if (favoriteEvents.Remove(type)) ChangeFavorites();
    }

    private void ChangeFavorites()
    {
        Persistence.SetFavoriteEditorEvents(favoriteEvents);
        eventsBar.FillFavorites(favoriteEvents);
        SetCategory(currentCategory, changedFavorites: true);
    }
}
