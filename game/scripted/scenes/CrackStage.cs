/*
 * Plays a crack in four stages on a timeline of delayed calls, which OnCreate schedules once. The
 * plan has to fill the part fields first, because the crack and arrow scripts are built from them.
 * The arrow fades in after 0.5 seconds and out after 4, at the same time as the last stage.
 */
namespace Tessaroon;

/// <summary>The sky cracks in stages while an arrow points there. A text appears at the end.</summary>
public sealed class CrackStage : Component
{
    public const string SceneName = "CrackTest";
    private const int StageCount = 4;

    [Part] private SceneObject crack = null!, crackLight = null!, crackLines = null!, arrow = null!;
    [Part] private SpriteRenderer arrowHead = null!, arrowShadow = null!;

    public override void OnCreate()
    {
        ScenePlan plan = ScenePlan.Load("crack");
        plan.AssignParts(this);
        FrameSheet stages = Content.LoadDrawing("figures/crack")!;
        var crackScript = (Crack)crack.Add(new Crack
        {
            crack = AddStageSprite(crackLines, stages.GetFrames("crack")), mask = AddStageSprite(crackLight, stages.GetFrames("mask")),
            tbcText = MakeText(),
        });
        crack.SetActive(false);
        var menuArrow = (MenuArrow)arrow.Add(new MenuArrow { arrow = arrowHead, shadow = arrowShadow });
        for (int i = 0; i < StageCount; i++)
        {
            // The call runs after the loop has ended, so it needs its own copy. Capturing i would
            // pass 4 to each call.
            int stage = i;
            // Stages 0 to 3 follow after 1, 2, 3 and 4 seconds.
            Tweens.Call(i + 1, () => crackScript.DoCrack(stage)).WithTarget(this);
        }
        Tweens.Call(0.5f, () => menuArrow.FadeIn(0.3f)).WithTarget(this);
        Tweens.Call(StageCount, () => menuArrow.FadeOut(0.3f)).WithTarget(this);
        // In English, the crack shows a text of its own.
        if (QelString.language != SystemLanguage.English)
            Tweens.Call(StageCount, () => crackScript.FadeText(1)).WithTarget(this);
    }

    private static Vorivi_Sprite AddStageSprite(SceneObject target, IEnumerable<Sprite> frames)
    {
        Vorivi_Sprite sprite = Vorivi_Sprite.AddTo(target, frames);
        // The frames are stages of the crack, so they must not advance by themselves.
        sprite.animate = false;
        return sprite;
    }

    private static Text MakeText()
    {
        RectTransform page = SceneObject.MakeRect("To Be Continued").RectTransform;
        page.Add<Canvas>();
        RectTransform area = Widgets.Area(page, "Text", new Vector2(0.5f), new Vector2(0, 240), new Vector2(900, 80));
        return Widgets.Label(area, 44, TextAlign.Centre);
    }
}
