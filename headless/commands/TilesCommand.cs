/*
 * Builds the tiles of a level without playing it and writes their values as JSON. Standard output
 * carries nothing else: load problems and warnings go to the error stream, and a level that cannot
 * be loaded gives exit code 2.
 */
using System.Globalization;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Prints the tiles of a level in path order, one JSON object per line.</summary>
internal sealed class TilesCommand : ICommand
{
    public string Name => "tiles";
    public string Usage => "LEVEL";

    public int Run(string[] arguments)
    {
        if (arguments.Length != 1) throw new UsageException("Expected a level");
        string level = arguments[0];
        // Standard output is reserved for the tiles.
        Log.SilenceConsole();
        if (LevelArgument.FindProblem(level) is { } problem)
        {
            Console.Error.WriteLine($"{level} cannot be loaded: {problem}");
            return 2;
        }
        // Subscribed before the host starts, so that warnings from starting and building also get
        // through although the console is silenced.
        Log.Written += static entry =>
        {
            if (entry.Level >= LogLevel.Warning) Console.Error.WriteLine(entry.Text);
        };
        using var host = new HeadlessHost();
        List<scrFloor> floors = LevelTiles.Build(level, host);

        // Declared after the host and so disposed before it. Disposal also writes out the buffered
        // last lines.
        using var output = new StreamWriter(Console.OpenStandardOutput());
        foreach (scrFloor floor in floors) Write(floor, output);
        return 0;
    }

    private static void Write(scrFloor floor, StreamWriter output)
    {
        System.Numerics.Vector3 position = floor.Transform.Position;
        // The decimal separator must be a point whatever the system's language. Coordinates are
        // floats widened to double, so 0.1 appears as 0.10000000149011612.
        output.Write($"{{\"seqID\":{floor.seqID},\"x\":{FormatNumber(position.X)},\"y\":{FormatNumber(position.Y)}");
        output.Write($",\"entryangle\":{FormatNumber(floor.entryangle)},\"exitangle\":{FormatNumber(floor.exitangle)}");
        output.Write($",\"angleLength\":{FormatNumber(floor.angleLength)},\"entryTime\":{FormatNumber(floor.entryTime)}");
        output.Write($",\"entryBeat\":{FormatNumber(floor.entryBeat)},\"speed\":{FormatNumber(floor.speed)}");
        output.Write($",\"isCCW\":{FormatBool(floor.isCCW)},\"midSpin\":{FormatBool(floor.midSpin)},\"holdLength\":{floor.holdLength}");
        output.Write($",\"numPlanets\":{floor.numPlanets},\"extraBeats\":{FormatNumber(floor.extraBeats)}}}\n");
    }

    /// <summary>Enough digits to read the same number back.</summary>
    private static string FormatNumber(double value) => value.ToString("R", CultureInfo.InvariantCulture);

    /// <summary>
    /// The standard text would be "True" or "False", which JSON doesn't allow.
    /// </summary>
    private static string FormatBool(bool value) => value ? "true" : "false";
}
