using Tessaroon;
using Tessaroon.Engine;

string? level = args.FirstOrDefault(static argument => !argument.StartsWith("--"));
if (level != null && !File.Exists(level))
{
    Console.Error.WriteLine($"There is no level file {level}");
    return 2;
}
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
void Begin()
{
    try
    {
        if (args.Contains("--phone")) QelC.forceMobile = true;
        QuorStartup.Startup();
        if (level != null) GCS.customLevelPaths = [Path.GetFullPath(level)];
        else GCS.internalLevelName = "1-1";
        Scenes.Load(GCNS.sceneGame);
    }
    catch (Exception error)
    {
        Log.Exception(error);
    }
}
