using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Runs a scene and writes what a player would see at some moments.</summary>
internal sealed class ShotCommand : ICommand
{
    // Half a frame: a moment that falls on a frame must not miss it by rounding.
    private const double Tolerance = 0.5 / 60;

    public string Name => "shot";
    public string Usage => "SCENE [WIDTHxHEIGHT] SECONDS=FILE.png...";

    public int Run(string[] arguments)
    {
        if (arguments.Length < 2) throw new UsageException("A scene and a picture are needed");
        if (!Scenes.IsRegistered(arguments[0])) throw new UsageException($"No scene is called \"{arguments[0]}\"");
        var shots = new Shots();
        (int width, int height) = Arguments.TakeSize(ref arguments);
        foreach (string argument in arguments[1..]) shots.Add(argument);

        using var host = new HeadlessHost(width, height, hasPictures: true);
        QuorStartup.Startup();
        Window.SetSize(width, height);
        Scenes.Load(arguments[0]);
        host.RunFrame();
        while (shots.AreLeft && host.RunFrame()) shots.Take(Time.SinceSceneLoad + Tolerance, host);
        return 0;
    }
}
