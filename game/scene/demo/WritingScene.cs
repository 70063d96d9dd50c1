/*
 * Stacks the samples of a table from top to bottom, then adds larger lines that try outline,
 * shadow and changes to single letters. Build tracks the distance from the top edge, and AddLine
 * turns it into a pinned area and returns the text, so that Build can style it further.
 */
namespace Tessaroon;

/// <summary>
/// Shows the writing systems of all the game's languages, with tags, outlines and shadows: `./probe shot WritingScene
/// 1=writing.png`.
/// </summary>
public static class WritingScene
{
    public const string Name = "WritingScene";

    /// <summary>
    /// Some rows repeat the same Han characters with another Language, because Japanese and Chinese
    /// fonts draw the same code points differently.
    /// </summary>
    private static readonly (string Content, float Size, Font Font)[] lines =
    [
        ("Hamburgefonstiv — Æ ß 0123456789", 30, Font.Bold),
        ("Tiếng Việt: Ở đây có những chữ cái đẹp, ngưỡng · Čeština: Příliš žluťoučký kůň", 24, Font.Regular),
        ("Кириллица: Съешь ещё этих мягких французских булок · Ελληνικά: ψυχοφθόρα", 24, Font.SemiBold),
        ("日本語：直角と骨、返す刀で海に曜日を刻む。パーフェクト！", 24, Font.Regular),
        ("한국어: 완벽! 리듬을 맞춰 행성을 돌리세요", 24, Font.Regular),
        ("简体中文：直角与骨，返回海边的每一天。完美！", 24, Font.Regular with { Language = "zh-Hans" }),
        ("繁體中文：直角與骨，返回海邊的每一天。完美！", 24, Font.Regular with { Language = "zh-Hant" }),
        ("直 角 骨 返 海 社 曜 in Japan", 24, Font.Regular with { Language = "ja" }),
        ("直 角 骨 返 海 社 曜 in China", 24, Font.Regular with { Language = "zh-Hans" }),
        ("Nested <b>bold <i>both <color=#5fe0b0>mint <size=30>large</size></color></i></b> <i>slanted 斜體</i> <color=lightblue>named</color> <noparse><b>raw</b></noparse> a < b", 24, Font.Regular),
        ("13 units: The last change is not in the file yet. 最后的更改尚未保存。", 13, Font.Regular),
        ("15 units: The last change is not in the file yet. 最後の変更は保存されていません。", 15, Font.SemiBold),
    ];

    public static void Build()
    {
        new SceneObject("Camera").Add<Camera>().ClearColor = Color.Hex("#2b2148");
        SceneObject canvas = SceneObject.MakeRect("Canvas");
        canvas.Add<Canvas>();
        float top = 20;
        foreach ((string content, float size, Font font) in lines)
        {
            AddLine(canvas, content, size, font, top);
            // Size 24 advances by 16 + 26.4 = 42.4 units, more than the 36 units of its area. From
            // size 40 upwards, areas would touch or overlap.
            top += 16 + size * 1.1f;
        }
        Text outlined = AddLine(canvas, "Perfect! Zu früh 完璧 완벽", 52, Font.Bold, top);
        outlined.Color = Color.Hex("#5fe0b0");
        outlined.OutlineWidth = 5;
        outlined.OutlineColor = Color.Hex("#12142a");
        // Shares its row with the outlined text: both areas have the same place and width, but
        // this one is aligned to the right.
        Text shaded = AddLine(canvas, "Shadow below", 52, Font.Bold, top);
        shaded.Align = TextAlign.TopRight;
        shaded.ShadowOffset = new Vector2(0, -4);
        shaded.ShadowColor = Color.Black.WithAlpha(0.5f);
        shaded.ShadowSoftness = 3;
        Text waving = AddLine(canvas, "Letters wave, lean and shine", 30, Font.Bold, top + 70);
        waving.IsUnderlined = true;
        waving.OutlineWidth = 3;
        // The indices count spaces too: 0 to 11 cover "Letters wave", and 23 to 27 below cover
        // "shine". If the text changes, both ranges must change with it.
        for (int i = 0; i < 12; i++) waving.MoveLetter(i, new LetterMove(new Vector2(0, 6 * MathF.Sin(i)), 8 * MathF.Cos(i)));
        for (int i = 23; i < 28; i++) waving.MoveLetter(i, new LetterMove(default, Color: Color.Hex("#ffd25f")));
    }

    private static Text AddLine(SceneObject canvas, string content, float size, Font font, float top)
    {
        SceneObject area = SceneObject.MakeRect("Line", canvas.Transform);
        // The corner (0, 1) is the top left and y points upwards, so the distance from the top is
        // negated.
        area.RectTransform.Pin(Vector2.UnitY, new Vector2(40, -top), new Vector2(1200, 1.5f * size));
        var text = area.Add<Text>();
        text.Content = content;
        text.Size = size;
        text.Font = font;
        text.Align = TextAlign.TopLeft;
        return text;
    }
}
