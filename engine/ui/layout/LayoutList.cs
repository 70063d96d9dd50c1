namespace Tessaroon.Engine;

/// <summary>The layouts that are switched on; the loop has those arranged that have changed, before it draws.</summary>
internal sealed class LayoutList
{
    /// <summary>A layout may resize others that it does not hold itself, such as the content of a scroll view in it.</summary>
    private const int MostPasses = 4;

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
        for (int pass = 0; pass < MostPasses && !isDone; pass++)
        {
            isDone = true;
            for (int i = 0; i < all.Count; i++)
            {
                if (all[i].Outer != null || !all[i].IsStale) continue;
                all[i].Arrange();
                isDone = false;
            }
        }
    }

    public void Clear() => all.Clear();

    /// <summary>What a layout does itself is no change that it would have to follow.</summary>
    public static void Guard(Layout layout, Action<Layout> arrange)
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

    /// <summary>Called by the rectangle whose child came, went, or changed its size.</summary>
    public static void Tell(Layout? layout)
    {
        if (!isArranging) layout?.MarkChanged();
    }
}
