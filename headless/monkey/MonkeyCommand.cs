using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Tests a scene with random input. Reports, for example, errors in the log, and levels that were lost or changed without being
/// edited. The steps that led there are saved as a script for <c>scene</c>.
/// </summary>
internal sealed class MonkeyCommand : ICommand
{
    private const string Practice = "practice", DefaultLevel = "1-1";
    /// <summary>Time after which the game returns from another scene to the tested one.</summary>
    private const double MaxSecondsAway = 6;
    /// <summary>Number of steps in a playtest after which editing continues.</summary>
    private const int MaxPlaytestSteps = 8;
    /// <summary>How many steps the monkey takes between visits to the map, and how many it may need to get there.</summary>
    private const int StepsBetweenMapVisits = 100, MaxStepsToMap = 60;

    /// <summary>Steps that lead to the map. They are repeated if necessary; those that aren't possible yet are skipped.</summary>
    private static readonly string[]
        editorExit =
        [
            // Leaving the settings from a row takes Escape twice. After the first, Ctrl+Q would select a row again.
            "key Escape", "wait 0.5", "key Escape", "wait 0.5", "key Ctrl+Q", "wait 0.5", "click @editor.dialog.discard",
            "click @editor.agreement.decline", "wait 2",
        ],
        sceneExit = ["key Escape", "wait 0.5", "click @Quit", "wait 2", "click 2 700"],
        pauseExit = ["wait 1", "key Escape"];

    private readonly HashSet<string> problems = [];
    private readonly List<string> steps = [];
    /// <summary>The number of steps in each scene, because a run that is stuck in one place proves nothing.</summary>
    private readonly Dictionary<string, int> stepsByScene = [];
    private string runName = "";
    /// <summary>Whether all worlds are complete, which also opens everything that depends on them.</summary>
    private bool isGameComplete;

    public string Name => "monkey";
    public string Usage => "SCENE|practice MINUTES SEED [--phone] [--won]";

    public int Run(string[] arguments)
    {
        QelC.forceMobile = arguments.Contains("--phone");
        isGameComplete = arguments.Contains("--won");
        arguments = [.. arguments.Where(static word => word is not ("--phone" or "--won"))];
        if (arguments.Length != 3) throw new UsageException("Expected a scene, minutes of game time and a seed");
        runName = $"{arguments[0]}-{arguments[2]}";
        Log.SilenceConsole();
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) ReportProblem(entry.FullText);
        };
        // Keep the game from opening other programs.
        Environment.SetEnvironmentVariable("PATH", "");
        Play(arguments[0], 60 * Arguments.ParseNumber(arguments[1], "MINUTES"), (int)Arguments.ParseNumber(arguments[2], "SEED"));
        Console.WriteLine($"Problems found: {problems.Count}");
        return problems.Count == 0 ? 0 : 3;
    }

    private void Play(string scene, double seconds, int seed)
    {
        var watch = Stopwatch.StartNew();
        var levels = new ProtectedLevels();
        var stepGenerator = new MonkeyStepGenerator(new Random(seed), Path.GetDirectoryName(levels.DraftPath)!);
        double played = 0;
        for (int start = 0; played < seconds; start++)
        {
            // If the monkey has quit the game, start it again with what was saved.
            GameLoop.Reset();
            steps.Clear();
            Chance.Seed(seed + start);
            using var host = new HeadlessHost();
            QuorStartup.Startup();
            // Skip messages that only appear once, because they block everything after them.
            Persistence.acceptedAgreement = Persistence.displayedCLSIntro = true;
            if (isGameComplete) Persistence.Complete100();
            var runner = new SceneStepRunner(host);
            runner.Do(RecordStep("slow"));
            played += PlayUntilTimeoutOrQuit(scene, runner, stepGenerator, levels, seconds - played);
        }
        Console.WriteLine($"{runName}: {played / 60:0.#} minutes of game time in {watch.Elapsed.TotalSeconds:0} s, {stepGenerator.Count} steps: "
            + string.Join(", ", stepsByScene.OrderByDescending(static visit => visit.Value)));
    }

    /// <summary>Returns the game time that has passed, in seconds, at least 1.</summary>
    private double PlayUntilTimeoutOrQuit(string scene, SceneStepRunner runner, MonkeyStepGenerator stepGenerator, ProtectedLevels levels,
        double seconds)
    {
        double begin = Time.RealNow, lastTimeInScene = begin;
        int played = 0;
        string sceneName = scene == Practice ? GCNS.sceneGame : scene;
        Enter();
        while (Time.RealNow - begin < seconds && !Application.IsQuitting)
        {
            played = scnEditor.instance.OrNull() is { initialized: true, playMode: true } ? played + 1 : 0;
            RunIfPossible(() => runner.Do(RecordStep(played > MaxPlaytestSteps ? "key Escape" : stepGenerator.NextStep())));
            foreach (string problem in levels.FindProblems()) ReportProblem(problem);
            stepsByScene[QuorBase.sceneName] = stepsByScene.GetValueOrDefault(QuorBase.sceneName) + 1;
            if (stepGenerator.Count % StepsBetweenMapVisits == 0) ReturnToMap(runner);
            if (QuorBase.sceneName == sceneName) lastTimeInScene = Time.RealNow;
            else if (Time.RealNow - lastTimeInScene > MaxSecondsAway)
            {
                Enter();
                lastTimeInScene = Time.RealNow;
            }
        }
        return Math.Max(1, Time.RealNow - begin);

        void Enter()
        {
            RecordStep($"# into {scene}");
            RunIfPossible(() => runner.Open(sceneName, scene == Practice ? DefaultLevel : scene == GCNS.sceneEditor ? levels.DraftPath : null));
            if (scene == Practice) RunIfPossible(static () => scrController.instance.SetPracticeMode(true));
        }
    }

    private void ReturnToMap(SceneStepRunner runner)
    {
        string from = QuorBase.sceneName;
        for (int i = 0; !Application.IsQuitting && !IsPlayingOnMap; i++)
        {
            if (i == MaxStepsToMap)
            {
                RecordStep("# " + SceneState.Describe());
                ReportProblem($"There is no way back to the map from {from}");
                return;
            }
            string[] exitSteps = QuorBase.sceneName == GCNS.sceneLevelSelect ? pauseExit : scnEditor.instance.Exists() ? editorExit : sceneExit;
            RunIfPossible(() => runner.Do(RecordStep(exitSteps[i % exitSteps.Length])));
        }
    }

    private static bool IsPlayingOnMap => QuorBase.sceneName == GCNS.sceneLevelSelect
        && scrController.instance.OrNull() is { paused: false, responsive: true, currentState: States.PlayerControl };

    /// <summary>Runs a step, or skips it if it isn't possible now.</summary>
    private void RunIfPossible(Action step)
    {
        try
        {
            step();
        }
        catch (StepException) { }
        catch (Exception error)
        {
            ReportProblem("Unhandled exception: " + error);
        }
    }

    private string RecordStep(string step)
    {
        steps.Add(step);
        return step;
    }

    /// <summary>Reports the first problem of each kind, and saves the steps that led to it.</summary>
    private void ReportProblem(string problem)
    {
        if (!problems.Add(string.Join('\n', problem.Split('\n').Take(4)))) return;
        string file = Path.Combine(Path.GetTempPath(), $"monkey-{runName}-{problems.Count}.txt");
        File.WriteAllLines(file, steps);
        Console.WriteLine($"{runName}, step {steps.Count} ({file}), in {QuorBase.sceneName}:\n{problem}\n  last steps: "
            + string.Join(" | ", steps.TakeLast(8)));
    }
}
