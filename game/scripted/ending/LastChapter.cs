namespace Tessaroon;

/// <summary>Sets up the crack in the paper sky of the morning hub, and the figures at the end of the path.</summary>
internal static class LastChapter
{
    private const float CrackScale = 1.4f;
    private static readonly Vector3 crackPosition = new(29, -10, 0);

    /// <summary>Called when the hub has its path and credits; on phones, it has neither.</summary>
    /// <param name="hub">The morning hub.</param>
    /// <param name="triggerFloor">The tile that starts the ending; null on phones, which have a screen for it.</param>
    /// <param name="credits">What moves aside for the ending.</param>
    public static void AddTo(scnPemmelMenu0 hub, scrFloor? triggerFloor, List<Transform> credits)
    {
        ScenePlan plan = ScenePlan.Load("last-chapter");
        var scene = new Cutscene8
        {
            hub = hub, scene_assets = DialogBoxTemplate.Make(), triggerFloor = triggerFloor, credits = credits,
            characters = [StoryFigures.AddSpeaker(plan.Find("overseer")!, StoryFigures.Overseer)],
            crack = QuorBase.isMobile ? null : MakeCrack(),
        };
        plan.AssignParts(scene);
        scene.scene_assets.Object.Add(scene);
    }

    /// <summary>The crack is behind the worlds, and behind the lower edge of the morning sky.</summary>
    private static Crack MakeCrack()
    {
        Crack crack = CrackTemplate.Make();
        crack.Transform.Position = crackPosition;
        foreach (Vorivi_Sprite part in (ReadOnlySpan<Vorivi_Sprite>)[crack.mask, crack.crack])
            part.Transform.LocalScale = new Vector3(CrackScale);
        (crack.mask.render.SortingLayerName, crack.mask.render.SortingOrder) = ("Bg", 11);
        (crack.crack.render.SortingLayerName, crack.crack.render.SortingOrder) = ("Bg", 12);
        // Make the crack breathe: somebody sleeps behind the sky.
        crack.mask.Add<Breathing>();
        return crack;
    }
}
