namespace Tessaroon;

/// <summary>Who made a world's level or song, as its portal shows it. Names and links are localization keys.</summary>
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

    public PortalCreditData(IReadOnlyDictionary<string, object?> dictionary) { } // declared only

    public void Localize() { } // declared only
}
