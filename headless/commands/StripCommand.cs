/*
 * Plays a level once on auto-play and adds a captioned picture to a contact sheet at each
 * requested beat. The beats are sorted first, so that this one run can pass them in turn, and the
 * sheet is saved while the host still exists.
 */
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Draws several beats of a level on auto-play into one picture, to compare with its storyboard.</summary>
internal sealed class StripCommand : ICommand
{
    private readonly ContactSheet sheet = new();

    public string Name => "strip";
    public string Usage => "LEVEL [WIDTHxHEIGHT] [--calm] [--low] BEAT... [-o FILE.png]";

    public int Run(string[] arguments)
    {
        string path = "strip.png";
        if (arguments is [.., "-o", var file]) (path, arguments) = (file, arguments[..^2]);
        (int width, int height) = Arguments.TakeSize(ref arguments);
        bool hasReducedEffects = arguments.Contains("--calm"), hasLowQuality = arguments.Contains("--low");
        // Except works on sets, so a beat that is written twice in the same way is drawn once.
        arguments = [.. arguments.Except(["--calm", "--low"])];
        if (arguments.Length < 2) throw new UsageException("Expected a level and at least one beat");
        double[] beats = [.. arguments.Skip(1).Select(static beat => Arguments.ParseNumber(beat, "BEAT")).Order()];
        return LevelStage.Play(arguments[0], canDraw: true, (run, host) =>
        {
            Window.SetSize(width, height);
            // Set before loading, so that the level is already built with these settings.
            if (hasReducedEffects) Persistence.visualEffects = VisualEffects.Minimum;
            if (hasLowQuality) Persistence.visualQuality = VisualQuality.Low;
            host.Draws = false;
            run.Load(arguments[0], fromTile: 0, auto: true);
            run.Start();
            foreach (double beat in beats) AddPicture(beat, run, host);
            sheet.Save(path, host);
        });
    }

    private void AddPicture(double beat, LevelRun run, HeadlessHost host)
    {
        run.PlayToBeat(beat);
        // No pixels are passed, so the run must stand at this beat when the picture is added.
        sheet.Add($"Beat {beat}");
    }
}
