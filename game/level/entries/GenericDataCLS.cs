using System.Text;

namespace Tessaroon;

/// <summary>What the browser of custom levels lists: a level or a folder of levels.</summary>
public abstract class GenericDataCLS
{
    /// <summary>The list key of the folder it lies in; null at the top of the list.</summary>
    public string? parentFolderName;
    /// <summary>Another entry of the list has the same title and artist: the names of their folders tell them apart.</summary>
    public bool hasTwin;
    /// <summary>The level's file; null for a folder, and for levels that come with the browser.</summary>
    public string? levelPath { get; init; }

    private string _hash = "";

    public abstract string title { get; }
    public abstract string artist { get; }
    public abstract string author { get; }
    public abstract string description { get; }
    public abstract int difficulty { get; }
    /// <summary>The picture of its portal, a file name relative to the level's folder.</summary>
    public abstract string previewImage { get; }
    public abstract string? previewIcon { get; }
    public abstract Color previewIconColor { get; }
    public abstract string[] tags { get; }

    /// <summary>The key of its saved results; stays the same when its texts change later.</summary>
    public string Hash
    {
        get
        {
            if (_hash.Length == 0)
                _hash = LevelFiles.ResultsKey(Md5.Hex(Encoding.UTF8.GetBytes(author + artist + title)), levelPath);
            return _hash;
        }
    }

    /// <summary>A blank after a comma makes no difference.</summary>
    protected static string[] SplitTags(string? tags) => (tags ?? "").Replace(", ", ",").Split(',');
}
