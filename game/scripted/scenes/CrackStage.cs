namespace Tessaroon;

/// <summary>The sky cracks in stages while an arrow points there. A text appears at the end.</summary>
public sealed class CrackStage : Component
{
    public const string SceneName = "CrackTest";
    private const int Stages = 4;

    [Part] private SceneObject crack = null!, crackLight = null!, crackLines = null!, arrow = null!;
    [Part] private SpriteRenderer arrowHead = null!, arrowShadow = null!;

    public override void OnCreate()
    {
        ScenePlan plan = ScenePlan.Load("crack");
        plan.Give(this);
        FrameSheet stages = Content.LoadDrawing("figures/crack")!;
        var breaking = (Crack)crack.Add(new Crack
        {
            crack = MakeStages(crackLines, stages.Row("crack")), mask = MakeStages(crackLight, stages.Row("mask")),
            tbcText = MakeText(),
        });
        crack.SetActive(false);
        var pointing = (MenuArrow)arrow.Add(new MenuArrow { arrow = arrowHead, shadow = arrowShadow });
        for (int i = 0; i < Stages; i++)
        {
            int stage = i;
            Tweens.Call(i + 1, () => breaking.DoCrack(stage)).WithTarget(this);
        }
        Tweens.Call(0.5f, () => pointing.FadeIn(0.3f)).WithTarget(this);
        Tweens.Call(Stages, () => pointing.FadeOut(0.3f)).WithTarget(this);
        // In English, the crack shows a text of its own.
        if (QelString.language != SystemLanguage.English)
            Tweens.Call(Stages, () => breaking.FadeText(1)).WithTarget(this);
    }

    private static Vorivi_Sprite MakeStages(SceneObject thing, IEnumerable<Sprite> frames)
    {
        Vorivi_Sprite sprite = Vorivi_Sprite.AddTo(thing, frames);
        sprite.animate = false;
        return sprite;
    }

    private static Text MakeText()
    {
        RectTransform page = SceneObject.Rect("To Be Continued").RectTransform;
        page.Add<Canvas>();
        RectTransform area = Widgets.Area(page, "Text", new Vector2(0.5f), new Vector2(0, 240), new Vector2(900, 80));
        return Widgets.Label(area, 44, TextAlign.Centre);
    }
}
