using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Fills a <see cref="ScrollView"/> with rows of equal height, of which only the visible ones exist. A row that leaves the view
/// at one end is reused at the other, so that 20,000 rows cost no more than the visible ones.
/// </summary>
public sealed class VirtualList : Component
{
    private readonly List<RectTransform> visibleRows = [], pool = [];
    private int firstVisible, count;

    public ScrollView View { get; set; } = null!;
    public float RowHeight { get; set; } = 32;
    /// <summary>Creates an empty row as a child of the given object.</summary>
    public Func<Transform, RectTransform> CreateRow { get; set; } = null!;
    /// <summary>Fills a row with the entry at an index of the list.</summary>
    public Action<RectTransform, int> FillRow { get; set; } = null!;

    public int Count
    {
        get => count;
        set
        {
            count = value;
            Refresh();
        }
    }

    /// <summary>The rows in view, top to bottom.</summary>
    public IReadOnlyList<RectTransform> VisibleRows => visibleRows;

    public override void OnEnable() => View.Moved += UpdateRows;
    public override void OnDisable() => View.Moved -= UpdateRows;

    /// <summary>Fills the visible rows again. Call it when the entries have changed.</summary>
    public void Refresh()
    {
        while (visibleRows.Count > 0) Recycle(visibleRows.Count - 1);
        Vector2 size = View.Content.SizeDelta;
        View.Content.SizeDelta = size with { Y = count * RowHeight };
        UpdateRows();
    }

    /// <summary>Scrolls just far enough to show the row.</summary>
    public void ScrollIntoView(int index) => View.ScrollIntoView(index * RowHeight, RowHeight);

    private void UpdateRows()
    {
        float top = View.Offset.Y;
        int from = Math.Clamp((int)(top / RowHeight), 0, count);
        int to = Math.Clamp((int)MathF.Ceiling((top + View.ActualViewport.Size.Y) / RowHeight), from, count);
        while (visibleRows.Count > 0 && firstVisible + visibleRows.Count > to) Recycle(visibleRows.Count - 1);
        while (visibleRows.Count > 0 && firstVisible < from)
        {
            Recycle(0);
            firstVisible++;
        }
        if (visibleRows.Count == 0) firstVisible = from;
        while (firstVisible > from) visibleRows.Insert(0, GetRow(--firstVisible));
        while (firstVisible + visibleRows.Count < to) visibleRows.Add(GetRow(firstVisible + visibleRows.Count));
    }

    private RectTransform GetRow(int index)
    {
        RectTransform row;
        if (pool.Count > 0)
        {
            row = pool[^1];
            pool.RemoveAt(pool.Count - 1);
        }
        else row = CreateRow(View.Content);
        row.AnchorMin = new Vector2(0, 1);
        row.AnchorMax = row.Pivot = Vector2.One;
        row.SizeDelta = new Vector2(0, RowHeight);
        row.AnchoredPosition = new Vector2(0, -index * RowHeight);
        row.Object.SetActive(true);
        FillRow(row, index);
        return row;
    }

    private void Recycle(int visibleIndex)
    {
        RectTransform row = visibleRows[visibleIndex];
        visibleRows.RemoveAt(visibleIndex);
        row.Object.SetActive(false);
        pool.Add(row);
    }
}
