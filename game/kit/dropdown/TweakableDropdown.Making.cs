/*
 * Make builds the text field, the arrow button and the hidden list under the given area, then
 * connects them in one component and adds it. The other parts of the class work on these objects,
 * so they are assigned before the component is added.
 */
namespace Tessaroon;

/// <summary>Creates the parts of a dropdown.</summary>
public sealed partial class TweakableDropdown
{
    private const int SortingOrder = 500;
    private const float ListMargin = 4;

    /// <param name="enumType">The enumeration whose texts name the values in the player's language.</param>
    /// <param name="soundItemTemplate">Called for each item in a list of hit sounds, to add something beside its name.</param>
    public static TweakableDropdown Make(
        RectTransform area, IEnumerable<string> values, string enumType = "", Action<TweakableDropdownItem>? soundItemTemplate = null)
    {
        RectTransform box = Widgets.StretchedArea(area, "Input");
        RectTransform arrow = Widgets.Area(area, "Arrow", new Vector2(1, 0.5f), Vector2.Zero, new Vector2(KitStyle.ControlHeight));
        RectTransform icon = Widgets.StretchedArea(arrow, "Icon", 8);
        Widgets.Plate(arrow, Color.Clear);
        RectTransform list = SceneObject.MakeRect("List", area).RectTransform;
        list.Object.SetActive(false);
        // Its own canvas draws the list above its neighbours, but below the colour picker, which
        // starts at 600.
        list.Add<Canvas>().SortingOrder = SortingOrder;
        Image plate = Widgets.Plate(list, Palette.Field, KitStyle.CornerRadius);
        (plate.BorderWidth, plate.BorderColor) = (KitStyle.BorderWidth, Palette.Line);
        RectTransform window = Widgets.StretchedArea(list, "Window", ListMargin);
        SmoothScrollRect scroll = SmoothScrollRect.Make(window, wheelStep: 88);
        // The values are copied, so adding or removing items leaves the caller's collection alone.
        // ReloadList uses soundItemTemplate only if enumType is "HitSound".
        var dropdown = new TweakableDropdown
        {
            inputField = KitFields.Make(box), dropdownButton = arrow.Add<Button>(), list = list,
            dropdownScroll = scroll.Get<ScrollView>()!, itemValues = [.. values], enumTypeString = enumType,
            localizeEnumStrings = enumType.Length > 0, TakesFocus = false,
            hitSoundDropdownItemTemplate = soundItemTemplate,
        };
        dropdown.dropdownButton.Graphic = Widgets.Icon(icon, "chevron-down", Palette.Dim);
        // CloseIfFocusLost closes the list when something else is selected, so the button must not
        // take the focus.
        dropdown.dropdownButton.TakesFocus = false;
        dropdown.dropdownScrollDragHandler = (TweakableDropdownScrollDragHandler)list.Object.Add(
            new TweakableDropdownScrollDragHandler { dropdown = dropdown });
        if (enumType == nameof(Ease)) dropdown.easeGraph = EaseGraphRenderer.Make(box, KitStyle.ControlHeight + 5, Palette.Sky);
        area.Object.Add(dropdown);
        // Adding the component may already have loaded the items. With no values, this still
        // creates the two message items.
        if (dropdown.items.Count == 0) dropdown.ReloadList();
        return dropdown;
    }
}
