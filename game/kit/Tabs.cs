namespace Tessaroon;

/// <summary>Selects one of a few options that are all visible, such as the choices of a setting.</summary>
public sealed class Tabs : Component
{
    private const float Margin = 3;
    private readonly List<(Button Button, Text Label)> options = [];
    private int chosen;

    /// <summary>Raised when the player selects another option, with its index.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<Button> Buttons => options.ConvertAll(static option => option.Button);

    public int Chosen
    {
        get => chosen;
        set
        {
            chosen = value;
            for (int i = 0; i < options.Count; i++) Show(i);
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
        Widgets.Plate(area, Palette.Field, KitLook.Corner);
        var row = area.Add<Layout>();
        (row.FillsAcross, row.Padding, row.Gap) = (true, new Edges(Margin), 2 * Margin);
        var tabs = area.Add<Tabs>();
        foreach ((string name, string text) in options) tabs.Add(name, text);
        tabs.Chosen = 0;
        return tabs;
    }

    private void Add(string name, string text)
    {
        int index = options.Count;
        RectTransform place = SceneObject.Rect(name, Object.Transform).RectTransform;
        place.AnchorMax = Vector2.One;
        Image plate = Widgets.Plate(place, Color.White, KitLook.Corner - 2);
        Text label = KitLook.Writing(place, "Text", TextAlign.Centre, KitLook.LabelSize, inset: 4);
        (label.Content, label.SmallestSize) = (text, KitLook.SmallestSize);
        var button = place.Add<Button>();
        (button.Graphic, button.Label) = (plate, label);
        button.Clicked += () => Choose(index);
        options.Add((button, label));
    }

    private void Choose(int index)
    {
        if (index == chosen) return;
        Chosen = index;
        Changed?.Invoke(index);
    }

    private void Show(int index)
    {
        (Button button, Text label) = options[index];
        button.Colors = index == chosen ? KitLook.Chosen : KitLook.Offered;
        label.Color = index == chosen ? Palette.Ink : Palette.Dim;
    }
}
