/*
 * Shows a level's text on a canvas, with the colour, opacity and font of its event.
 * SetUpAppearance only stores colour and opacity; ApplyColor combines them and passes the result
 * to the text. The canvas is enabled only while the decoration is switched on and the combined
 * colour isn't fully transparent, so SetVisible and ApplyColor both end in UpdateVisibility.
 */
namespace Tessaroon;

/// <summary>A text that a level places (AddText events).</summary>
public sealed class scrTextDecoration : scrDecoration
{
    /// <summary>Each character takes a kilobyte, and level files may contain millions.</summary>
    private const int MaxCharacters = 10_000;

    public Text text = null!;
    public Canvas canvas = null!;
    /// <summary>
    /// Size and spacing before the font's own factors. SetFont multiplies from these, so changing
    /// fonts repeatedly doesn't add up.
    /// </summary>
    public int startingSize;
    public float startingSpacing;

    public override string gameObjectName => sourceLevelEvent["decText"] as string ?? "";

    public override string decorationName => gameObjectName is { Length: > 0 } text ? text : QelString.EmptyValueText("editor.noText");

    public override void SetVisible(bool visible)
    {
        rendererEnabled = visible;
        UpdateVisibility();
    }

    public override float GetAlpha() => text.Color.A;

    public override void SetDepth(int depth) => Sort(canvas, depth);

    public override void ApplyColor()
    {
        // An alpha of 0.5 at opacity 0.5 gives 0.25. UpdateVisibility reads rendererColor, so it
        // has to be called after this.
        text.Color = rendererColor = color.WithAlpha(color.A * opacity);
        UpdateVisibility();
    }

    /// <summary>Replaces tabs, which may come with pasted texts: fonts don't show them, and words would run together.</summary>
    public void SetText(string newText) => text.Content = newText.Truncate(MaxCharacters)!.Replace("\t", "    ");

    public void SetFont(FontName fontName)
    {
        // Named fonts take only the font itself from gc; their scale and line spacing come from
        // enFontData.
        FontData fontData = fontName == FontName.Default ? QelString.fontData : QelString.enFontData;
        text.Font = fontName switch
        {
            FontName.Arial => gc.arialFont,
            FontName.ComicSansMS => gc.comicSansMSFont,
            FontName.CourierNew => gc.courierNewFont,
            FontName.Georgia => gc.georgiaFont,
            FontName.Impact => gc.impactFont,
            FontName.TimesNewRoman => gc.timesNewRomanFont,
            _ => fontData.font,
        };
        text.Size = MathF.Round(fontData.fontScale * startingSize);
        text.LineSpacing = fontData.lineSpacing * startingSpacing;
    }

    protected override void SetUpAppearance(LevelEvent ev)
    {
        color = QelUtils.HexToColor(ev.GetString("color"));
        opacity = ev.GetFloat("opacity") / 100;
        SetText(ev.GetString("decText") ?? "");
        SetFont(ev.Get<FontName>("font"));
    }

    protected override Vector2 ClickSize => text.PreferredSize;

    private void UpdateVisibility() => canvas.Enabled = rendererEnabled && rendererColor.A > 0;
}
