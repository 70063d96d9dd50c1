namespace Tessaroon;

/// <summary>An invisible layer under small popups. A click outside the topmost popup closes it and does nothing else.</summary>
public sealed class PopupBlocker : Component
{
    private const int FirstOrder = 30000;

    private readonly List<Action> closing = [];
    private Canvas canvas = null!;
    private Button sheet = null!;

    public override void OnCreate()
    {
        RectTransform area = Widgets.Filling(Transform, "Sheet");
        canvas = area.Add<Canvas>();
        Widgets.Plate(area, Color.Clear, 0);
        sheet = area.Add<Button>();
        sheet.TakesFocus = false;
        // Ignore the second click of a double click, because the first one may have opened the popup.
        sheet.Clicked += () =>
        {
            if (!Interface.IsSecondClick) Pop();
        };
        area.Object.SetActive(false);
    }

    /// <summary>Returns the sorting order that places the popup just above the blocker.</summary>
    public int Push(Action close)
    {
        closing.Add(close);
        return Show() + 1;
    }

    public void Pop()
    {
        if (closing.Count == 0) return;
        Action close = closing[^1];
        closing.RemoveAt(closing.Count - 1);
        Show();
        close();
    }

    public void Clear()
    {
        while (closing.Count > 0) Pop();
    }

    private int Show()
    {
        canvas.Object.SetActive(closing.Count > 0);
        return canvas.SortingOrder = FirstOrder + 2 * Math.Max(0, closing.Count - 1);
    }
}
