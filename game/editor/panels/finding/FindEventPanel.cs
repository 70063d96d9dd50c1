/*
 * Wraps the list of events in a side panel with a title. Make builds everything and attaches the
 * component to the panel's object, and Open shows the panel and readies the search field for
 * typing.
 */
namespace Tessaroon;

/// <summary>The panel with the searchable list of all events.</summary>
public sealed class FindEventPanel : QuorBase
{
    private const float TitleHeight = 56;

    private PropertyControl_EventsList list = null!;

    public SidePanel Side { get; private set; } = null!;

    public static FindEventPanel Make(Transform parent)
    {
        SidePanel side = SidePanel.Make(parent, "Find Event", 0.5f, new Vector2(400, 560));
        KitStyle.PanelBackground(side.Area);
        Text title = Widgets.Label(Widgets.Area(side.Area, "Title", new Vector2(0.5f, 1), Vector2.Zero, new Vector2(360, TitleHeight)),
            KitStyle.TitleSize, TextAlign.Left);
        title.Content = QelString.Get("editor.shortcuts.ToggleFindEventPanel");
        RectTransform body = Widgets.StretchedArea(side.Area, "Body");
        // Keeps the height of the title free at the top, so that the list begins below it.
        body.OffsetMax = new Vector2(0, -TitleHeight);
        var list = PropertyControl_EventsList.Make(Widgets.StretchedArea(body, "List"));
        // Keep the focus, so that further typing changes the search instead of adding tiles.
        list.searchField.Submitted += list.searchField.Focus;
        return (FindEventPanel)side.Object.Add(new FindEventPanel { Side = side, list = list });
    }

    public void Open()
    {
        // Comes before the focus, because the panel's object is inactive while closed and Show
        // activates it at once.
        Side.Show(true);
        list.searchField.Focus();
    }
}
