/*
 * Registers test scenes by name, each with a delegate that builds it, so Register itself sets up
 * no stage. Most builders call BuildStage for a play stage with a plain path, then add the
 * component under test to the stage's interface object. The puzzle room and the minesweeper scene
 * bring their own Build methods instead.
 */
namespace Tessaroon;

/// <summary>Small scenes in which parts of the story can be tried without their levels: `./play --scene SefTest`.</summary>
public static class StoryScenes
{
    private static readonly Color backgroundColor = Color.Hex("1B1638");

    public static void Register()
    {
        Scenes.Register(nameof(TemplateCutscene), BuildCutscene);
        // Makes one scene per key, so "T2-2" becomes "Talk T2-2". The lambda can't be static: it
        // captures the key, and each pass of the loop has its own.
        foreach (string level in LevelCutscenes.factories.Keys)
            Scenes.Register($"Talk {level}", () => BuildStage(12).Interface.Object.Add(new TalkStage { level = level }));
        Scenes.Register(SefStage.SceneName, static () => BuildStage(48).Interface.Object.Add(new SefStage()));
        Scenes.Register(SceneryStage.SceneName, static () => BuildStage(48).Interface.Object.Add(new SceneryStage()));
        Scenes.Register(DepthStage.SceneName, static () => BuildStage(48).Interface.Object.Add(new DepthStage()));
        Scenes.Register(MaskStage.SceneName, static () => BuildStage(48).Interface.Object.Add(new MaskStage()));
        Scenes.Register(CopiesStage.SceneName, static () => BuildStage(48).Interface.Object.Add(new CopiesStage()));
        Scenes.Register(FisheyeStage.SceneName, static () => BuildStage(48).Interface.Object.Add(new FisheyeStage()));
        Scenes.Register("ViewsTest", BuildViewEffects);
        Scenes.Register(CrackStage.SceneName, static () => BuildStage(12).Interface.Object.Add(new CrackStage()));
        Scenes.Register(PuzzleTestRoom.SceneName, PuzzleTestRoom.Build);
        Scenes.Register(GCNS.sceneMinesweeper, MinesweeperScene.Build);
    }

    /// <summary>Builds a straight path, with planets that wait for the first press.</summary>
    internal static PlayStage BuildStage(int tiles)
    {
        PlayStage stage = PlayStage.Build();
        stage.Camera.Bgcamstatic.ClearColor = backgroundColor;
        // A new array holds only zeros, so all tiles lead in the same direction: 12 gives twelve
        // angles of 0 degrees. StoryTestPath reads them in OnCreate, so they are set before Add.
        new SceneObject("Road").Add(new StoryTestPath { angles = new float[tiles] });
        return stage;
    }

    /// <summary>Combines all scenes that change the view.</summary>
    private static void BuildViewEffects()
    {
        // Built once and shared, so that all four effects act on the same stage and path.
        SceneObject holder = BuildStage(48).Interface.Object;
        holder.Add(new DepthStage());
        holder.Add(new MaskStage());
        holder.Add(new CopiesStage());
        holder.Add(new FisheyeStage());
    }

    private static void BuildCutscene()
    {
        BuildStage(12);
        new SceneObject("Background").Add<TemplateBG>();
        ScenePlan plan = ScenePlan.Load("template-cutscene");
        Vorivi_Sprite overseer = StoryFigures.AddSpeaker(plan.Find("overseer")!, StoryFigures.Overseer);
        // The dialog box and the speaker are set before the cutscene is added to the box's own
        // object, not to the interface.
        var cutscene = new TemplateCutscene { scene_assets = DialogBoxTemplate.Make(), characters = [overseer] };
        cutscene.scene_assets.Object.Add(cutscene);
    }
}
