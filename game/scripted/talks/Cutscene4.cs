namespace Tessaroon;

/// <summary>Dedezod has seen an island without a path, and the camera moves there.</summary>
public sealed class Cutscene4 : LevelCutscene
{
    private const float ToIslandSeconds = 2, ToPlayerSeconds = 1;
    /// <summary>Moves the view so that the field is beside Dedezod and above the dialog box.</summary>
    private static readonly Vector3 viewOffset = new(2.4f, -0.9f, 0);

    public override string Speaker => StoryFigures.Dedezod;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene3_1;
    protected override bool isDue => !Persistence.IsWorldComplete("T3");
    protected override IEnumerable<string> TextKeys => NumberedKeys("T3.1", 4);

    public override void OnCreate()
    {
        base.OnCreate();
        runnables["Skippable"] = () => canSkip = true;
        runnables["Unskippable"] = () => canSkip = false;
        runnables["ShowIsland"] = ShowIsland;
        runnables["BackFromIsland"] = BackFromIsland;
    }

    /// <summary>Moves the camera to the level's open field.</summary>
    public void ShowIsland()
    {
        List<scrFloor> island = World.FindAll<scrFloor>().FindAll(static floor => floor.freeroamGenerated);
        if (island.Count == 0) return;
        var cameraFocus = new SceneObject("Island");
        cameraFocus.Transform.Position = viewOffset;
        foreach (scrFloor tile in island) cameraFocus.Transform.Position += tile.Transform.Position / island.Count;
        controller.MoveCameraToObject(cameraFocus, ToIslandSeconds, Ease.Linear, 0);
    }

    public void BackFromIsland() => controller.MoveCameraToPlayer(ToPlayerSeconds, Ease.InOutCubic, 0);
}
