/*
 * Orders the level keys and shows the chosen order on its button. Choosing another order arrives
 * in Sort, and choosing the current one again through Option.Activate arrives in ReverseOrder.
 * Both change the shared state, sortingMethod or the saved direction, and then call UpdateSorting,
 * which rebuilds the key list, repeats the search on it and saves the order.
 */
namespace Tessaroon;

/// <summary>Sorts the list. The orders by song, artist and author ignore tags in these texts.</summary>
public sealed partial class OptionsPanelsCLS
{
    /// <summary>
    /// Also the cycle of SelectNextOrder, and the test for which options reverse when activated
    /// again.
    /// </summary>
    private static readonly OptionName[] sortings =
        [OptionName.Difficulty, OptionName.LastPlayed, OptionName.Song, OptionName.Artist, OptionName.Author];

    public OptionName sortingMethod = OptionName.Difficulty;

    private void UpdateSorting()
    {
        cls.sortedLevelKeys = SortedLevelKeys();
        cls.SearchLevels(cls.searchParameter, alsoSelect: true);
        UpdateOrderText();
        // Saved as the enum's number, such as 3 for Song. RestoreStates casts it back, so
        // renumbering OptionName would change players' saved orders.
        Persistence.clsSortingParameter = (int)sortingMethod;
    }

    /// <summary>
    /// Builds a new list from the loaded levels and leaves the current one alone. The search text
    /// plays no part here.
    /// </summary>
    public List<string> SortedLevelKeys()
    {
        HashSet<string> added = [.. cls.newlyInstalledLevelKeys];
        bool newFirst = scnCLS.featuredLevelsMode;
        IEnumerable<Entry> entries = cls.loadedLevels.Select(pair => new Entry(pair.Key, pair.Value, added.Contains(pair.Key)));
        // False sorts before true, so LastPlayed puts new levels last, while the default order
        // puts them first, but only in featured mode. Later keys only break ties.
        IEnumerable<Entry> sorted = sortingMethod switch
        {
            OptionName.LastPlayed => entries.OrderBy(static entry => entry.IsNew)
                .ThenByDescending(static entry => Persistence.GetCustomWorldPlayIndex(entry.Data.Hash))
                .ThenBy(static entry => entry.Data.artist).ThenBy(static entry => entry.Title),
            OptionName.Song => entries.OrderBy(static entry => entry.Title).ThenBy(static entry => entry.Artist)
                .ThenByDescending(static entry => entry.Data.difficulty),
            OptionName.Artist => entries.OrderBy(static entry => entry.Artist).ThenBy(static entry => entry.Title)
                .ThenByDescending(static entry => entry.Data.difficulty),
            OptionName.Author => entries.OrderBy(static entry => entry.Data.author.RemoveRichTags())
                .ThenBy(static entry => entry.Title).ThenBy(static entry => entry.Artist),
            _ => entries.OrderByDescending(entry => newFirst && entry.IsNew)
                .ThenByDescending(static entry => entry.Data.difficulty)
                .ThenBy(static entry => entry.Artist).ThenBy(static entry => entry.Title),
        };
        IEnumerable<string> keys = sorted.Select(static entry => entry.Key);
        // Reversing turns the whole result around, ties and the group of new levels included:
        // under LastPlayed, new levels then come first.
        return [.. Persistence.clsSortingReversed ? keys.Reverse() : keys];
    }

    /// <summary>
    /// Wraps around: from Author, (4 + 1) % 5 = 0 leads back to Difficulty.
    /// </summary>
    public void SelectNextOrder() =>
        SelectOption(sortings[(Array.IndexOf(sortings, sortingMethod) + 1) % sortings.Length], leftOptions: true);

    public void UpdateOrderText()
    {
        Option chosen = Find(sortingMethod, leftOptions: true);
        orderIcon.Sprite = chosen.icon.Sprite;
        chosen.mark.Sprite = Icons.Load(Persistence.clsSortingReversed ? "chevron-up" : "chevron-down");
        string order = QelString.Get($"cls.orderBy.{sortingMethod}");
        currentOrderText.Content = $"{scnCLS.LabelWithKey("cls.shortcut.order", KeyCode.O)} <color=lightblue><i>[{order}]</i></color>";
        QelString.SetLocalizedFont(currentOrderText);
    }

    private void Sort(Option chosen)
    {
        // Sort orders exclude each other, but Find is in the same panel and must keep its state.
        foreach (Option other in leftPanelOptions)
            if (other != chosen && other.selected && sortings.Contains(other.name)) other.SetState(false, false);
        sortingMethod = chosen.name;
        // A newly chosen order starts in its normal direction.
        Persistence.clsSortingReversed = false;
        UpdateSorting();
    }

    /// <summary>Reverses the order. Called when the current order is chosen again.</summary>
    private void ReverseOrder()
    {
        Persistence.clsSortingReversed = !Persistence.clsSortingReversed;
        UpdateSorting();
    }

    /// <summary>
    /// Holds the sort keys of one level, so that title and artist are worked out once per entry and
    /// not in each comparison.
    /// </summary>
    private sealed class Entry(string key, GenericDataCLS data, bool isNew)
    {
        public string Key => key;
        public GenericDataCLS Data => data;
        public bool IsNew => isNew;
        public string Title { get; } = scnCLS.TitleOf(key, data);
        public string Artist { get; } = data.artist.RemoveRichTags();
    }
}
