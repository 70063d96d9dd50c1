namespace Tessaroon;

/// <summary>
/// Speech within a level: play goes on, and the level's beats lead from line to line. Its box is small and hangs over what has been
/// walked already.
/// </summary>
public sealed class EmbeddedCutscene : PemmelCutsceneScript
{
    private const float TextScale = 0.62f, Margin = 40;
    private static readonly Vector2 boxSize = new(700, 140), textSize = new(650, 120);

    /// <summary>In the lower left corner of any screen: the road leads away from there.</summary>
    protected override Vector3 BoxPlace => new((boxSize - scene_assets.Object.RectTransform.Size) / 2 + new Vector2(Margin), 0);

    public static EmbeddedCutscene Make(SceneObject level)
    {
        scrDialogBox box = DialogBoxTemplate.Make();
        box.Transform.SetParent(level.Transform, keepWorldPosition: true);
        box.Resize(boxSize, textSize, TextScale);
        return (EmbeddedCutscene)box.Object.Add(new EmbeddedCutscene { scene_assets = box, canSkip = false, canAdvance = false });
    }

    /// <summary>It never holds play.</summary>
    public override void Start() { }

    /// <summary>It makes way for the words that ask for a press, and is silent meanwhile.</summary>
    public override void Update()
    {
        bool isSeen = controller.currentState is not (States.Start or States.Fail or States.Fail2);
        scene_assets.text.Enabled = scene_assets.bg.Enabled = isSeen;
        if (isSeen) base.Update();
    }

    public void Begin(List<string> lines)
    {
        dialog = lines;
        StartScene();
    }
}
