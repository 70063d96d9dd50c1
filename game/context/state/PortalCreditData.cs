/*
 * Holds localization keys first and texts later: the constructor reads the keys from one credit
 * entry of the world table, and Localize looks them up through QelString.Get. Until Localize has
 * run, the three texts are empty, and after a change of language it has to run again.
 */
namespace Tessaroon;

/// <summary>Credits for a world's level or song, as shown at its portal. Names and links are localization keys.</summary>
public sealed class PortalCreditData
{
    public enum LinkType
    {
        None = 0,
        Soundcloud = 1,
        Youtube = 2,
        Twitter = 3,
    }

    public string creditKey = "";
    public List<string> peopleKeys = [];
    public string? linkKey;
    public LinkType linkType;
    public string credit = "";
    public string people = "";
    public string link = "";

    public PortalCreditData(IReadOnlyDictionary<string, object?> members)
    {
        creditKey = members["credit"] as string ?? throw new FormatException("A credit of the world table has no \"credit\"");
        // Entries that aren't strings are dropped; the others keep their order, which becomes the
        // order of the lines in people.
        peopleKeys = ((List<object?>)members["people"]!).OfType<string>().ToList();
        foreach (LinkType type in new[] { LinkType.Soundcloud, LinkType.Youtube, LinkType.Twitter })
        {
            // The first match in the array's order wins: with both "youtube" and "twitter"
            // present, only the YouTube key is kept. With none, linkKey stays null and linkType
            // None.
            if (!members.TryGetValue(type.ToString().ToLowerInvariant(), out object? key) || key is not string text) continue;
            (linkKey, linkType) = (text, type);
            break;
        }
    }

    /// <summary>Fills in the texts of the current language.</summary>
    public void Localize()
    {
        credit = QelString.Get("levelSelect." + creditKey);
        people = string.Join('\n', peopleKeys.Select(static key => QelString.Get("levelSelect." + key)));
        if (linkKey != null) link = QelString.Get("levelSelect." + linkKey);
    }
}
