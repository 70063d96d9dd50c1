namespace Tessaroon;

/// <summary>
/// A line in the story's hubs about the world that the planet is in front of. Some hubs only describe one of their worlds later.
/// </summary>
public sealed class scrFlavourTextThyrn : LocationText
{
    public bool unlockedWorldT3, beatWorldT4;
    /// <summary>Whether the planet is on the lower of two paths.</summary>
    public bool bottomRow;

    public override void OnCreate()
    {
        base.OnCreate();
        unlockedWorldT3 = IsComplete("T1") && IsComplete("T2");
        beatWorldT4 = IsComplete("T4");
    }

    protected override void UpdateTextFor((int X, int Y) tile)
    {
        bottomRow = controller.camy.positionState is PositionState.PemmelMenu0BottomLane or PositionState.PemmelMenu2BottomLane
            or PositionState.PemmelMenu3BottomLane;
        UpdateAnchors(bottomRow);
        foreach (string world in GCNS.allWorlds)
        {
            if (!QelUtils.IsPemmel(world) || !IsAtPortal(world, tile)) continue;
            if (sceneName == GCNS.scenePemmelMenu2 && world == "T4" && !beatWorldT4)
            {
                UpdateAnchors(atTop: false);
                text.Content = "???";
                return;
            }
            if (!HasDescription(world)) continue;
            if (IsTextAtTop(world) is { } atTop) UpdateAnchors(atTop);
            ShowText(world);
            return;
        }
        ShowText(null);
    }

    protected override string TextKeyFor(string world) =>
        scrPortal.portals[world].locked ? "levelSelect.locked" : $"world{world}.description";

    private bool HasDescription(string world) => sceneName switch
    {
        GCNS.scenePemmelMenu0 => true,
        GCNS.scenePemmelMenu1 => world is "T1" or "T2" || (world == "T3" && unlockedWorldT3),
        GCNS.scenePemmelMenu2 => world is "T1" or "T2" or "T3" or "T4",
        GCNS.scenePemmelMenu3 => world is "T1" or "T2" or "T3" or "T4" or "T5",
        _ => false,
    };

    /// <summary>Whether the text is at the top of the screen; null if that doesn't depend on the world.</summary>
    private static bool? IsTextAtTop(string world) => sceneName switch
    {
        GCNS.scenePemmelMenu0 => world.EndsWith("EX", StringComparison.Ordinal),
        GCNS.scenePemmelMenu2 => true,
        GCNS.scenePemmelMenu3 => world != "T5",
        _ => null,
    };

    private static bool IsComplete(string world) => worldData.ContainsKey(world) && Persistence.IsWorldComplete(world);
}
