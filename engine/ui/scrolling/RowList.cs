using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Fills a <see cref="ScrollView"/> with rows of equal height, of which only the visible ones exist. A row that leaves the view
/// at one end is reused at the other, so that 20,000 rows cost no more than the visible ones.
/// </summary>
public sealed class RowList : Component
{
    private readonly List<RectTransform> shown = [], idle = [];
    private int first, count;

    public ScrollView View { get; set; } = null!;
    public float RowHeight { get; set; } = 32;
    /// <summary>Creates an empty row as a child of the given object.</summary>
    public Func<Transform, RectTransform> Make { get; set; } = null!;
    /// <summary>Fills a row with the entry at an index of the list.</summary>
    public Action<RectTransform, int> Fill { get; set; } = null!;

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
    public IReadOnlyList<RectTransform> Shown => shown;

    public override void OnEnable() => View.Moved += Follow;
    public override void OnDisable() => View.Moved -= Follow;

    /// <summary>Fills the visible rows again. Call it when the entries have changed.</summary>
    public void Refresh()
    {
        while (shown.Count > 0) Park(shown.Count - 1);
        Vector2 size = View.Content.SizeDelta;
        View.Content.SizeDelta = size with { Y = count * RowHeight };
        Follow();
    }

    /// <summary>Scrolls just far enough to show the row.</summary>
    public void Show(int index) => View.Show(index * RowHeight, RowHeight);

    private void Follow()
    {
        float top = View.Offset.Y;
        int from = Math.Clamp((int)(top / RowHeight), 0, count);
        int to = Math.Clamp((int)MathF.Ceiling((top + View.Window.Size.Y) / RowHeight), from, count);
        while (shown.Count > 0 && first + shown.Count > to) Park(shown.Count - 1);
        while (shown.Count > 0 && first < from)
        {
            Park(0);
            first++;
        }
        if (shown.Count == 0) first = from;
        while (first > from) shown.Insert(0, Take(--first));
        while (first + shown.Count < to) shown.Add(Take(first + shown.Count));
    }

    private RectTransform Take(int index)
    {
        RectTransform row;
        if (idle.Count > 0)
        {
            row = idle[^1];
            idle.RemoveAt(idle.Count - 1);
        }
        else row = Make(View.Content);
        row.AnchorMin = new Vector2(0, 1);
        row.AnchorMax = row.Pivot = Vector2.One;
        row.SizeDelta = new Vector2(0, RowHeight);
        row.AnchoredPosition = new Vector2(0, -index * RowHeight);
        row.Object.SetActive(true);
        Fill(row, index);
        return row;
    }

    private void Park(int place)
    {
        RectTransform row = shown[place];
        shown.RemoveAt(place);
        row.Object.SetActive(false);
        idle.Add(row);
    }
}
