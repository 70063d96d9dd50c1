namespace Tessaroon.Engine;

/// <summary>
/// The active scroll views. They are updated after the layouts, and may create rows, for which the layouts must be updated again.
/// </summary>
internal sealed class ScrollViews
{
    private readonly List<ScrollView> all = [];

    public void Track(ScrollView view, bool awake)
    {
        if (awake) all.Add(view);
        else all.Remove(view);
    }

    public bool HandleChanges()
    {
        bool anyMoved = false;
        for (int i = 0; i < all.Count; i++) anyMoved |= all[i].HandleChanges();
        return anyMoved;
    }

    public void Clear() => all.Clear();
}
