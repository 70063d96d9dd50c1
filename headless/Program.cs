/*
 * Looks up the command whose name equals the first argument, prepares folders, the random seed and
 * the registrations, and then runs it with the remaining arguments. The command's result becomes
 * the exit status. Without a known name, or after a UsageException, help goes to the error stream
 * and the status is 1.
 */
using Tessaroon;
using Tessaroon.Engine;
using Tessaroon.Probe;

ICommand[] commands =
[
    new PlayCommand(),
    new TilesCommand(),
    new ResaveCommand(),
    new ShotCommand(),
    new StripCommand(), new StartsCommand(), new BackdropCommand(),
    new SceneCommand(),
    new MixCommand(),
    new DeviceCommand(),
    new FuzzCommand(),
    new MonkeyCommand(),
];

ICommand? command = args.Length == 0 ? null : Array.Find(commands, candidate => candidate.Name == args[0]);
if (command == null)
{
    Console.Error.WriteLine("Usage:");
    foreach (ICommand known in commands) Console.Error.WriteLine($"  ./probe {known.Name} {known.Usage}");
    return 1;
}
AppFolders.UseTemporary();
// Use a fixed seed, so that repeating a command gives the same pictures.
Chance.Seed(1);
GameScenes.Register();
TileSheets.Register();
FigureSheets.Register();
ControlSheet.Register();
FilterSheets.Register();
ScenerySheets.Register();
try
{
    return command.Run(args[1..]);
}
catch (UsageException error)
{
    Console.Error.WriteLine($"{error.Message}. Usage: ./probe {command.Name} {command.Usage}{command.Details}");
    return 1;
}
