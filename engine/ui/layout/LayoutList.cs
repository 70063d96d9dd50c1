namespace Tessaroon.Engine;

/// <summary>The active layouts. Those that have changed are updated before each frame is drawn.</summary>
internal sealed class LayoutList
{
    /// <summary>
    /// Limit for repeated updates. One may not be enough, because a layout may resize others that it doesn't contain directly,
    /// such as the content of a scroll view.
    /// </summary>
    private const int MaxPasses = 4;

    private static bool isArranging;
    private readonly List<Layout> all = [];

    public void Track(Layout layout, bool awake)
    {
        if (awake)
        {
            layout.Slot = all.Count;
            all.Add(layout);
            return;
        }
        Layout last = all[^1];
        all[layout.Slot] = last;
        last.Slot = layout.Slot;
        all.RemoveAt(all.Count - 1);
        layout.Slot = -1;
    }

    public void Arrange()
    {
        bool isDone = false;
        for (int pass = 0; pass < MaxPasses && !isDone; pass++)
        {
            isDone = true;
            for (int i = 0; i < all.Count; i++)
            {
                if (all[i].ParentLayout != null || !all[i].NeedsArranging) continue;
                all[i].Arrange();
                isDone = false;
            }
        }
    }

    public void Clear() => all.Clear();

    /// <summary>Runs the action without marking layouts as changed: what a layout does itself needs no further update.</summary>
    public static void SuppressChanges(Layout layout, Action<Layout> arrange)
    {
        isArranging = true;
        try
        {
            arrange(layout);
        }
        finally
        {
            isArranging = false;
        }
    }

    /// <summary>Called when the number, order or size of the layout's children has changed.</summary>
    public static void ChildrenChanged(Layout? layout)
    {
        if (!isArranging) layout?.MarkChanged();
    }
}
