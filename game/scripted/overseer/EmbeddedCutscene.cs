namespace Tessaroon;

/// <summary>Speech within a level: play goes on, and the level's beats lead from line to line.</summary>
public sealed class EmbeddedCutscene : PemmelCutsceneScript
{
    public static EmbeddedCutscene Make(SceneObject level)
    {
        scrDialogBox box = DialogBoxTemplate.Make();
        box.Transform.SetParent(level.Transform, keepWorldPosition: true);
        return (EmbeddedCutscene)box.Object.Add(new EmbeddedCutscene { scene_assets = box, canSkip = false, canAdvance = false });
    }

    /// <summary>It never holds play.</summary>
    public override void Start() { }

    public void Begin(List<string> lines)
    {
        dialog = lines;
        StartScene();
    }
}
