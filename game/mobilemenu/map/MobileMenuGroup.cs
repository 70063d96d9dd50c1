using System.Collections;

namespace Tessaroon;

/// <summary>A row of screens in the phone menu, and its links to other rows.</summary>
public sealed class MobileMenuGroup : IEnumerable<MobileMenuScreen>
{
    private const float DefaultZoom = 4;
    /// <summary>
    /// Distance between rows, in units of half the view's height, so slightly more than the height of the view.
    /// </summary>
    private const float RowSpacingPerZoom = 2.5f;

    public string id = "";
    public readonly List<MobileMenuScreen> screens = [];
    /// <summary>In the order of the file. Set when the map is laid out.</summary>
    public List<MobileMenuScreen> visibleScreens = [];
    /// <summary>Key of the name on the arrows that lead here.</summary>
    public string? captionKey;
    /// <summary>Gap before the first screen, in widths of the view.</summary>
    public float horizontalGap;
    public float height = 1;
    /// <summary>Half the height of the camera's view in this row.</summary>
    public float zoom = DefaultZoom;
    /// <summary>Whether the player can't move to this row at the moment.</summary>
    public bool inaccessible;
    /// <summary>The neighbouring rows. Each link exists in both directions; set when the map is laid out.</summary>
    public Dictionary<MoveDirection, MobileMenuGroup> linkedGroup = [];
    public readonly Dictionary<MoveDirection, string> groupToSpawn = [];
    public BackgroundTheme theme, speedTheme;

    /// <summary>
    /// Zoom of the map's first row, used for the heights of all rows, so that camera movements don't change them.
    /// </summary>
    internal float mapZoom = DefaultZoom;

    public MobileMenuScreen this[int index] => visibleScreens[index];

    public float GetHeight() => height * RowSpacingPerZoom * mapZoom;

    public void Decode(Dictionary<string, object?> entry)
    {
        id = entry.GetRequired<string>("name");
        foreach (MoveDirection direction in Enum.GetValues<MoveDirection>())
            if (entry.GetOptional<string?>(direction.ToString().ToLowerInvariant() + "Group", null) is { } name)
                groupToSpawn[direction] = name;
        horizontalGap = entry.GetOptional("horizontalGap", 0f);
        captionKey = entry.GetOptional<string?>("caption", null);
        zoom = entry.GetOptional("zoom", DefaultZoom);
        theme = BackgroundTheme.Decode(entry.GetOptional<Dictionary<string, object?>>("theme", []));
        speedTheme = BackgroundTheme.Decode(entry.GetOptional<Dictionary<string, object?>>("speedTheme", []));
        foreach (Dictionary<string, object?> screenEntry in entry.GetEntries("screens"))
        {
            if (MobileMenuScreen.New(screenEntry.GetRequired<string>("type")) is not { } screen) continue;
            screen.Decode(screenEntry);
            screens.Add(screen);
        }
    }

    public IEnumerator<MobileMenuScreen> GetEnumerator() => visibleScreens.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The colours behind a row. Missing ones are taken from the map's first row.</summary>
    public struct BackgroundTheme
    {
        public Color? backgroundColor, gradientColor, cloudColor;
        /// <summary>Index of the skyline in front of the sky, if there is one.</summary>
        public int? backgroundId;

        public BackgroundTheme WithDefaults(BackgroundTheme defaultTheme)
        {
            backgroundColor ??= defaultTheme.backgroundColor;
            gradientColor ??= defaultTheme.gradientColor;
            cloudColor ??= defaultTheme.cloudColor;
            backgroundId ??= defaultTheme.backgroundId;
            return this;
        }

        internal static BackgroundTheme Decode(Dictionary<string, object?> entry)
        {
            Color? ReadColor(string name) =>
                entry.GetOptional<string?>(name, null) is { } text ? QelUtils.HexToColor(text) : null;
            return new BackgroundTheme
            {
                backgroundColor = ReadColor("backgroundColor"),
                gradientColor = ReadColor("gradientColor"),
                cloudColor = ReadColor("cloudColor"),
                backgroundId = entry.GetOptional<int?>("backgroundID", null),
            };
        }
    }
}
