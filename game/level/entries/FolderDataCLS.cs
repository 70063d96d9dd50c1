/*
 * Holds a folder's texts in fields that can change and serves them through the properties it
 * shares with levels, so a list can treat both alike. Each read goes to the field, so a rename
 * shows at once, except in a Hash that was already cached.
 */
namespace Tessaroon;

/// <summary>A group of levels that the browser shows as one entry.</summary>
public sealed class FolderDataCLS(string title, int difficulty, string artist, string author, string description,
    string previewImage, string previewIcon, Color previewIconColor, string tags) : GenericDataCLS
{
    /// <summary>The folder's levels by their keys in the list.</summary>
    public Dictionary<string, GenericDataCLS> containingLevels = [];
    public string _title = title;
    public string _artist = artist;
    public string _author = author;
    public string _description = description;
    public int _difficulty = difficulty;
    public string _previewImage = previewImage;
    public string _previewIcon = previewIcon;
    public Color _previewIconColor = previewIconColor;
    public string _tags = tags;

    public override string title => _title;
    public override string artist => _artist;
    public override string author => _author;
    public override string description => _description;
    public override int difficulty => _difficulty;
    public override string previewImage => _previewImage;
    public override string previewIcon => _previewIcon;
    public override Color previewIconColor => _previewIconColor;
    /// <summary>
    /// Split again on each read: "a, b,c" gives a, b and c.
    /// </summary>
    public override string[] tags => SplitTags(_tags);

    /// <summary>
    /// Reading an unknown key throws, while assigning adds or replaces an entry without touching
    /// its parentFolderName.
    /// </summary>
    public GenericDataCLS this[string key] { get => containingLevels[key]; set => containingLevels[key] = value; }

    /// <summary>False if the folder already has this title.</summary>
    public bool Rename(string newTitle)
    {
        // The comparison is exact, so a change of case alone counts as a new title.
        if (newTitle == _title) return false;
        _title = newTitle;
        return true;
    }
}
