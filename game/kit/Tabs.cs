/*
 * Builds a row of buttons of which one is coloured as selected. Make lays out the row and calls
 * Add for the options in order, so an option's index is its position in the list. A click runs
 * Select, which sets SelectedIndex and then raises Changed; code that sets SelectedIndex itself
 * only recolours the buttons.
 */
namespace Tessaroon;

/// <summary>Selects one of a few options that are all visible, such as the choices of a setting.</summary>
public sealed class Tabs : Component
{
    private const float Margin = 3;
    private readonly List<(Button Button, Text Label)> options = [];
    private int selectedIndex;

    /// <summary>Raised when the player selects another option, with its index.</summary>
    public event Action<int>? Changed;

    /// <summary>
    /// Builds a new list at each read, so keep the result when using it repeatedly.
    /// </summary>
    public IReadOnlyList<Button> Buttons => options.ConvertAll(static option => option.Button);

    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            // The index is stored before the loop, because UpdateColors compares with it. The
            // range is not checked: an index without an option, such as -1, shows them all as
            // unselected.
            selectedIndex = value;
            for (int i = 0; i < options.Count; i++) UpdateColors(i);
        }
    }

    public bool IsInteractable
    {
        set
        {
            foreach ((Button button, _) in options) button.IsInteractable = value;
        }
    }

    public static Tabs Make(RectTransform area, params string[] optionKeys) =>
        Make(area, [.. optionKeys.Select(static key => (key, QelString.Get(key)))]);

    /// <param name="options">The name of each option's object, and the text on it.</param>
    public static Tabs Make(RectTransform area, (string Name, string Text)[] options)
    {
        Widgets.Plate(area, Palette.Field, KitStyle.CornerRadius);
        var row = area.Add<Layout>();
        row.FillsCrossAxis = true;
        row.Padding = new Edges(Margin);
        row.Gap = 2 * Margin;
        var tabs = area.Add<Tabs>();
        foreach ((string name, string text) in options) tabs.Add(name, text);
        // The index is 0 already, but the setter gives the new buttons and labels their first
        // colours.
        tabs.SelectedIndex = 0;
        return tabs;
    }

    private void Add(string name, string text)
    {
        // Taken before the option joins the list, so it equals its later position. The click
        // handler captures this local, which differs for each call.
        int index = options.Count;
        RectTransform area = SceneObject.MakeRect(name, Object.Transform).RectTransform;
        area.AnchorMax = Vector2.One;
        Image plate = Widgets.Plate(area, Color.White, KitStyle.CornerRadius - 2);
        Text label = KitStyle.ControlText(area, "Text", TextAlign.Centre, KitStyle.LabelSize, inset: 4);
        (label.Content, label.MinFontSize) = (text, KitStyle.MinTextSize);
        var button = area.Add<Button>();
        (button.Graphic, button.Label) = (plate, label);
        button.Clicked += () => Select(index);
        options.Add((button, label));
    }

    private void Select(int index)
    {
        // A click on the selected option changes nothing and raises no event.
        if (index == selectedIndex) return;
        SelectedIndex = index;
        Changed?.Invoke(index);
    }

    private void UpdateColors(int index)
    {
        (Button button, Text label) = options[index];
        button.Colors = index == selectedIndex ? KitStyle.SelectedOptionColors : KitStyle.FlatButtonColors;
        label.Color = index == selectedIndex ? Palette.Ink : Palette.Dim;
    }
}
