using System.Text;

namespace Tessaroon;

/// <summary>What the browser of custom levels lists: a level or a folder of levels.</summary>
public abstract class GenericDataCLS
{
    /// <summary>Key of the folder in which the entry is listed; null if it is listed by itself.</summary>
    public string? parentFolderName;
    /// <summary>Whether another entry has the same title and artist. Their folders' names are then shown too.</summary>
    public bool hasNamesake;
    /// <summary>Path of the level file; null for folders, and for featured levels, which are part of the game.</summary>
    public string? levelPath { get; init; }

    private string _hash = "";

    public abstract string title { get; }
    public abstract string artist { get; }
    public abstract string author { get; }
    public abstract string description { get; }
    public abstract int difficulty { get; }
    /// <summary>File name of the portal's picture, relative to the level's folder.</summary>
    public abstract string previewImage { get; }
    public abstract string? previewIcon { get; }
    public abstract Color previewIconColor { get; }
    public abstract string[] tags { get; }

    /// <summary>Key of the saved results. It is cached, so it stays the same if the texts change later.</summary>
    public string Hash
    {
        get
        {
            if (_hash.Length == 0)
                _hash = LevelFiles.ResultsKey(Md5.Hex(Encoding.UTF8.GetBytes(author + artist + title)), levelPath);
            return _hash;
        }
    }

    /// <summary>Splits tags at commas, with or without a space after them.</summary>
    protected static string[] SplitTags(string? tags) => (tags ?? "").Replace(", ", ",").Split(',');
}
