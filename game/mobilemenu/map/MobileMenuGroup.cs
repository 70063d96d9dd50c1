using System.Collections;

namespace Tessaroon;

/// <summary>A row of screens of the phone's menu, and the rows that hang on it.</summary>
public sealed class MobileMenuGroup : IEnumerable<MobileMenuScreen>
{
    private const float UsualZoom = 4;
    /// <summary>From row to row, in halves of what the camera sees: a little more than the view.</summary>
    private const float Distance = 2.5f;

    public string id = "";
    public readonly List<MobileMenuScreen> screens = [];
    /// <summary>In the order of the file; written by the layout of the map.</summary>
    public List<MobileMenuScreen> visibleScreens = [];
    /// <summary>Shown on the arrows that lead here.</summary>
    public string? captionKey;
    /// <summary>Before the first screen, in widths of a screen.</summary>
    public float horizontalGap;
    public float height = 1;
    /// <summary>Half the height of what the camera sees here.</summary>
    public float zoom = UsualZoom;
    /// <summary>Nobody can move here now.</summary>
    public bool inaccessible;
    /// <summary>Neighbours, in both directions; written by the layout.</summary>
    public Dictionary<MoveDirection, MobileMenuGroup> linkedGroup = [];
    public readonly Dictionary<MoveDirection, string> groupToSpawn = [];
    public BackgroundTheme theme, speedTheme;

    /// <summary>The zoom of the map's first row, so that no camera move changes the heights.</summary>
    internal float mapZoom = UsualZoom;

    public MobileMenuScreen this[int index] => visibleScreens[index];

    public float GetHeight() => height * Distance * mapZoom;

    public void Decode(Dictionary<string, object?> entry)
    {
        id = entry.Required<string>("name");
        foreach (MoveDirection direction in Enum.GetValues<MoveDirection>())
            if (entry.Optional<string?>(direction.ToString().ToLowerInvariant() + "Group", null) is { } name)
                groupToSpawn[direction] = name;
        horizontalGap = entry.Optional("horizontalGap", 0f);
        captionKey = entry.Optional<string?>("caption", null);
        zoom = entry.Optional("zoom", UsualZoom);
        theme = BackgroundTheme.Decode(entry.Optional<Dictionary<string, object?>>("theme", []));
        speedTheme = BackgroundTheme.Decode(entry.Optional<Dictionary<string, object?>>("speedTheme", []));
        foreach (Dictionary<string, object?> screenEntry in entry.Entries("screens"))
        {
            if (MobileMenuScreen.New(screenEntry.Required<string>("type")) is not { } screen) continue;
            screen.Decode(screenEntry);
            screens.Add(screen);
        }
    }

    public IEnumerator<MobileMenuScreen> GetEnumerator() => visibleScreens.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The colours behind a row. What is missing comes from the map's first row.</summary>
    public struct BackgroundTheme
    {
        public Color? backgroundColor, gradientColor, cloudColor;
        /// <summary>Another picture in place of the sky.</summary>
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
                entry.Optional<string?>(name, null) is { } text ? QelUtils.HexToColor(text) : null;
            return new BackgroundTheme
            {
                backgroundColor = ReadColor("backgroundColor"),
                gradientColor = ReadColor("gradientColor"),
                cloudColor = ReadColor("cloudColor"),
                backgroundId = entry.Optional<int?>("backgroundID", null),
            };
        }
    }
}
