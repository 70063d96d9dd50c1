using System.Collections;
using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The screens of a phone menu, read from a file. Determines which screens the player can see, and places them; rows are linked
/// like the branches of a tree. <see cref="MobileMenuController"/> moves the camera from one screen to the next.
/// </summary>
public sealed class MobileMenuMap : QuorClass
{
    public const string MapsDirectory = "MobileMenuMaps";

    public MobileMenuGroup rootGroup = null!;
    /// <summary>The rows by name, in the order of the file.</summary>
    public readonly Dictionary<string, MobileMenuGroup> groupLUT = [];
    /// <summary>The portals by world, including invisible ones.</summary>
    public readonly Dictionary<string, MobileMenuPortalScreen> portalLUT = [];
    /// <summary>Parent of the whole map.</summary>
    public Transform? transform;
    /// <summary>Parent of the screens.</summary>
    public Transform? pivotTransform;
    public MobileMenuScreen? mapCenter;

    /// <summary>Minimum aspect ratio of the view at which the screens of a row are placed closer together.</summary>
    private const float MinWideAspect = 1.5f;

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
        foreach (Dictionary<string, object?> groupEntry in entry.GetEntries("groups"))
        {
            var group = new MobileMenuGroup();
            group.Decode(groupEntry);
            groupLUT.Add(group.id, group);
            foreach (MobileMenuScreen screen in group.screens)
                if (screen is MobileMenuPortalScreen portal) portalLUT.Add(portal.world, portal);
        }
        string rootName = entry.GetRequired<string>("rootGroup");
        ValidateTree(rootName);
        rootGroup = groupLUT[rootName];
        foreach (MobileMenuGroup group in groupLUT.Values) group.mapZoom = rootGroup.zoom;
    }

    /// <summary>Moves the map so that a screen is at the position of the map's container.</summary>
    public void SetMapCenter(MobileMenuScreen screen)
    {
        mapCenter = screen;
        pivotTransform!.Position += transform!.Position - screen.transform!.Position;
    }

    public void InstantiateScreenTransforms()
    {
        foreach (MobileMenuScreen screen in VisibleScreens()) MakeOrMoveObject(screen);
    }

    /// <summary>Creates one screen per frame, so that the menu can already show its first screen.</summary>
    public IEnumerator InstantiateScreenTransformsCo()
    {
        foreach (MobileMenuScreen screen in VisibleScreens())
        {
            MakeOrMoveObject(screen);
            yield return Wait.EndOfFrame;
        }
    }

    private static string PathOf(string mapName) => $"data/{MapsDirectory}/{mapName}.json";

    private static void MakeOrMoveObject(MobileMenuScreen screen)
    {
        if (!screen.transform.Exists()) screen.Instantiate();
        screen.RepositionTransform();
    }

    private IEnumerable<MobileMenuScreen> VisibleScreens() =>
        groupLUT.Values.SelectMany(static group => group.screens).Where(static screen => screen.visible);

    /// <summary>Checks that the rows form a tree. Rows that lead back to each other would be laid out endlessly.</summary>
    private void ValidateTree(string rootName)
    {
        var groupNames = new HashSet<string>();
        foreach (string name in groupLUT.Values.SelectMany(static group => group.groupToSpawn.Values).Prepend(rootName))
        {
            if (!groupLUT.ContainsKey(name)) throw new FormatException($"The menu's map has no group \"{name}\"");
            if (!groupNames.Add(name)) throw new FormatException($"The group \"{name}\" of the menu's map has two places");
        }
    }

    /// <summary>Updates which screens are visible. The next <see cref="Build"/> moves them accordingly.</summary>
    public void EvaluateAllConditions()
    {
        foreach (MobileMenuGroup group in groupLUT.Values)
            foreach (MobileMenuScreen screen in group.screens)
                screen.visible = screen.IsInRelease && EvaluateConditions(screen.visibilityConditions);
    }

    /// <summary>True if all conditions hold, such as "completed:6", "won:T4" or "stage:3". Unknown kinds are ignored.</summary>
    public static bool EvaluateConditions(IEnumerable<string>? conditions)
    {
        bool areMet = true;
        foreach (string condition in conditions ?? [])
        {
            string[] parts = condition.Split(':');
            string argument = parts[1];
            areMet &= parts[0] switch
            {
                "completed" => Persistence.IsWorldComplete(argument),
                "won" => StoryWorlds.IsWon(argument),
                "speedTrial" => Persistence.IsSpeedTrialComplete(GCNS.worldData[argument].index),
                "stage" => Persistence.GetOverallProgressStage() >= int.Parse(argument, CultureInfo.InvariantCulture),
                "condition" => CheckCustomCondition(argument),
                _ => true,
            };
        }
        return areMet;
    }

    private static readonly string[] extraWorlds = ["T1EX", "T2EX", "T3EX", "T4EX"];

    public static bool CheckCustomCondition(string name) => name switch
    {
        "XF" => Persistence.unlockedXF,
        "XC" => Persistence.unlockedXC,
        "XR" => Persistence.unlockedXR,
        "XH" => Persistence.unlockedXH,
        "MO" => Persistence.unlockedJolv,
        "PemmelRift" => extraWorlds.Any(static world =>
            GCNS.worldData.ContainsKey(world) && Persistence.IsWorldComplete(world)),
        _ => false,
    };

    /// <summary>Lays the map out. Can also create the missing objects of visible screens.</summary>
    public void Build(bool instantiate)
    {
        if (!transform.Exists()) transform = new SceneObject("Mobile Menu Map Container").Transform;
        if (!pivotTransform.Exists()) pivotTransform = new SceneObject("Pivot", transform).Transform;
        BuildGroupRecursively(rootGroup, MoveDirection.Up, Vector2.Zero);
        if (instantiate) InstantiateScreenTransforms();
    }

    /// <summary>
    /// Places a row beside, above or below the previous one, then the rows that branch off it. A row without visible screens is
    /// replaced with the next one, so that there is no gap.
    /// </summary>
    /// <param name="group">The row to place.</param>
    /// <param name="from">The direction from the previous row.</param>
    /// <param name="point">The edge of the previous row.</param>
    /// <returns>The row that was placed, or null.</returns>
    private MobileMenuGroup? BuildGroupRecursively(MobileMenuGroup group, MoveDirection from, Vector2 point)
    {
        point.Y += from.GetVector().Y * group.GetHeight() / 2;
        MoveDirection nextDirection = from;
        while (!TryPlaceScreens(group, from, ref nextDirection, ref point))
        {
            if (!group.groupToSpawn.TryGetValue(nextDirection, out string? next)) return null;
            group = groupLUT[next];
        }

        group.linkedGroup = [];
        foreach ((MoveDirection direction, string name) in group.groupToSpawn)
        {
            MobileMenuScreen edgeScreen = direction == MoveDirection.Right ? group.visibleScreens[^1] : group[0];
            Vector2 offset = direction.GetVector() * new Vector2(edgeScreen.GetWidth(), group.GetHeight()) / 2;
            if (BuildGroupRecursively(groupLUT[name], direction, edgeScreen.transformPosition.xy() + offset) is not { } child) continue;
            child.linkedGroup.Add(direction.Invert(), group);
            group.linkedGroup.Add(direction, child);
        }
        return group;
    }

    /// <summary>Places the visible screens of a row. False if there are none.</summary>
    private bool TryPlaceScreens(MobileMenuGroup group, MoveDirection from, ref MoveDirection nextDirection, ref Vector2 point)
    {
        group.visibleScreens = [];
        point.X += nextDirection.GetVector().X * group.horizontalGap * MobileMenuScreen.GetBaseWidth(group.zoom);
        MoveDirection rowDirection = from == MoveDirection.Left ? MoveDirection.Left : MoveDirection.Right;
        foreach (MobileMenuScreen screen in group.screens)
        {
            if (!screen.visible) continue;
            group.visibleScreens.Add(screen);
            screen.parentGroup = group;
            float width = screen.GetWidth();
            point.X += nextDirection.GetVector().X * (MobileMenuScreen.GetAspect() < MinWideAspect ? width : width / 2);
            screen.RepositionTransform(new Vector3(point, 0), pivotTransform!);
            nextDirection = rowDirection;
            point.X += rowDirection.GetVector().X * width / 2;
        }
        return group.visibleScreens.Count > 0;
    }
}
