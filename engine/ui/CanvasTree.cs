/*
 * Walks a canvas's hierarchy depth first, each object before its children, to write quads, find
 * what the pointer hits or measure bounds. Writing and hit testing share this order, so the last
 * hit is the one drawn on top. Both first check the groups above the canvas, because the recursion
 * starts at the canvas itself. Opacity and clip area are passed by value, so a node's changes
 * reach its children but not its siblings. A nested canvas ends the walk on its branch.
 */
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
        // Starts at the parent, as the recursion applies the canvas's own group. Two groups of 0.5
        // above it give 0.25.
        float alpha = 1;
        for (Transform? node = canvas.Transform.Parent; node != null; node = node.Parent)
            if (node.Object.Get<InterfaceGroup>() is { Enabled: true } group) alpha *= group.Alpha;
        Write(canvas.Transform, canvas, quads, alpha, null);
    }

    /// <summary>Adds all graphics that take the pointer at a position, the topmost last.</summary>
    public static void CollectHits(Canvas canvas, Vector3 position, List<Graphic> hits)
    {
        for (Transform? node = canvas.Transform.Parent; node != null; node = node.Parent)
            if (node.Object.Get<InterfaceGroup>() is { Enabled: true, TakesPointer: false }) return;
        CollectHits(canvas.Transform, canvas, position, hits);
    }

    /// <summary>
    /// Clips and opacity are ignored, so hidden parts count too. Without an awake graphic, the
    /// result is an empty box at the root's position.
    /// </summary>
    public static Bounds BoundsOf(Transform root)
    {
        Bounds? all = null;
        AddBounds(root, root, ref all);
        return all ?? new Bounds(root.Position, root.Position);
    }

    private static void Write(Transform node, Canvas canvas, QuadList quads, float alpha, ClipArea? clip)
    {
        ReadOnlySpan<Component> components = node.Object.Components;
        // Children of a layout are expected to contain all of their own children (except other canvases), so a row out of view
        // can be skipped as a whole.
        if (clip is { } view && IsInLayout(node) && view.Misses((RectTransform)node)) return;
        // Go through all components before drawing, so that a group or clip also affects graphics
        // that precede it on the same object.
        for (int i = 0; i < components.Length; i++)
        {
            switch (components[i])
            {
                case InterfaceGroup { Enabled: true } group:
                    alpha *= group.Alpha;
                    break;
                case Clip { Enabled: true }:
                    clip = clip?.Intersect(node.Object.RectTransform) ?? new ClipArea(node.Object.RectTransform);
                    break;
                case Canvas other when other != canvas:
                    return;
            }
        }
        // Opacity is multiplied on the way down, so zero stays zero for all children.
        if (alpha <= 0 || clip is { IsEmpty: true }) return;
        int firstQuad = quads.QuadCount;
        for (int i = 0; i < components.Length; i++)
            if (components[i] is Graphic { IsAwake: true } graphic) graphic.Write(quads, alpha);
        // Cuts only the quads added since firstQuad. This must precede the children, which clip
        // their own quads, perhaps to a smaller area.
        if (clip is { } edges) QuadClipper.Clip(quads, firstQuad, edges);
        IReadOnlyList<Transform> children = node.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) Write(children[i], canvas, quads, alpha, clip);
    }

    private static void CollectHits(Transform node, Canvas canvas, Vector3 position, List<Graphic> hits)
    {
        if (IsInLayout(node) && !IsInside((RectTransform)node, position)) return;
        ReadOnlySpan<Component> components = node.Object.Components;
        // Any of these blocks the object's own graphics and all its children, so check them before
        // adding hits.
        for (int i = 0; i < components.Length; i++)
            if (components[i] is InterfaceGroup { Enabled: true, TakesPointer: false }
                || (components[i] is Canvas other && other != canvas)
                || (components[i] is Clip { Enabled: true } && !IsInside(node.Object.RectTransform, position))) return;
        for (int i = 0; i < components.Length; i++)
        {
            if (components[i] is not Graphic { IsAwake: true, TakesPointer: true } graphic) continue;
            if (graphic.IsHit(graphic.RectTransform.ProjectToLocal(position))) hits.Add(graphic);
        }
        IReadOnlyList<Transform> children = node.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) CollectHits(children[i], canvas, position, hits);
    }

    /// <summary>
    /// Callers cast the node to RectTransform after this check, so the type test must stay.
    /// </summary>
    private static bool IsInLayout(Transform node) => node.Parent is RectTransform { Layout: not null } && node is RectTransform;

    private static bool IsInside(RectTransform rect, Vector3 position) => rect.ContainsLocal(rect.ProjectToLocal(position));

    private static void AddBounds(Transform node, Transform root, ref Bounds? all)
    {
        // The root is exempt, so that a canvas can itself be measured.
        if (node != root && node.Object.Get<Canvas>() != null) return;
        ReadOnlySpan<Component> components = node.Object.Components;
        for (int i = 0; i < components.Length; i++)
        {
            if (components[i] is not Graphic { IsAwake: true } graphic) continue;
            (Vector2 min, Vector2 max) = graphic.Extent;
            Bounds box = new Bounds(new Vector3(min, 0), new Vector3(max, 0)).TransformedBy(node.LocalToWorld);
            // The first box replaces null, so the origin isn't included by accident. Boxes from
            // (0, 0) to (2, 1) and (1, -1) to (3, 1) give (0, -1) to (3, 1).
            all = all is { } sum ? new Bounds(Vector3.Min(sum.Min, box.Min), Vector3.Max(sum.Max, box.Max)) : box;
        }
        IReadOnlyList<Transform> children = node.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) AddBounds(children[i], root, ref all);
    }
}
