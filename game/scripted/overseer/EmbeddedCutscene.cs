namespace Tessaroon;

/// <summary>
/// A conversation within a level: play goes on, and beats of the level advance the lines. The dialog box is small and at most
/// covers tiles that have been played already.
/// </summary>
public sealed class EmbeddedCutscene : PemmelCutsceneScript
{
    private const float TextScale = 0.62f, Margin = 40;
    private static readonly Vector2 boxSize = new(700, 140), textSize = new(650, 120);

    /// <summary>The lower left corner of any screen, because the path leads away from there.</summary>
    protected override Vector3 BoxPosition => new((boxSize - scene_assets.Object.RectTransform.Size) / 2 + new Vector2(Margin), 0);

    public static EmbeddedCutscene Make(SceneObject level)
    {
        scrDialogBox box = DialogBoxTemplate.Make();
        box.Transform.SetParent(level.Transform, keepWorldPosition: true);
        box.Resize(boxSize, textSize, TextScale);
        return (EmbeddedCutscene)box.Object.Add(new EmbeddedCutscene { scene_assets = box, canSkip = false, canAdvance = false });
    }

    /// <summary>Unlike other cutscenes, this one doesn't interrupt play.</summary>
    public override void Start() { }

    /// <summary>
    /// Hides and pauses the conversation before the first press and after a fail, when the game shows other text.
    /// </summary>
    public override void Update()
    {
        bool isVisible = controller.currentState is not (States.Start or States.Fail or States.Fail2);
        scene_assets.text.Enabled = scene_assets.bg.Enabled = isVisible;
        if (isVisible) base.Update();
    }

    public void Play(List<string> lines)
    {
        dialog = lines;
        StartScene();
    }
}
