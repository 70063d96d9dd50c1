/*
 * Sorts the on-screen canvases afresh on each read of OnScreen, so a changed sorting order or
 * visibility counts from the next read.
 */
namespace Tessaroon.Engine;

/// <summary>Keeps the screen's canvases in order: by sorting order, then by age.</summary>
internal sealed class CanvasList
{
    private readonly List<Canvas> all = [], onScreen = [];

    public IReadOnlyList<Canvas> OnScreen
    {
        // Each read refills and returns the same list, so finish with one result before reading
        // again.
        get
        {
            onScreen.Clear();
            foreach (Canvas canvas in all)
                if (canvas.IsOnScreen) Insert(canvas);
            return onScreen;
        }
    }

    public void Add(Canvas canvas) => all.Add(canvas);
    public void Remove(Canvas canvas) => all.Remove(canvas);
    public void Clear() => all.Clear();

    private void Insert(Canvas canvas)
    {
        // Search from the back; canvases added in order need no steps.
        int at = onScreen.Count;
        while (at > 0 && IsBefore(canvas, onScreen[at - 1])) at--;
        onScreen.Insert(at, canvas);
    }

    private static bool IsBefore(Canvas a, Canvas b) =>
        a.SortingOrder != b.SortingOrder ? a.SortingOrder < b.SortingOrder : a.Id < b.Id;
}
