using Tessaroon;
using Tessaroon.Engine;

try
{
    using var host = new WindowHost("Tessaroon");
    GameScenes.Register();
    Begin();
    host.Run();
    return 0;
}
catch (InvalidOperationException error)
{
    Console.Error.WriteLine($"Tessaroon cannot start. {error.Message}");
    return 1;
}

// A start that fails is shown in the window, with a report to send.
static void Begin()
{
    try
    {
        QuorStartup.Startup();
        Scenes.Load(DemoScene.Name);
    }
    catch (Exception error)
    {
        Log.Exception(error);
    }
}
