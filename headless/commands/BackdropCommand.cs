using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Saves the scenery of a finale, without its road, as the still picture that slower machines show in its place.</summary>
internal sealed class BackdropCommand : ICommand
{
    /// <summary>As wide as the widest screens; others show its middle.</summary>
    private const int Width = 1260, Height = 540;

    public string Name => "backdrop";
    public string Usage => "LEVEL BEAT";

    public int Run(string[] arguments)
    {
        if (arguments is not [var level, var beat]) throw new UsageException("A level and a beat are needed");
        return LevelStage.Play(level, hasPictures: true, (run, host) =>
        {
            Window.SetSize(Width, Height);
            QelC.noHud = true;
            run.Load(level, fromTile: 0, auto: true);
            run.Start();
            run.PlayTo(Arguments.Number(beat, "BEAT"));
            HideRoad();
            host.RunFrame();
            string path = Path.Combine(Path.GetDirectoryName(BuiltInLevels.FileOf(level))!, StillScenery.FileName);
            host.SavePicture(path);
            Console.WriteLine(path);
        });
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
