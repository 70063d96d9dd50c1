/*
 * Shows the translated type, the tag and the icon of an event that belongs to a tile. The event
 * has no selection of its own here: the row counts as selected while its tile is, and a click
 * selects the tile first and then opens the event's panel.
 */
namespace Tessaroon;

/// <summary>A row for an event on a tile.</summary>
public sealed class ListItem_Event : ListItem
{
    /// <summary>
    /// Fixed, unlike in rows with side buttons, and leaves room for the tile button, which is 40
    /// wide and 8 from the edge.
    /// </summary>
    private const float RightMargin = 56;

    public static ListItem_Event Make(Transform parent)
    {
        RectTransform area = SceneObject.MakeRect("Event", parent).RectTransform;
        var item = new ListItem_Event();
        item.Build(area);
        foreach (Text text in new[] { item.itemName, item.itemTagText })
        {
            text.RectTransform.OffsetMax = new Vector2(-RightMargin, 0);
            text.MinFontSize = KitStyle.MinTextSize;
        }
        return (ListItem_Event)area.Object.Add(item);
    }

    public override void SetEvent(LevelEvent ev)
    {
        base.SetEvent(ev);
        itemName.Content = QelString.Get("editor." + ev.eventType);
        itemTagText.Content = ev.data.GetValueOrDefault("tag") as string ?? "";
        // A type without an icon gets null, so a reused row doesn't keep the icon of its previous
        // event.
        itemTypeImage.Sprite = GCS.levelEventIcons.GetValueOrDefault(ev.eventType);
    }

    /// <summary>Whether the event's tile is selected.</summary>
    public override bool IsSelected() => editor.selectedFloors.Exists(floor => floor.seqID == sourceLevelEvent.floor);

    /// <summary>Selects the event's tile and opens the event's panel.</summary>
    public override void SelectItemButton()
    {
        SelectFloorButton();
        editor.levelEventsPanel.ShowPanelOfEvent(sourceLevelEvent);
    }
}
