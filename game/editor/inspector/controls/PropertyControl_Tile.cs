namespace Tessaroon;

/// <summary>Edits a reference to a tile: an offset from the event's own tile, the first or the last one.</summary>
public sealed class PropertyControl_Tile : PropertyControl
{
    public PropertyControl_Text inputField = null!;
    public PropertyControl_Toggle buttonsToggle = null!;

    public override float Height => 2 * KitLook.ControlHeight + KitLook.Gap;

    /// <summary>Setting the value shows it without storing it.</summary>
    public (int, TileRelativeTo) tileValue
    {
        get => (LevelValues.ToInt(inputField.text), QelUtils.ParseEnum(buttonsToggle.text, TileRelativeTo.ThisTile));
        set => (inputField.text, buttonsToggle.text) = (PropertyTexts.Of(value.Item1), value.Item2.ToString());
    }

    public override void Setup()
    {
        inputField = AddPart<PropertyControl_Text>("Offset", 1);
        inputField.Setup();
        buttonsToggle = AddPart<PropertyControl_Toggle>("Relative to", 0);
        buttonsToggle.EnumSetup(nameof(TileRelativeTo), [.. Enum.GetNames<TileRelativeTo>()], localize: true, []);
        selectables.AddRange([.. inputField.selectables, .. buttonsToggle.selectables]);
    }

    public override void Show(LevelEvent evnt) => tileValue = evnt.Get<(int, TileRelativeTo)>(propertyInfo.name);

    private T AddPart<T>(string name, float pin) where T : PropertyControl, new()
    {
        RectTransform line = SceneObject.Rect(name, Area).RectTransform;
        (line.AnchorMin, line.AnchorMax, line.Pivot) = (new Vector2(0, pin), new Vector2(1, pin), new Vector2(0.5f, pin));
        line.SizeDelta = new Vector2(0, KitLook.ControlHeight);
        return (T)line.Object.Add(new T
        {
            propertyInfo = propertyInfo, propertiesPanel = propertiesPanel, propertyTransform = propertyTransform,
        });
    }
}
