using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Saves the scenery of a finale, without its road, as the still picture that slower machines show in its place.</summary>
internal sealed class BackdropCommand : ICommand
{
    /// <summary>As wide as the widest screens; others show its middle.</summary>
    private const int Width = 1260, Height = 540;

    public string Name => "backdrop";
    public string Usage => "LEVEL BEAT [TAG]...";

    public int Run(string[] arguments)
    {
        if (arguments is not [var level, var beat, .. var swapped]) throw new UsageException("A level and a beat are needed");
        return LevelStage.Play(level, hasPictures: true, (run, host) =>
        {
            Window.SetSize(Width, Height);
            QelC.noHud = true;
            run.Load(level, fromTile: 0, auto: true);
            run.Start();
            run.PlayTo(Arguments.Number(beat, "BEAT"));
            HideRoad();
            Array.ForEach(swapped, Swap);
            host.RunFrame();
            string path = Path.Combine(Path.GetDirectoryName(BuiltInLevels.FileOf(level))!, StillScenery.FileName);
            host.SavePicture(path);
            Console.WriteLine(path);
        });
    }

    /// <summary>What comes later than the picture is there, and what is there is gone.</summary>
    private static void Swap(string tag)
    {
        if (!scrDecorationManager.instance.taggedDecorations.TryGetValue(tag, out List<scrDecoration>? things))
            throw new UsageException($"Nothing in this level is tagged {tag}");
        foreach (scrDecoration thing in things) thing.SetOpacity(thing.opacity > 0 ? 0 : 1);
    }

    private static void HideRoad()
    {
        foreach (scrFloor tile in scrLevelMaker.instance.listFloors)
        {
            tile.Object.SetActive(false);
            tile.holdRenderer.OrNull()?.Object.SetActive(false);
        }
        // What stands beside the road would float where there is none.
        foreach (scrDecoration thing in scrDecorationManager.instance.allDecorations)
            if (!thing.IsOnScreen) thing.Object.SetActive(false);
        foreach (scrPlanet planet in scrController.instance.planetarySystem.allPlanets) planet.Object.SetActive(false);
    }
}
