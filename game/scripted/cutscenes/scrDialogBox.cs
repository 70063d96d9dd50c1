namespace Tessaroon;

/// <summary>The box in which figures speak. <see cref="PemmelCutsceneScript"/> fills it.</summary>
public sealed class scrDialogBox : Component
{
    public Text text = null!;
    public Image bg = null!;
    /// <summary>Shown when a press continues the dialog.</summary>
    public Image nxt = null!;
    private float fullWidth;

    public override void OnCreate() => fullWidth = text.RectTransform.SizeDelta.X;

    /// <summary>Changes the size, for dialogs that must leave the path visible.</summary>
    public void Resize(Vector2 boxSize, Vector2 textSize, float textScale)
    {
        bg.RectTransform.SizeDelta = boxSize;
        text.RectTransform.SizeDelta = textSize / textScale;
        text.Transform.LocalScale = new Vector3(textScale);
        fullWidth = text.RectTransform.SizeDelta.X;
    }

    /// <summary>Gives the text's lines nearly the same length: a last line of a single word reads badly.</summary>
    public void BalanceLines()
    {
        const int steps = 7;
        Width = fullWidth;
        if (text.LineCount < 2) return;
        float height = Height, enough = fullWidth, tooNarrow = 0;
        for (int i = 0; i < steps; i++)
        {
            float width = Width = (enough + tooNarrow) / 2;
            // A different height means that the text needs another line or smaller letters at this width.
            if (Height != height) tooNarrow = width;
            else enough = width;
        }
        Width = enough;
    }

    private float Height => text.TextBounds.Max.Y - text.TextBounds.Min.Y;
    private float Width
    {
        get => text.RectTransform.SizeDelta.X;
        set => text.RectTransform.SizeDelta = text.RectTransform.SizeDelta with { X = value };
    }
}
