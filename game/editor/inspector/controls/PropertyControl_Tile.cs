/*
 * Combines a text field for the offset with buttons for the tile it is relative to. Both child
 * controls get this control's propertyInfo, so each edits the same stored pair: it replaces its
 * own half and takes the other from the edited event.
 */
namespace Tessaroon;

/// <summary>Edits a reference to a tile: an offset from the event's own tile, the first or the last one.</summary>
public sealed class PropertyControl_Tile : PropertyControl
{
    public PropertyControl_Text inputField = null!;
    public PropertyControl_Toggle buttonsToggle = null!;

    public override float Height => 2 * KitStyle.ControlHeight + KitStyle.Gap;

    /// <summary>Setting the value shows it without storing it.</summary>
    public (int, TileRelativeTo) tileValue
    {
        get => (LevelValues.ToInt(inputField.text), QelUtils.ParseEnum(buttonsToggle.text, TileRelativeTo.ThisTile));
        set => (inputField.text, buttonsToggle.text) = (PropertyTexts.Of(value.Item1), value.Item2.ToString());
    }

    public override void Setup()
    {
        // An anchor of 1 puts the offset at the top, and 0 below puts the buttons at the bottom.
        // Height leaves one gap between them.
        inputField = AddControl<PropertyControl_Text>("Offset", 1);
        inputField.Setup();
        buttonsToggle = AddControl<PropertyControl_Toggle>("Relative to", 0);
        buttonsToggle.EnumSetup(nameof(TileRelativeTo), [.. Enum.GetNames<TileRelativeTo>()], localize: true, []);
        // Has to follow both setups, which fill the children's lists.
        selectables.AddRange([.. inputField.selectables, .. buttonsToggle.selectables]);
    }

    public override void Show(LevelEvent evnt) => tileValue = evnt.Get<(int, TileRelativeTo)>(propertyInfo.name);

    private T AddControl<T>(string name, float anchorY) where T : PropertyControl, new()
    {
        RectTransform line = SceneObject.MakeRect(name, Area).RectTransform;
        line.AnchorMin = new Vector2(0, anchorY);
        line.AnchorMax = new Vector2(1, anchorY);
        // With the pivot at the anchored edge, the line extends inwards from that edge of the
        // area.
        line.Pivot = new Vector2(0.5f, anchorY);
        line.SizeDelta = new Vector2(0, KitStyle.ControlHeight);
        // The properties are set before the control is added, because the setup calls that follow
        // read propertyInfo.
        return (T)line.Object.Add(new T
        {
            propertyInfo = propertyInfo, propertiesPanel = propertiesPanel, propertyTransform = propertyTransform,
        });
    }
}
