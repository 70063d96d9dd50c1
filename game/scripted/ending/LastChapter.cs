namespace Tessaroon;

/// <summary>Sets up the tear in the morning's paper sky, and those who meet at the end of the road.</summary>
internal static class LastChapter
{
    private const float TearSize = 1.4f;
    private static readonly Vector3 tear = new(29, -10, 0);

    /// <summary>Called when the hub's road and credits are there.</summary>
    /// <param name="hub">The morning.</param>
    /// <param name="triggerFloor">Where the ending begins; phones have a screen for it.</param>
    /// <param name="credits">What steps aside then.</param>
    public static void Open(scnPemmelMenu0 hub, scrFloor? triggerFloor, List<Transform> credits)
    {
        ScenePlan plan = ScenePlan.Load("last-chapter");
        var scene = new Cutscene8
        {
            hub = hub, scene_assets = DialogBoxTemplate.Make(), triggerFloor = triggerFloor, credits = credits,
            characters = [StoryFigures.Speaker(plan.Find("overseer")!, StoryFigures.Overseer)],
            crack = QuorBase.isMobile ? null : TearSky(),
        };
        plan.Give(scene);
        scene.scene_assets.Object.Add(scene);
    }

    /// <summary>Behind the worlds, and behind the hem of the day.</summary>
    private static Crack TearSky()
    {
        Crack crack = CrackTemplate.Make();
        crack.Transform.Position = tear;
        foreach (Vorivi_Sprite part in (ReadOnlySpan<Vorivi_Sprite>)[crack.mask, crack.crack])
            part.Transform.LocalScale = new Vector3(TearSize);
        (crack.mask.render.SortingLayerName, crack.mask.render.SortingOrder) = ("Bg", 11);
        (crack.crack.render.SortingLayerName, crack.crack.render.SortingOrder) = ("Bg", 12);
        // Somebody sleeps behind it.
        crack.mask.Add<Breathing>();
        return crack;
    }
}
