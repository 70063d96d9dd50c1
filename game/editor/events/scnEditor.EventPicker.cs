namespace Tessaroon;

/// <summary>Categories, pages and favourites of the events that can be added.</summary>
public sealed partial class scnEditor
{
    public LevelEventCategory currentCategory;
    public int currentPage;
    public int maxPage => Math.Max(0, eventsBar.ButtonsOf(currentCategory).Count - 1) / EventsBar.EventsInBar;
    public List<LevelEventType> favoriteEvents { get => field ??= Persistence.favoriteEditorEvents; private set; }

    /// <summary>With several tiles selected, or none, there is nowhere to add an event.</summary>
    public void ShowEventPicker(bool show)
    {
        show &= SelectionIsSingle();
        eventsBar.Show(show);
        if (show) ShowEventsPage(currentPage);
    }

    /// <param name="changedFavorites">The page stays where it was, as far as there still is one.</param>
    public void SetCategory(LevelEventCategory category, bool changedFavorites = false)
    {
        currentCategory = category;
        currentPage = changedFavorites ? Math.Min(currentPage, maxPage) : 0;
        ShowEventPicker(true);
    }

    /// <summary>The start tile takes few events: a category without any of them gives way to the favourites.</summary>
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

    /// <summary>First through the pages of a category, then on to the next one that has something to add.</summary>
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
