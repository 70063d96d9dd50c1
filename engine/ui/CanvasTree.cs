using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Visits the objects of a canvas in the order in which they are drawn. Inactive ones are skipped with all their children, so
/// that thousands of hidden widgets cost nothing.
/// </summary>
internal static class CanvasTree
{
    public static void Write(Canvas canvas, QuadList quads)
    {
        float alpha = 1;
        for (Transform? at = canvas.Transform.Parent; at != null; at = at.Parent)
            if (at.Object.Get<InterfaceGroup>() is { Enabled: true } group) alpha *= group.Alpha;
        Write(canvas.Transform, canvas, quads, alpha, null);
    }

    /// <summary>Adds all graphics that take the pointer at a position, the topmost last.</summary>
    public static void CollectHits(Canvas canvas, Vector3 place, List<Graphic> hits)
    {
        for (Transform? at = canvas.Transform.Parent; at != null; at = at.Parent)
            if (at.Object.Get<InterfaceGroup>() is { Enabled: true, TakesInput: false }) return;
        CollectHits(canvas.Transform, canvas, place, hits);
    }

    public static Bounds BoundsOf(Transform root)
    {
        Bounds? all = null;
        Include(root, root, ref all);
        return all ?? new Bounds(root.Position, root.Position);
    }

    private static void Write(Transform at, Canvas canvas, QuadList quads, float alpha, ClipArea? clip)
    {
        ReadOnlySpan<Component> components = at.Object.Components;
        // Children of a layout are expected to contain all of their own children (except other canvases), so a row out of view
        // can be skipped as a whole.
        if (clip is { } view && IsPlaced(at) && view.Misses((RectTransform)at)) return;
        for (int i = 0; i < components.Length; i++)
        {
            switch (components[i])
            {
                case InterfaceGroup { Enabled: true } group:
                    alpha *= group.Alpha;
                    break;
                case Clip { Enabled: true }:
                    clip = clip?.Within(at.Object.RectTransform) ?? new ClipArea(at.Object.RectTransform);
                    break;
                case Canvas other when other != canvas:
                    return;
            }
        }
        if (alpha <= 0 || clip is { IsEmpty: true }) return;
        int firstQuad = quads.QuadCount;
        for (int i = 0; i < components.Length; i++)
            if (components[i] is Graphic { IsAwake: true } graphic) graphic.Write(quads, alpha);
        if (clip is { } edges) QuadCutter.Cut(quads, firstQuad, edges);
        IReadOnlyList<Transform> children = at.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) Write(children[i], canvas, quads, alpha, clip);
    }

    private static void CollectHits(Transform at, Canvas canvas, Vector3 place, List<Graphic> hits)
    {
        if (IsPlaced(at) && !IsInside((RectTransform)at, place)) return;
        ReadOnlySpan<Component> components = at.Object.Components;
        for (int i = 0; i < components.Length; i++)
            if (components[i] is InterfaceGroup { Enabled: true, TakesInput: false }
                || (components[i] is Canvas other && other != canvas)
                || (components[i] is Clip { Enabled: true } && !IsInside(at.Object.RectTransform, place))) return;
        for (int i = 0; i < components.Length; i++)
        {
            if (components[i] is not Graphic { IsAwake: true, TakesPointer: true } graphic) continue;
            if (graphic.IsHit(graphic.RectTransform.PlaceOf(place))) hits.Add(graphic);
        }
        IReadOnlyList<Transform> children = at.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) CollectHits(children[i], canvas, place, hits);
    }

    private static bool IsPlaced(Transform at) => at.Parent is RectTransform { Layout: not null } && at is RectTransform;

    private static bool IsInside(RectTransform rect, Vector3 place) => rect.ContainsLocal(rect.PlaceOf(place));

    private static void Include(Transform at, Transform root, ref Bounds? all)
    {
        if (at != root && at.Object.Get<Canvas>() != null) return;
        ReadOnlySpan<Component> components = at.Object.Components;
        for (int i = 0; i < components.Length; i++)
        {
            if (components[i] is not Graphic { IsAwake: true } graphic) continue;
            (Vector2 min, Vector2 max) = graphic.Extent;
            Bounds box = new Bounds(new Vector3(min, 0), new Vector3(max, 0)).MovedBy(at.LocalToWorld);
            all = all is { } sum ? new Bounds(Vector3.Min(sum.Min, box.Min), Vector3.Max(sum.Max, box.Max)) : box;
        }
        IReadOnlyList<Transform> children = at.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) Include(children[i], root, ref all);
    }
}
