namespace Tessaroon;

/// <summary>
/// Edits a decoration's components as text, and reports errors. A sheet lists all components except screen filters.
/// </summary>
public class PropertyControl_Components : PropertyControl_LongText
{
    private const float FieldHeight = 128, MessageHeight = 28;
    private const int ShownLetters = 16;

    private static readonly ControlColors faulty =
        Widgets.ButtonColors with { Edge = Palette.Coral, FocusEdge = Palette.Coral };

    private Text message = null!;

    /// <summary>Whether the help button opens the sheet.</summary>
    public virtual bool HasSheet => true;
    public override float Height => FieldHeight + MessageHeight;

    public override string text
    {
        get => base.text;
        set
        {
            base.text = value;
            ShowFault();
        }
    }

    public override void Setup()
    {
        base.Setup();
        inputField.Changed += _ => ClearFault();
        inputField.Ended += _ => ShowFault();
        RectTransform strip = SceneObject.Rect("Message", Area).RectTransform;
        (strip.AnchorMin, strip.AnchorMax, strip.Pivot) = (Vector2.Zero, Vector2.UnitX, Vector2.Zero);
        strip.SizeDelta = new Vector2(0, MessageHeight);
        message = Widgets.Label(strip, KitLook.UnitSize, TextAlign.Left, Font.SemiBold);
        (message.Color, message.Wraps, message.ReadsTags, message.SmallestSize) = (Palette.Coral, false, false, KitLook.SmallestSize);
    }

    public void OpenSheet() => editor.componentsSheet.Open(Write);

    /// <summary>Appends a component, unless the text already contains it.</summary>
    private void Write(AddableBehaviour behaviour)
    {
        string before = text.TrimEnd().TrimEnd(',');
        if (before.Contains($"\"{behaviour.Name}\"")) return;
        text = before.Length == 0 ? behaviour.Text : $"{before},\n{behaviour.Text}";
        Store(text);
    }

    protected override RectTransform MakeFieldArea()
    {
        RectTransform area = Widgets.Filling(Area, "Input");
        area.OffsetMin = new Vector2(0, MessageHeight);
        return area;
    }

    protected virtual (string Words, int Start, int Length)? CheckText() => FindFault(text);

    protected void ShowFault()
    {
        ClearFault();
        if (CheckText() is not var (words, start, length)) return;
        message.Content = words;
        inputField.Colors = faulty;
        for (int i = start; i < start + length; i++)
            inputField.Letters.MoveLetter(i, new LetterMove(Vector2.Zero, Color: Palette.Coral));
    }

    private void ClearFault()
    {
        if (message.Content.Length == 0) return;
        message.Content = "";
        inputField.Colors = Widgets.ButtonColors;
        inputField.Letters.RestoreLetters();
    }

    internal static (string Words, int Start, int Length)? FindFault(string text) => FindFault(
        text, static name => AddableBehaviours.Exists(name.Trim()), static (_, members) => members is Dictionary<string, object?>);

    /// <summary>The error message and the range of the faulty characters; null if the text is valid.</summary>
    protected static (string Words, int Start, int Length)? FindFault(
        string text, Predicate<string> exists, Func<string, object?, bool> isReadable)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        try
        {
            var entries = (Dictionary<string, object?>)Json.Parse("{" + text + "}")!;
            foreach ((string name, object? value) in entries)
            {
                int start = Math.Max(0, text.IndexOf($"\"{name}\"", StringComparison.Ordinal));
                if (!exists(name))
                    return (QelString.Get("editor.components.unknown", ("name", name)), start, name.Length + 2);
                if (!isReadable(name, value)) return Unreadable(text, start + name.Length + 2);
            }
            return null;
        }
        catch (JsonFormatException error)
        {
            // Subtract the brace that was added before the text.
            return Unreadable(text, Math.Clamp(error.Position - 1, 0, text.Length));
        }
    }

    private static (string, int, int) Unreadable(string text, int start)
    {
        string rest = text[start..].Trim();
        if (rest.Length == 0) return (QelString.Get("editor.components.unfinished"), start, 0);
        string shown = rest[..Math.Min(rest.Length, ShownLetters)].ReplaceLineEndings(" ");
        return (QelString.Get("editor.components.unreadable", ("text", shown)), start, text.Length - start);
    }
}
