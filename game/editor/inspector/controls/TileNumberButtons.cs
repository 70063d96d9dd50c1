namespace Tessaroon;

/// <summary>Buttons beside a tile number: one goes to the tile, the other lets the player pick a tile with a click.</summary>
public sealed class TileNumberButtons : QuorBase
{
    private const float Pitch = KitLook.ControlHeight + KitLook.Gap;
    public const float Width = 2 * Pitch;

    public Button goToFloorButton = null!, linkFloorIDButton = null!;

    /// <param name="number">Returns the number in the field.</param>
    public static TileNumberButtons Make(RectTransform area, Func<int> number)
    {
        var buttons = new TileNumberButtons
        {
            linkFloorIDButton = AddButton(area, "Pick tile", "editor/inspector/pick", -Pitch),
            goToFloorButton = AddButton(area, "Go to tile", "editor/inspector/go-to", 0),
        };
        buttons.linkFloorIDButton.Named("editor.name.pickTile");
        buttons.goToFloorButton.Named("editor.name.goToTile");
        buttons.linkFloorIDButton.Clicked += static () => scnEditor.selectingFloorID = !scnEditor.selectingFloorID;
        buttons.goToFloorButton.Clicked += () => editor.SelectFloor(editor.floors[number()]);
        return (TileNumberButtons)area.Object.Add(buttons);
    }

    public override void Update() =>
        linkFloorIDButton.Graphic!.Color = scnEditor.selectingFloorID ? Palette.Sky : Color.White;

    private static Button AddButton(RectTransform area, string name, string icon, float place) => InspectorLook.IconButton(
        Widgets.Area(area, name, new Vector2(1, 0.5f), new Vector2(place, 0), new Vector2(KitLook.ControlHeight)), icon);
}
