/*
 * Adds two icon buttons at the right edge of a number field's area. The pick button only toggles
 * the static scnEditor.selectingFloorID, which all instances share, while the other selects the
 * tile whose number getNumber returns.
 */
namespace Tessaroon;

/// <summary>Buttons beside a tile number: one goes to the tile, the other lets the player pick a tile with a click.</summary>
public sealed class TileNumberButtons : QuorBase
{
    private const float ButtonSpacing = KitStyle.ControlHeight + KitStyle.Gap;
    /// <summary>
    /// Room for two buttons, each with a gap, which the field beside them must leave free.
    /// </summary>
    public const float Width = 2 * ButtonSpacing;

    public Button goToFloorButton = null!, linkFloorIDButton = null!;

    /// <param name="getNumber">Returns the number in the field.</param>
    public static TileNumberButtons Make(RectTransform area, Func<int> getNumber)
    {
        var buttons = new TileNumberButtons
        {
            linkFloorIDButton = AddButton(area, "Pick tile", "editor/inspector/pick", -ButtonSpacing),
            goToFloorButton = AddButton(area, "Go to tile", "editor/inspector/go-to", 0),
        };
        buttons.linkFloorIDButton.WithTooltip("editor.name.pickTile");
        buttons.goToFloorButton.WithTooltip("editor.name.goToTile");
        // Toggling means that a second click ends picking.
        buttons.linkFloorIDButton.Clicked += static () => scnEditor.selectingFloorID = !scnEditor.selectingFloorID;
        // The number is read at the click, so it is the field's content at that moment.
        buttons.goToFloorButton.Clicked += () => editor.SelectFloor(editor.floors[getNumber()]);
        return (TileNumberButtons)area.Object.Add(buttons);
    }

    /// <summary>
    /// Reads the flag on each update, so the tint also follows changes made outside this button.
    /// </summary>
    public override void Update() =>
        linkFloorIDButton.Graphic!.Color = scnEditor.selectingFloorID ? Palette.Sky : Color.White;

    private static Button AddButton(RectTransform area, string name, string icon, float x) => InspectorStyle.IconButton(
        Widgets.Area(area, name, new Vector2(1, 0.5f), new Vector2(x, 0), new Vector2(KitStyle.ControlHeight)), icon);
}
