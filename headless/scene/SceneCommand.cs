using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Runs a scene on the virtual clock and does with it what a file says, a step a line.</summary>
internal sealed class SceneCommand : ICommand
{
    public string Name => "scene";
    public string Usage => "NAME [LEVEL] --do FILE [--data FOLDER]";

    public int Run(string[] arguments)
    {
        Options options = Options.Read(arguments);
        if (options.DataFolder != null) AppFolders.Use(options.DataFolder);
        Log.SilenceConsole();
        Log.Written += static entry => { if (entry.Level >= LogLevel.Error) Console.Error.WriteLine(entry.Stack ?? entry.Text); };
        bool hasPictures = Array.Exists(options.Steps, static step => step.StartsWith("shot ", StringComparison.Ordinal));
        using var host = new HeadlessHost(hasPictures: hasPictures);
        QuorStartup.Startup();
        if (!Scenes.IsRegistered(options.Scene)) throw new UsageException($"No scene is called \"{options.Scene}\"");
        var hand = new SceneHand(host);
        int status = 0;
        try
        {
            hand.Open(options.Scene, options.Level);
            status = RunSteps(options.Steps, hand);
        }
        catch (StepException error)
        {
            Console.Error.WriteLine($"The scene could not be opened: {error.Message}");
            status = 1;
        }
        Console.WriteLine(SceneState.Tell());
        return status;
    }

    private static int RunSteps(string[] steps, SceneHand hand)
    {
        for (int line = 0; line < steps.Length; line++)
        {
            string step = steps[line].Trim();
            if (step.Length == 0 || step[0] == '#') continue;
            try
            {
                hand.Do(step);
            }
            catch (StepException error)
            {
                Console.Error.WriteLine($"Line {line + 1}, \"{step}\": {error.Message}");
                return 1;
            }
        }
        return 0;
    }

    private sealed record Options(string Scene, string? Level, string[] Steps, string? DataFolder)
    {
        public static Options Read(string[] arguments)
        {
            List<string> names = [];
            string? script = null, data = null;
            for (int i = 0; i < arguments.Length; i++)
            {
                if (!arguments[i].StartsWith("--", StringComparison.Ordinal)) names.Add(arguments[i]);
                else if (i + 1 == arguments.Length) throw new UsageException($"\"{arguments[i]}\" lacks its value");
                else if (arguments[i] == "--do") script = arguments[++i];
                else if (arguments[i] == "--data") data = arguments[++i];
                else throw new UsageException($"\"{arguments[i]}\" is no option");
            }
            if (names.Count is 0 or > 2 || script == null) throw new UsageException("A scene and a file of steps are needed");
            if (!File.Exists(script)) throw new UsageException($"There is no file {script}");
            return new Options(names[0], names.ElementAtOrDefault(1), File.ReadAllLines(script), data);
        }
    }
}
