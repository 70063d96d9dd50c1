using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// The content of a <see cref="ScrollView"/> as rows of one height, of which only those in view exist: what leaves it at one end
/// is filled anew at the other. Twenty thousand rows cost what the visible ones do.
/// </summary>
public sealed class RowList : Component
{
    private readonly List<RectTransform> shown = [], idle = [];
    private int first, count;

    public ScrollView View { get; set; } = null!;
    public float RowHeight { get; set; } = 32;
    /// <summary>Makes an empty row below the given parent.</summary>
    public Func<Transform, RectTransform> Make { get; set; } = null!;
    /// <summary>Fills a row with what stands at this place of the list.</summary>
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

    /// <summary>After a change of what the rows say.</summary>
    public void Refresh()
    {
        while (shown.Count > 0) Park(shown.Count - 1);
        Vector2 size = View.Content.SizeDelta;
        View.Content.SizeDelta = size with { Y = count * RowHeight };
        Follow();
    }

    /// <summary>Scrolls no farther than it must.</summary>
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
