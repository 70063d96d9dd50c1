namespace Tessaroon;

// Where the screens lie. Rows stand side by side or above each other; one without a visible screen leaves no gap in the way.
public sealed partial class MobileMenuMap
{
    /// <summary>On narrower views the screens of a row lie farther apart.</summary>
    private const float WideAspect = 1.5f;

    /// <summary>Lays the map out anew, and makes what is visible but has no object yet if asked to.</summary>
    public void Build(bool instantiate)
    {
        if (!transform.Exists()) transform = new SceneObject("Mobile Menu Map Container").Transform;
        if (!pivotTransform.Exists()) pivotTransform = new SceneObject("Pivot", transform).Transform;
        BuildGroupRecursively(rootGroup, MoveDirection.Up, Vector2.Zero);
        if (instantiate) InstantiateScreenTransforms();
    }

    /// <param name="group">The row that would come next.</param>
    /// <param name="from">The direction in which it hangs on the one before.</param>
    /// <param name="point">The edge of the one before.</param>
    /// <returns>The row that was laid there, or null.</returns>
    private MobileMenuGroup? BuildGroupRecursively(MobileMenuGroup group, MoveDirection from, Vector2 point)
    {
        point.Y += from.GetVector().Y * group.GetHeight() / 2;
        MoveDirection along = from;
        while (!PlaceScreens(group, from, ref along, ref point))
        {
            if (!group.groupToSpawn.TryGetValue(along, out string? next)) return null;
            group = groupLUT[next];
        }

        group.linkedGroup = [];
        foreach ((MoveDirection direction, string name) in group.groupToSpawn)
        {
            MobileMenuScreen edge = direction == MoveDirection.Right ? group.visibleScreens[^1] : group[0];
            Vector2 way = direction.GetVector() * new Vector2(edge.GetWidth(), group.GetHeight()) / 2;
            if (BuildGroupRecursively(groupLUT[name], direction, edge.transformPosition.xy() + way) is not { } child) continue;
            child.linkedGroup.Add(direction.Invert(), group);
            group.linkedGroup.Add(direction, child);
        }
        return group;
    }

    /// <summary>False when none of them is visible.</summary>
    private bool PlaceScreens(MobileMenuGroup group, MoveDirection from, ref MoveDirection along, ref Vector2 point)
    {
        group.visibleScreens = [];
        point.X += along.GetVector().X * group.horizontalGap * MobileMenuScreen.GetBaseWidth(group.zoom);
        MoveDirection onwards = from == MoveDirection.Left ? MoveDirection.Left : MoveDirection.Right;
        foreach (MobileMenuScreen screen in group.screens)
        {
            if (!screen.visible) continue;
            group.visibleScreens.Add(screen);
            screen.parentGroup = group;
            float width = screen.GetWidth();
            point.X += along.GetVector().X * (MobileMenuScreen.GetAspect() < WideAspect ? width : width / 2);
            screen.RepositionTransform(new Vector3(point, 0), pivotTransform!);
            along = onwards;
            point.X += onwards.GetVector().X * width / 2;
        }
        return group.visibleScreens.Count > 0;
    }
}
