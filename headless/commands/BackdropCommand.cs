using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Saves the scenery of a world's last level, without its path, as the still picture that is shown at low visual quality.
/// </summary>
internal sealed class BackdropCommand : ICommand
{
    /// <summary>Size of the picture in pixels. It is very wide; narrower windows only show its middle.</summary>
    private const int Width = 1260, Height = 540;

    public string Name => "backdrop";
    public string Usage => "LEVEL BEAT [TAG]...";

    public int Run(string[] arguments)
    {
        if (arguments is not [var level, var beat, .. var swapped]) throw new UsageException("Expected a level and a beat");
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

    /// <summary>Shows the decorations with a tag if they are hidden, and hides them if they are visible.</summary>
    private static void Swap(string tag)
    {
        if (!scrDecorationManager.instance.taggedDecorations.TryGetValue(tag, out List<scrDecoration>? things))
            throw new UsageException($"No decoration of this level has the tag \"{tag}\"");
        foreach (scrDecoration thing in things) thing.SetOpacity(thing.opacity > 0 ? 0 : 1);
    }

    private static void HideRoad()
    {
        foreach (scrFloor tile in scrLevelMaker.instance.listFloors)
        {
            tile.Object.SetActive(false);
            tile.holdRenderer.OrNull()?.Object.SetActive(false);
        }
        // Only keep decorations that are attached to the screen. Others would float in the air without the path.
        foreach (scrDecoration thing in scrDecorationManager.instance.allDecorations)
            if (!thing.IsOnScreen) thing.Object.SetActive(false);
        foreach (scrPlanet planet in scrController.instance.planetarySystem.allPlanets) planet.Object.SetActive(false);
    }
}
