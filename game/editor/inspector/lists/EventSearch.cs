using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The words that both lists understand: "floor:", "tag:" and "type:" with what must hold exactly, and anything else as a part of
/// a name or tag.
/// </summary>
internal static class EventSearch
{
    private static readonly string[] filterKeys = ["floor:", "tag:", "type:"];

    /// <param name="isOfType">Whether an event is of the kind that a word names.</param>
    /// <param name="isFound">Whether a name or tag holds the text.</param>
    public static IEnumerable<LevelEvent> Find(IReadOnlyList<LevelEvent> all, string search,
        Func<LevelEvent, string, bool> isOfType, Func<LevelEvent, string, bool> isFound)
    {
        string text = search.ToLowerInvariant();
        if (text.Length == 0) return all;
        if (!Array.Exists(filterKeys, text.Contains)) return all.Where(each => isFound(each, text));
        return filterKeys.Where(text.Contains).SelectMany(key =>
        {
            string wanted = text[Math.Min(key.Length, text.Length)..];
            return all.Where(each => key switch
            {
                "floor:" => int.TryParse(wanted, CultureInfo.InvariantCulture, out int floor) && each.floor == floor,
                "tag:" => TagOf(each).ToLowerInvariant() == wanted,
                _ => isOfType(each, wanted),
            });
        });
    }

    public static string TagOf(LevelEvent each) => each.data.GetValueOrDefault("tag") as string ?? "";

    /// <summary>What stands for a missing text, such as a tag.</summary>
    public static string NameOfNothing(string key) => QelString.NameOfNothing(key);
}
