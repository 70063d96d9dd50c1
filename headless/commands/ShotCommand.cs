using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Runs a scene and saves screenshots at the given times.</summary>
internal sealed class ShotCommand : ICommand
{
    // Half a frame, so that a rounding error doesn't delay a screenshot to the next frame.
    private const double ToleranceSeconds = 0.5 / 60;

    public string Name => "shot";
    public string Usage => "SCENE [WIDTHxHEIGHT] SECONDS=FILE.png...";

    public int Run(string[] arguments)
    {
        if (arguments.Length < 2) throw new UsageException("Expected a scene and at least one picture");
        if (!Scenes.IsRegistered(arguments[0])) throw new UsageException($"There is no scene \"{arguments[0]}\"");
        var shots = new Shots();
        (int width, int height) = Arguments.TakeSize(ref arguments);
        foreach (string argument in arguments[1..]) shots.Add(argument);

        using var host = new HeadlessHost(width, height, canDraw: true);
        QuorStartup.Startup();
        Window.SetSize(width, height);
        Scenes.Load(arguments[0]);
        host.RunFrame();
        while (shots.HasPending && host.RunFrame()) shots.TakeDue(Time.SinceSceneLoad + ToleranceSeconds, host);
        return 0;
    }
}
