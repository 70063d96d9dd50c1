using System.Numerics;
using System.Runtime.Intrinsics;

namespace Tessaroon.Engine;

/// <summary>
/// All awake renderers in drawing order, with the boxes that cameras test. Most renderers report their changes, so updating the
/// table costs almost nothing for those that stay the same, however many there are.
/// </summary>
internal sealed class RendererTable : IComparer<int>
{
    private Renderer?[] renderers = new Renderer?[256];
    /// <summary>Minimum x and y, then maximum x and y negated, so that one comparison tests all four sides.</summary>
    private Vector128<float>[] boxes = new Vector128<float>[256];
    private int[] layerBits = new int[256];
    private (ulong Rank, ulong Age)[] keys = new (ulong, ulong)[256];
    /// <summary>Whether the slot's place in the order is outdated: the renderer is new, gone, or has another key.</summary>
    private bool[] isOutOfOrder = new bool[256];
    private int[] order = new int[256];
    private int orderCount;
    private int slotCount;
    private int queueRevision, sharedBoundsRevision;
    private readonly Stack<int> freeSlots = [];
    private readonly List<int> removedSlots = [], slotsToInsert = [];
    private readonly List<Renderer> changed = [];
    private readonly List<Renderer> polledRenderers = [];

    /// <summary>Increases when a camera may see something different than before.</summary>
    public int Revision { get; private set; }

    public void Add(Renderer renderer)
    {
        if (freeSlots.Count == 0 && slotCount == renderers.Length) Grow();
        int slot = freeSlots.Count > 0 ? freeSlots.Pop() : slotCount++;
        renderers[slot] = renderer;
        renderer.Slot = slot;
        keys[slot] = default;
        isOutOfOrder[slot] = false;
        if (renderer.NeedsPolling)
        {
            renderer.PolledIndex = polledRenderers.Count;
            polledRenderers.Add(renderer);
        }
        MarkChanged(renderer);
    }

    public void Remove(Renderer renderer)
    {
        int slot = renderer.Slot;
        renderer.Slot = -1;
        // The renderer is left over from a world that was cleared.
        if (slot < 0 || renderers[slot] != renderer) return;
        renderers[slot] = null;
        isOutOfOrder[slot] = true;
        removedSlots.Add(slot);
        if (!renderer.NeedsPolling) return;
        // Fill the gap in the list with its last renderer instead of shifting the others: the order doesn't matter, and thousands
        // may be removed at once.
        Renderer last = polledRenderers[^1];
        (polledRenderers[renderer.PolledIndex], last.PolledIndex) = (last, renderer.PolledIndex);
        polledRenderers.RemoveAt(polledRenderers.Count - 1);
    }

    public void MarkChanged(Renderer renderer)
    {
        if (renderer.IsMarkedChanged || renderer.Slot < 0) return;
        renderer.IsMarkedChanged = true;
        changed.Add(renderer);
    }

    /// <summary>Applies everything that has changed since the last call.</summary>
    public void Refresh()
    {
        foreach (Renderer renderer in polledRenderers) MarkChanged(renderer);
        MarkUsersOfChangedAssets();
        foreach (Renderer renderer in changed)
        {
            renderer.IsMarkedChanged = false;
            if (renderer.Slot >= 0) Refresh(renderer, renderer.Slot);
        }
        changed.Clear();
        if (removedSlots.Count + slotsToInsert.Count > 0) Reorder();
    }

    /// <summary>Collects what a camera sees, in drawing order, and tells whether an entry of the results has changed.</summary>
    public (int Count, bool HasChanged) Collect(Camera camera, ref Renderer[] results)
    {
        (Vector2 min, Vector2 max) = camera.VisibleRect;
        int layerMask = camera.LayerMask;
        Vector128<float> view = Vector128.Create(max.X, max.Y, -min.X, -min.Y);
        if (results.Length < orderCount) results = new Renderer[order.Length];
        int count = 0;
        bool hasChanged = false;
        for (int i = 0; i < orderCount; i++)
        {
            int slot = order[i];
            if ((layerBits[slot] & layerMask) != 0 && Vector128.LessThanOrEqualAll(boxes[slot], view))
                hasChanged |= SetResult(renderers[slot]!, results, count++);
        }
        return (count, hasChanged);
    }

    /// <summary>Like <see cref="Collect"/>, for a camera with perspective, whose view widens with the distance.</summary>
    public (int Count, bool HasChanged) CollectWithPerspective(Camera camera, ref Renderer[] results)
    {
        Matrix4x4.Invert(camera.ViewToWorld, out Matrix4x4 toView);
        Vector2 viewSlope = camera.HalfView / camera.FocusDistance;
        float nearDistance = camera.NearPlaneDistance;
        int layerMask = camera.LayerMask;
        if (results.Length < orderCount) results = new Renderer[order.Length];
        int count = 0;
        bool hasChanged = false;
        for (int i = 0; i < orderCount; i++)
        {
            int slot = order[i];
            if ((layerBits[slot] & layerMask) == 0) continue;
            Renderer renderer = renderers[slot]!;
            Bounds box = renderer.Bounds.TransformedBy(toView);
            Vector2 halfSize = viewSlope * box.Max.Z;
            if (box.Max.Z >= nearDistance && box.OverlapsXY(new Bounds(new Vector3(-halfSize, 0), new Vector3(halfSize, 0))))
                hasChanged |= SetResult(renderer, results, count++);
        }
        return (count, hasChanged);
    }

    private static bool SetResult(Renderer renderer, Renderer[] results, int index)
    {
        if (results[index] == renderer) return false;
        results[index] = renderer;
        return true;
    }

    int IComparer<int>.Compare(int a, int b) => keys[a].CompareTo(keys[b]);

    /// <summary>
    /// Marks renderers whose mesh has new bounds, or whose material has a new queue. Shared meshes and materials don't know their
    /// users, so all renderers are checked; such changes are rare.
    /// </summary>
    private void MarkUsersOfChangedAssets()
    {
        if (queueRevision == Material.QueueRevision && sharedBoundsRevision == Mesh.SharedBoundsRevision) return;
        queueRevision = Material.QueueRevision;
        sharedBoundsRevision = Mesh.SharedBoundsRevision;
        for (int i = 0; i < slotCount; i++)
        {
            if (renderers[i] is not { } renderer || renderer.AssetVersion == renderer.LastAssetVersion) continue;
            renderer.LastAssetVersion = renderer.AssetVersion;
            MarkChanged(renderer);
        }
    }

    private void Refresh(Renderer renderer, int slot)
    {
        // Reading the matrix also makes the transform report its next move.
        float z = renderer.Transform.LocalToWorld.M43;
        Bounds bounds = renderer.Bounds;
        Vector128<float> box = Vector128.Create(bounds.Min.X, bounds.Min.Y, -bounds.Max.X, -bounds.Max.Y);
        int layerBit = renderer.IsSeenByCameras ? 1 << renderer.Object.Layer : 0;
        (ulong, ulong) key = SortingKeyOf(renderer, z);
        if (key != keys[slot])
        {
            isOutOfOrder[slot] = true;
            keys[slot] = key;
            slotsToInsert.Add(slot);
        }
        else if (box == boxes[slot] && layerBit == layerBits[slot]) return;
        boxes[slot] = box;
        layerBits[slot] = layerBit;
        Revision++;
    }

    /// <summary>The sorting key: layer, order and queue, then depth (farther first) and age (older first).</summary>
    private static (ulong, ulong) SortingKeyOf(Renderer renderer, float z)
    {
        ulong layer = (ulong)(ushort)renderer.SortingLayer, sortingOrder = (uint)renderer.SortingOrder ^ 0x8000_0000u;
        uint bits = BitConverter.SingleToUInt32Bits(-z + 0f);
        uint nearness = (bits & 0x8000_0000u) != 0 ? ~bits : bits | 0x8000_0000u;
        return (layer << 48 | sortingOrder << 16 | (ushort)renderer.RenderQueue, (ulong)nearness << 32 | (uint)renderer.Id);
    }

    /// <summary>
    /// Updates the order: removes renderers that have left or moved, and inserts new and moved ones. These are usually few among
    /// many.
    /// </summary>
    private void Reorder()
    {
        int kept = RemoveOutdated();
        slotsToInsert.RemoveAll(slot => !isOutOfOrder[slot]);
        foreach (int slot in removedSlots) freeSlots.Push(slot);
        removedSlots.Clear();
        slotsToInsert.Sort(this);
        orderCount = kept + slotsToInsert.Count;
        int end = kept;
        for (int i = slotsToInsert.Count - 1; i >= 0; i--)
        {
            int slot = slotsToInsert[i];
            isOutOfOrder[slot] = false;
            int index = ~Array.BinarySearch(order, 0, end, slot, this);
            Array.Copy(order, index, order, index + i + 1, end - index);
            order[index + i] = slot;
            end = index;
        }
        slotsToInsert.Clear();
        Revision++;
    }

    /// <summary>
    /// Removes outdated entries from the order and returns how many are left. An entry with a new key stays if it still fits
    /// between its neighbours: half a long path may get new keys at once without changing its order.
    /// </summary>
    private int RemoveOutdated()
    {
        int kept = 0, next = 0;
        for (int i = 0; i < orderCount; i++)
        {
            int slot = order[i];
            if (renderers[slot] == null) continue;
            if (isOutOfOrder[slot])
            {
                // Find the next entry whose key hasn't changed.
                if (next <= i) next = i + 1;
                while (next < orderCount && isOutOfOrder[order[next]]) next++;
                bool fits = (kept == 0 || keys[order[kept - 1]].CompareTo(keys[slot]) < 0)
                    && (next == orderCount || keys[slot].CompareTo(keys[order[next]]) < 0);
                if (!fits) continue;
                isOutOfOrder[slot] = false;
            }
            order[kept++] = slot;
        }
        return kept;
    }

    private void Grow()
    {
        int size = renderers.Length + renderers.Length / 2;
        Array.Resize(ref renderers, size);
        Array.Resize(ref boxes, size);
        Array.Resize(ref layerBits, size);
        Array.Resize(ref keys, size);
        Array.Resize(ref isOutOfOrder, size);
        Array.Resize(ref order, size);
    }
}
