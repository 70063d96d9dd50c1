/*
 * Holds the inside of a JSON object, without its outer braces, and checks it against the known
 * component names. Showing a value or finishing an edit runs UpdateError, which takes the message
 * and range from CheckText, writes the message below the field and colours the faulty letters;
 * further typing clears both. A component chosen in the sheet is appended to the text and then
 * stored. Subclasses can supply other rules through CheckText and the shared FindError.
 */
namespace Tessaroon;

/// <summary>
/// Edits a decoration's components as text, and reports errors. A sheet lists all components except screen filters.
/// </summary>
public class PropertyControl_Components : PropertyControl_LongText
{
    private const float FieldHeight = 128, MessageHeight = 28;
    private const int MaxQuotedLength = 16;

    private static readonly ControlColors errorColors =
        Widgets.ButtonColors with { Border = Palette.Coral, FocusBorder = Palette.Coral };

    /// <summary>
    /// Empty exactly while no error is shown, which ClearError relies on. Setup creates it, so the
    /// text can't be set earlier.
    /// </summary>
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
            UpdateError();
        }
    }

    public override void Setup()
    {
        base.Setup();
        inputField.Changed += _ => ClearError();
        inputField.ChangeCompleted += _ => UpdateError();
        RectTransform strip = SceneObject.MakeRect("Message", Area).RectTransform;
        strip.AnchorMin = Vector2.Zero;
        strip.AnchorMax = Vector2.UnitX;
        strip.Pivot = Vector2.Zero;
        strip.SizeDelta = new Vector2(0, MessageHeight);
        message = Widgets.Label(strip, KitStyle.UnitSize, TextAlign.Left, Font.SemiBold);
        message.Color = Palette.Coral;
        message.Wraps = false;
        // The message can quote what the player typed, so tags in it must appear literally.
        message.ReadsTags = false;
        message.MinFontSize = KitStyle.MinTextSize;
    }

    public void OpenSheet() => editor.componentsSheet.Open(AppendComponent);

    /// <summary>Appends a component, unless the text already contains it.</summary>
    private void AppendComponent(AddableBehaviour behaviour)
    {
        // Drops a trailing comma, because the line that joins the two parts adds its own.
        string existingText = text.TrimEnd().TrimEnd(',');
        if (existingText.Contains($"\"{behaviour.Name}\"")) return;
        text = existingText.Length == 0 ? behaviour.ExampleText : $"{existingText},\n{behaviour.ExampleText}";
        // Setting the text above only shows and checks it; this writes it into the event.
        Store(text);
    }

    protected override RectTransform MakeFieldArea()
    {
        RectTransform area = Widgets.StretchedArea(Area, "Input");
        area.OffsetMin = new Vector2(0, MessageHeight);
        return area;
    }

    protected virtual (string Message, int Start, int Length)? CheckText() => FindError(text);

    protected void UpdateError()
    {
        ClearError();
        // The pattern doesn't match null, so a valid text leaves the field cleared.
        if (CheckText() is not var (error, start, length)) return;
        message.Content = error;
        inputField.Colors = errorColors;
        for (int i = start; i < start + length; i++)
            inputField.TextComponent.MoveLetter(i, new LetterMove(Vector2.Zero, Color: Palette.Coral));
    }

    private void ClearError()
    {
        if (message.Content.Length == 0) return;
        message.Content = "";
        inputField.Colors = Widgets.ButtonColors;
        inputField.TextComponent.RestoreLetters();
    }

    /// <summary>
    /// Each value must itself be a JSON object: "Name": {} passes for a known name, "Name": 5
    /// doesn't.
    /// </summary>
    internal static (string Message, int Start, int Length)? FindError(string text) => FindError(
        text, static name => AddableBehaviours.Exists(name.Trim()), static (_, members) => members is Dictionary<string, object?>);

    /// <summary>The error message and the range of the faulty characters; null if the text is valid.</summary>
    protected static (string Message, int Start, int Length)? FindError(
        string text, Predicate<string> exists, Func<string, object?, bool> isReadable)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        try
        {
            var entries = (Dictionary<string, object?>)Json.Parse("{" + text + "}")!;
            foreach ((string name, object? value) in entries)
            {
                // A name written with escapes isn't found literally; the range then begins at 0
                // instead of -1.
                int start = Math.Max(0, text.IndexOf($"\"{name}\"", StringComparison.Ordinal));
                if (!exists(name))
                    return (QelString.Get("editor.components.unknown", ("name", name)), start, name.Length + 2);
                // Skips the name and its two quotes. For "Bloom": 5 the range begins at 0 + 5 + 2
                // = 7, so the message quotes ": 5".
                if (!isReadable(name, value)) return DescribeUnreadable(text, start + name.Length + 2);
            }
            return null;
        }
        catch (JsonFormatException error)
        {
            // Subtract the brace that was added before the text.
            return DescribeUnreadable(text, Math.Clamp(error.Position - 1, 0, text.Length));
        }
    }

    private static (string, int, int) DescribeUnreadable(string text, int start)
    {
        string rest = text[start..].Trim();
        if (rest.Length == 0) return (QelString.Get("editor.components.unfinished"), start, 0);
        string quoted = rest[..Math.Min(rest.Length, MaxQuotedLength)].ReplaceLineEndings(" ");
        // The quote is cut to 16 characters, but the marked range runs to the end of the text.
        return (QelString.Get("editor.components.unreadable", ("text", quoted)), start, text.Length - start);
    }
}
