using System.Collections;

namespace Tessaroon;

/// <summary>
/// The screens of a phone's menu, read from a file: which of them the player sees by now, and where they lie. Rows hang on each
/// other as branches of a tree; <see cref="MobileMenuController"/> moves the camera from one screen to the next.
/// </summary>
public sealed partial class MobileMenuMap : QuorClass
{
    public const string MapsDirectory = "MobileMenuMaps";

    public MobileMenuGroup rootGroup = null!;
    /// <summary>By name, in the order of the file.</summary>
    public readonly Dictionary<string, MobileMenuGroup> groupLUT = [];
    /// <summary>By world, visible or not.</summary>
    public readonly Dictionary<string, MobileMenuPortalScreen> portalLUT = [];
    /// <summary>Holds all that belongs to the map.</summary>
    public Transform? transform;
    /// <summary>Holds the screens.</summary>
    public Transform? pivotTransform;
    public MobileMenuScreen? mapCenter;

    public MobileMenuMap() { }

    public MobileMenuMap(string mapName, bool build) => ImportMap(mapName, build);

    public static bool Exists(string mapName) => Content.Exists(PathOf(mapName));

    public void ImportMap(string mapName, bool build)
    {
        string path = PathOf(mapName);
        string text = Content.ReadText(path) ?? throw new FileNotFoundException($"The menu's map {path} is missing");
        Decode((Dictionary<string, object?>)Json.Parse(text)!);
        EvaluateAllConditions();
        if (build) Build(instantiate: false);
    }

    public void Decode(Dictionary<string, object?> entry)
    {
        foreach (Dictionary<string, object?> groupEntry in entry.Entries("groups"))
        {
            var group = new MobileMenuGroup();
            group.Decode(groupEntry);
            groupLUT.Add(group.id, group);
            foreach (MobileMenuScreen screen in group.screens)
                if (screen is MobileMenuPortalScreen portal) portalLUT.Add(portal.world, portal);
        }
        string root = entry.Required<string>("rootGroup");
        CheckTree(root);
        rootGroup = groupLUT[root];
        foreach (MobileMenuGroup group in groupLUT.Values) group.mapZoom = rootGroup.zoom;
    }

    /// <summary>The screen comes to lie where the map's container is, and all others around it.</summary>
    public void SetMapCenter(MobileMenuScreen screen)
    {
        mapCenter = screen;
        pivotTransform!.Position += transform!.Position - screen.transform!.Position;
    }

    public void InstantiateScreenTransforms()
    {
        foreach (MobileMenuScreen screen in VisibleScreens()) MakeObject(screen);
    }

    /// <summary>A screen a frame, so that the first map is there at once.</summary>
    public IEnumerator InstantiateScreenTransformsCo()
    {
        foreach (MobileMenuScreen screen in VisibleScreens())
        {
            MakeObject(screen);
            yield return Wait.EndOfFrame;
        }
    }

    private static string PathOf(string mapName) => $"data/{MapsDirectory}/{mapName}.json";

    private static void MakeObject(MobileMenuScreen screen)
    {
        if (!screen.transform.Exists()) screen.Instantiate();
        screen.RepositionTransform();
    }

    private IEnumerable<MobileMenuScreen> VisibleScreens() =>
        groupLUT.Values.SelectMany(static group => group.screens).Where(static screen => screen.visible);

    /// <summary>Rows that lead back to each other could be laid out for ever.</summary>
    private void CheckTree(string root)
    {
        var named = new HashSet<string>();
        foreach (string name in groupLUT.Values.SelectMany(static group => group.groupToSpawn.Values).Prepend(root))
        {
            if (!groupLUT.ContainsKey(name)) throw new FormatException($"The menu's map has no group \"{name}\"");
            if (!named.Add(name)) throw new FormatException($"The group \"{name}\" of the menu's map has two places");
        }
    }
}
