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
        if (arguments is not [var level, var beat, .. var toggledTags]) throw new UsageException("Expected a level and a beat");
        return LevelStage.Play(level, canDraw: true, (run, host) =>
        {
            Window.SetSize(Width, Height);
            QelC.noHud = true;
            run.Load(level, fromTile: 0, auto: true);
            run.Start();
            run.PlayToBeat(Arguments.ParseNumber(beat, "BEAT"));
            HidePath();
            Array.ForEach(toggledTags, ToggleDecorations);
            host.RunFrame();
            string path = Path.Combine(Path.GetDirectoryName(BuiltInLevels.FilePathOf(level))!, StillScenery.FileName);
            host.SaveScreenshot(path);
            Console.WriteLine(path);
        });
    }

    /// <summary>Shows the decorations with a tag if they are hidden, and hides them if they are visible.</summary>
    private static void ToggleDecorations(string tag)
    {
        if (!scrDecorationManager.instance.taggedDecorations.TryGetValue(tag, out List<scrDecoration>? decorations))
            throw new UsageException($"No decoration of this level has the tag \"{tag}\"");
        foreach (scrDecoration decoration in decorations) decoration.SetOpacity(decoration.opacity > 0 ? 0 : 1);
    }

    private static void HidePath()
    {
        foreach (scrFloor tile in scrLevelMaker.instance.listFloors)
        {
            tile.Object.SetActive(false);
            tile.holdRenderer.OrNull()?.Object.SetActive(false);
        }
        // Only keep decorations that are attached to the screen. Others would float in the air without the path.
        foreach (scrDecoration decoration in scrDecorationManager.instance.allDecorations)
            if (!decoration.IsPlacedOnScreen) decoration.Object.SetActive(false);
        foreach (scrPlanet planet in scrController.instance.planetarySystem.allPlanets) planet.Object.SetActive(false);
    }
}
