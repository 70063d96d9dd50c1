namespace Tessaroon;

/// <summary>A row for an event of a tile.</summary>
public sealed class ListItem_Event : ListItem
{
    public override void SetEvent(LevelEvent ev)
    {
        propertyControlList = editor.propertyControlEventsList!;
        base.SetEvent(ev);
        itemName.Content = Object.Name = ev.eventType.ToString();
        itemTypeImage.Sprite = GCS.levelEventIcons.GetValueOrDefault(ev.eventType);
    }

    public override void SelectItemButton() { }
}
