/*
 * Reads the arguments and the script, starts the game on a headless host, opens the scene and
 * hands the steps to a SceneStepRunner one after the other. The first step that fails ends the
 * script. Whether the steps succeed or not, the state of the scene is then printed to standard
 * output, while messages go to standard error. The exit status is 0, or 1 if the scene can't be
 * opened or a step fails. Wrong arguments leave Run as a UsageException instead.
 */
using System.Text.RegularExpressions;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Runs a scene on the virtual clock, and carries out the steps in a file, one per line.</summary>
internal sealed partial class SceneCommand : ICommand
{
    public string Name => "scene";
    public string Usage => "NAME [LEVEL] --do FILE [--data FOLDER] [--phone]";
    public string Details => $"\nFILE has one step per line:{SceneStepRunner.Steps}";

    public int Run(string[] arguments)
    {
        Options options = Options.Read(arguments);
        if (options.DataFolder != null) AppFolders.Use(options.DataFolder);
        QelC.forceMobile = options.IsPhone;
        Log.SilenceConsole();
        // Standard error keeps these apart from the JSON that is printed at the end.
        Log.Written += static entry => { if (entry.Level >= LogLevel.Warning) Console.Error.WriteLine(entry.FullText); };
        // Comments are already stripped here, so a "shot" that is commented out doesn't turn on
        // drawing. Neither does text to type, because that step begins with "type".
        bool canDraw = Array.Exists(options.Steps, static step => step.StartsWith("shot", StringComparison.Ordinal));
        using var host = new HeadlessHost(canDraw: canDraw);
        QuorStartup.Startup();
        if (!Scenes.IsRegistered(options.Scene)) throw new UsageException($"There is no scene \"{options.Scene}\"");
        var runner = new SceneStepRunner(host);
        int status = 0;
        try
        {
            runner.Open(options.Scene, options.Level);
            status = RunSteps(options.Steps, runner);
        }
        catch (StepException error)
        {
            // RunSteps catches the errors of its steps, so only those of Open arrive here.
            Console.Error.WriteLine($"The scene could not be opened: {error.Message}");
            status = 1;
        }
        Console.WriteLine(SceneState.Describe());
        return status;
    }

    private static int RunSteps(string[] steps, SceneStepRunner runner)
    {
        for (int line = 0; line < steps.Length; line++)
        {
            if (steps[line].Length == 0) continue;
            try
            {
                runner.Do(steps[line]);
            }
            catch (Exception error)
            {
                // Catch all errors, so that the state of the scene is still printed.
                string reason = error is StepException ? error.Message : (error.InnerException ?? error).ToString();
                Console.Error.WriteLine($"Line {line + 1}, \"{steps[line]}\": {reason}");
                return 1;
            }
        }
        return 0;
    }

    /// <summary>Removes the comment and the surrounding spaces of a line. Text after "type" is kept as it is.</summary>
    internal static string StripComment(string line)
    {
        string step = line.TrimStart();
        // At the start of a line, # needs no space after it to begin a comment.
        if (step.StartsWith('#')) return "";
        // The lazy match stops at the first place where a comment or only spaces follow: shot Song
        // #1.png # title becomes shot Song #1.png. A quoted text is matched as a whole, so click
        // "a # b" stays complete.
        return step.StartsWith("type ", StringComparison.Ordinal) ? step : BeforeComment().Match(step).Value;
    }

    /// <summary>
    /// After a step, a comment begins with # between spaces, because files may be called "Song #1". Texts in quotes contain no
    /// comments.
    /// </summary>
    [GeneratedRegex("""^(?:"[^"]*"|.)*?(?=\s+#\s|\s*$)""")]
    private static partial Regex BeforeComment();

    private sealed record Options(string Scene, string? Level, string[] Steps, string? DataFolder, bool IsPhone)
    {
        public static Options Read(string[] arguments)
        {
            List<string> names = [];
            string? script = null, data = null;
            bool isPhone = false;
            for (int i = 0; i < arguments.Length; i++)
            {
                // The argument after --do or --data is taken as it stands, and a repeated option
                // replaces the earlier value.
                if (!arguments[i].StartsWith("--", StringComparison.Ordinal)) names.Add(arguments[i]);
                else if (arguments[i] == "--phone") isPhone = true;
                else if (i + 1 == arguments.Length) throw new UsageException($"\"{arguments[i]}\" needs a value");
                else if (arguments[i] == "--do") script = arguments[++i];
                else if (arguments[i] == "--data") data = arguments[++i];
                else throw new UsageException($"Unknown option \"{arguments[i]}\"");
            }
            if (names.Count is 0 or > 2 || script == null) throw new UsageException("Expected a scene and a file with steps");
            if (!File.Exists(script)) throw new UsageException($"There is no file {script}");
            // Empty lines and comments stay in the array as empty strings, so that an index plus 1
            // is the line number in the file, as RunSteps reports it.
            return new Options(names[0], names.ElementAtOrDefault(1), [.. File.ReadLines(script).Select(StripComment)], data, isPhone);
        }
    }
}
