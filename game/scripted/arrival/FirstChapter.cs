namespace Tessaroon;

/// <summary>Sets up the first chapter above the bed: its figures, its arrows, and what falls at the end.</summary>
internal static class FirstChapter
{
    /// <summary>Height of the arrows to the worlds: just below the path.</summary>
    private const float ArrowsY = 11.2f;

    /// <summary>Called when the hub has its path and worlds.</summary>
    public static void AddTo(scnPemmelMenu1 hub, HubPath path)
    {
        ScenePlan plan = ScenePlan.Load("first-chapter");
        ScenePlan curtain = ScenePlan.Load("first-chapter-cover");
        hub.camera.Attach(curtain.Transform);
        curtain.Object.Add(new scrBackgroundSizeFollowCamera
        {
            startObjScale = hub.camera.camsizenormal / scrCamera.DefaultCameraOrthoSize,
        });
        var scene = new Cutscene1
        {
            hub = hub, scene_assets = DialogBoxTemplate.Make(),
            characters =
            [
                StoryFigures.AddSpeaker(plan.Find("overseer")!, StoryFigures.Overseer),
                StoryFigures.AddSpeaker(plan.Find("dedezod")!, StoryFigures.Dedezod),
            ],
            triggerFloors = path.FindAll('!'), letterDropTile = path[20, 12], spawnFloor = path[9, 11], allFloors = [.. path.All],
            t1Portal = scrPortal.portals["T1"], t2Portal = scrPortal.portals["T2"], t3Portal = scrPortal.portals["T3"],
            arrowT1 = ArrowTemplate.Make(7, ArrowsY, 180), arrowT2 = ArrowTemplate.Make(11, ArrowsY, 0),
            arrowT3a = ArrowTemplate.Make(13, ArrowsY, 0), arrowT3b = ArrowTemplate.Make(19, ArrowsY, 0),
            arrowExit = ArrowTemplate.Make(10, 9, -90),
            cover = curtain.Find("cover")!.Transform,
        };
        foreach (string world in (ReadOnlySpan<string>)["T1", "T2", "T3"])
            foreach (scrFloor? entrance in (ReadOnlySpan<scrFloor?>)[path.EntranceTo(world), path.TrialEntranceTo(world)])
                if (entrance != null) scene.entrances.Add((world, entrance));
        plan.AssignParts(scene);
        plan.Object.Add(scene);
    }
}
