using Tessaroon;
using Tessaroon.Engine;

try
{
    using var host = new WindowHost("Tessaroon");
    GameScenes.Register();
    Scenes.Load(DemoScene.Name);
    host.Run();
    return 0;
}
catch (InvalidOperationException error)
{
    Console.Error.WriteLine($"Tessaroon cannot start. {error.Message}");
    return 1;
}
