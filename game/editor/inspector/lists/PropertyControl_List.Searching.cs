using System.Globalization;

namespace Tessaroon;

/// <summary>
/// What a search finds: "floor:", "tag:" and "type:" with what must hold exactly, and anything else as a part of a name or tag.
/// </summary>
public abstract partial class PropertyControl_List
{
    private static readonly string[] filterKeys = ["floor:", "tag:", "type:"];

    /// <summary>All that can be listed, in the order of the level.</summary>
    protected abstract IReadOnlyList<LevelEvent> Source { get; }
    /// <param name="word">What stands behind "type:", in small letters.</param>
    protected abstract bool IsOfType(LevelEvent source, string word);
    protected abstract bool IsFound(LevelEvent source, string text);

    public virtual void FilterSearchResults(string search, bool adjustRect)
    {
        filteredEvents.Clear();
        filteredEvents.AddRange(Find(search.ToLowerInvariant()));
        RefreshItemsList(forceRefreshAll: true);
        if (adjustRect && filteredEvents.Count > 0) RefreshScrollRectPosition(filteredEvents[0]);
    }

    protected static string TagOf(LevelEvent source) => (source.data.GetValueOrDefault("tag") as string ?? "").ToLowerInvariant();

    private IEnumerable<LevelEvent> Find(string text)
    {
        if (text.Length == 0) return Source;
        if (!Array.Exists(filterKeys, text.Contains)) return Source.Where(each => IsFound(each, text));
        return filterKeys.Where(text.Contains).SelectMany(key =>
        {
            string wanted = text[Math.Min(key.Length, text.Length)..];
            return Source.Where(each => key switch
            {
                "floor:" => int.TryParse(wanted, CultureInfo.InvariantCulture, out int floor) && each.floor == floor,
                "tag:" => TagOf(each) == wanted,
                _ => IsOfType(each, wanted),
            });
        });
    }
}
