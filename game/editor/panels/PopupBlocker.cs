namespace Tessaroon;

/// <summary>An invisible layer under small popups. A click outside the topmost popup closes it and does nothing else.</summary>
public sealed class PopupBlocker : Component
{
    private const int FirstSortingOrder = 30000;

    private readonly List<Action> closeActions = [];
    private Canvas canvas = null!;
    private Button backdrop = null!;

    public override void OnCreate()
    {
        RectTransform area = Widgets.StretchedArea(Transform, "Sheet");
        canvas = area.Add<Canvas>();
        Widgets.Plate(area, Color.Clear, 0);
        backdrop = area.Add<Button>();
        backdrop.TakesFocus = false;
        // Ignore the second click of a double click, because the first one may have opened the popup.
        backdrop.Clicked += () =>
        {
            if (!Interface.IsSecondClick) Pop();
        };
        area.Object.SetActive(false);
    }

    /// <summary>Returns the sorting order that places the popup just above the blocker.</summary>
    public int Push(Action close)
    {
        closeActions.Add(close);
        return UpdateCanvas() + 1;
    }

    public void Pop()
    {
        if (closeActions.Count == 0) return;
        Action close = closeActions[^1];
        closeActions.RemoveAt(closeActions.Count - 1);
        UpdateCanvas();
        close();
    }

    public void Clear()
    {
        while (closeActions.Count > 0) Pop();
    }

    private int UpdateCanvas()
    {
        canvas.Object.SetActive(closeActions.Count > 0);
        return canvas.SortingOrder = FirstSortingOrder + 2 * Math.Max(0, closeActions.Count - 1);
    }
}
