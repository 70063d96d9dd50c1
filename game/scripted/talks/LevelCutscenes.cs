/*
 * Chooses the talk for a level and builds its scene. Open makes the talk from its factory, asks
 * whether it should be shown, and only then loads the plan, attaches the camera and adds the
 * dialog box. The talk is filled with its figures before it joins the scene.
 */
namespace Tessaroon;

/// <summary>The talks before levels, by the names of the levels.</summary>
public static class LevelCutscenes
{
    internal static readonly Dictionary<string, Func<LevelCutscene>> factories = new()
    {
        ["T2-2"] = static () => new Cutscene2(),
        ["T2-3"] = static () => new Cutscene3(),
        ["T3-1"] = static () => new Cutscene4(),
        ["T4-1"] = static () => new Cutscene5a(),
        ["T4-2"] = static () => new Cutscene5b(),
        ["T4-3"] = static () => new Cutscene5c(),
        ["T4-4"] = static () => new Cutscene5d(),
        ["T4EX-X"] = static () => new Cutscene5e(),
        ["TP-1"] = static () => new Cutscene6(),
        ["T5-1"] = static () => new Cutscene7a(),
        ["T5-2"] = static () => new Cutscene7b(),
        ["T5-3"] = static () => new Cutscene7c(),
        ["T5-X"] = static () => new Cutscene7d(),
    };

    /// <summary>Opens the talk of a level if one is due. The level then waits until the last line has been read.</summary>
    public static void Open(string? level)
    {
        if (level == null || !factories.TryGetValue(level, out Func<LevelCutscene>? make)) return;
        LevelCutscene scene = make();
        // The conditions are instance members, so the talk has to be made first; if it isn't
        // shown, nothing has been loaded yet.
        if (!scene.shouldDisplay) return;
        ScenePlan plan = ScenePlan.Load("level-cutscene");
        scrCamera camera = scrCamera.instance;
        camera.Attach(plan.Transform);
        plan.Object.Add(new scrBackgroundSizeFollowCamera
        {
            startObjScale = camera.camsizenormal / scrCamera.DefaultCameraOrthoSize,
        });
        scene.scene_assets = DialogBoxTemplate.Make();
        scene.characters.Add(StoryFigures.AddSpeaker(Show(plan.Find(scene.Speaker)!), scene.Speaker));
        if (scene is MidspinCutscene midspinScene)
            midspinScene.midspins = [.. plan.FindAll("midspin").Select(static target => Vorivi_Sprite.AddTo(Show(target), []))];
        // Comes last because OnCreate already uses the speaker, and in a MidspinCutscene the
        // midspins too.
        scene.scene_assets.Object.Add(scene);
    }

    /// <summary>
    /// Returns its argument so that a figure can be activated within the call that uses it.
    /// </summary>
    private static SceneObject Show(SceneObject target)
    {
        target.SetActive(true);
        return target;
    }
}
