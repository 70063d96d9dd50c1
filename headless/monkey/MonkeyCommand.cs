using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Tests a scene with random input. Reports, for example, errors in the log, and levels that were lost or changed without being
/// edited. The steps that led there are saved as a script for <c>scene</c>.
/// </summary>
internal sealed class MonkeyCommand : ICommand
{
    private const string Practice = "practice", UsualLevel = "1-1";
    /// <summary>Time after which the game returns from another scene to the tested one.</summary>
    private const double MostSecondsAway = 6;
    /// <summary>Number of steps in a playtest after which editing continues.</summary>
    private const int MostStepsOfPlay = 8;
    /// <summary>How many steps the monkey takes between visits to the map, and how many it may need to get there.</summary>
    private const int StepsBetweenWaysHome = 100, MostStepsHome = 60;

    /// <summary>Steps that lead to the map. They are repeated if necessary; those that aren't possible yet are skipped.</summary>
    private static readonly string[]
        outOfEditor =
        [
            // Leaving the settings from a row takes Escape twice. After the first, Ctrl+Q would select a row again.
            "key Escape", "wait 0.5", "key Escape", "wait 0.5", "key Ctrl+Q", "wait 0.5", "click @editor.dialog.discard",
            "click @editor.agreement.decline", "wait 2",
        ],
        outOfOthers = ["key Escape", "wait 0.5", "click @Quit", "wait 2", "click 2 700"],
        outOfPause = ["wait 1", "key Escape"];

    private readonly HashSet<string> troubles = [];
    private readonly List<string> steps = [];
    /// <summary>The number of steps in each scene, because a run that is stuck in one place proves nothing.</summary>
    private readonly Dictionary<string, int> visits = [];
    private string run = "";
    /// <summary>Whether all worlds are complete, which also opens everything that depends on them.</summary>
    private bool hasWon;

    public string Name => "monkey";
    public string Usage => "SCENE|practice MINUTES SEED [--phone] [--won]";

    public int Run(string[] arguments)
    {
        QelC.forceMobile = arguments.Contains("--phone");
        hasWon = arguments.Contains("--won");
        arguments = [.. arguments.Where(static word => word is not ("--phone" or "--won"))];
        if (arguments.Length != 3) throw new UsageException("Expected a scene, minutes of game time and a seed");
        run = $"{arguments[0]}-{arguments[2]}";
        Log.SilenceConsole();
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) Note(entry.Whole);
        };
        // Keep the game from opening other programs.
        Environment.SetEnvironmentVariable("PATH", "");
        Play(arguments[0], 60 * Arguments.Number(arguments[1], "MINUTES"), (int)Arguments.Number(arguments[2], "SEED"));
        Console.WriteLine($"Problems found: {troubles.Count}");
        return troubles.Count == 0 ? 0 : 3;
    }

    private void Play(string scene, double seconds, int seed)
    {
        var watch = Stopwatch.StartNew();
        var shelf = new LevelShelf();
        var paws = new MonkeyPaws(new Random(seed), Path.GetDirectoryName(shelf.Draft)!);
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
            if (hasWon) Persistence.Complete100();
            var hand = new SceneHand(host);
            hand.Do(Keep("slow"));
            played += PlayUntilEnd(scene, hand, paws, shelf, seconds - played);
        }
        Console.WriteLine($"{run}: {played / 60:0.#} minutes of game time in {watch.Elapsed.TotalSeconds:0} s, {paws.Count} steps: "
            + string.Join(", ", visits.OrderByDescending(static visit => visit.Value)));
    }

    /// <summary>Returns the game time that has passed, in seconds, at least 1.</summary>
    private double PlayUntilEnd(string scene, SceneHand hand, MonkeyPaws paws, LevelShelf shelf, double seconds)
    {
        double begin = Time.RealNow, home = begin;
        int played = 0;
        string place = scene == Practice ? GCNS.sceneGame : scene;
        Enter();
        while (Time.RealNow - begin < seconds && !Application.IsQuitting)
        {
            played = scnEditor.instance.OrNull() is { initialized: true, playMode: true } ? played + 1 : 0;
            Do(() => hand.Do(Keep(played > MostStepsOfPlay ? "key Escape" : paws.Next())));
            foreach (string trouble in shelf.Check()) Note(trouble);
            visits[QuorBase.sceneName] = visits.GetValueOrDefault(QuorBase.sceneName) + 1;
            if (paws.Count % StepsBetweenWaysHome == 0) GoHome(hand);
            if (QuorBase.sceneName == place) home = Time.RealNow;
            else if (Time.RealNow - home > MostSecondsAway)
            {
                Enter();
                home = Time.RealNow;
            }
        }
        return Math.Max(1, Time.RealNow - begin);

        void Enter()
        {
            Keep($"# into {scene}");
            Do(() => hand.Open(place, scene == Practice ? UsualLevel : scene == GCNS.sceneEditor ? shelf.Draft : null));
            if (scene == Practice) Do(static () => scrController.instance.SetPracticeMode(true));
        }
    }

    private void GoHome(SceneHand hand)
    {
        string from = QuorBase.sceneName;
        for (int i = 0; !Application.IsQuitting && !IsHome; i++)
        {
            if (i == MostStepsHome)
            {
                Keep("# " + SceneState.Tell());
                Note($"There is no way back to the map from {from}");
                return;
            }
            string[] way = QuorBase.sceneName == GCNS.sceneLevelSelect ? outOfPause : scnEditor.instance.Exists() ? outOfEditor : outOfOthers;
            Do(() => hand.Do(Keep(way[i % way.Length])));
        }
    }

    private static bool IsHome => QuorBase.sceneName == GCNS.sceneLevelSelect
        && scrController.instance.OrNull() is { paused: false, responsive: true, currentState: States.PlayerControl };

    /// <summary>Runs a step, or skips it if it isn't possible now.</summary>
    private void Do(Action step)
    {
        try
        {
            step();
        }
        catch (StepException) { }
        catch (Exception error)
        {
            Note("Unhandled exception: " + error);
        }
    }

    private string Keep(string step)
    {
        steps.Add(step);
        return step;
    }

    /// <summary>Reports the first problem of each kind, and saves the steps that led to it.</summary>
    private void Note(string trouble)
    {
        if (!troubles.Add(string.Join('\n', trouble.Split('\n').Take(4)))) return;
        string file = Path.Combine(Path.GetTempPath(), $"monkey-{run}-{troubles.Count}.txt");
        File.WriteAllLines(file, steps);
        Console.WriteLine($"{run}, step {steps.Count} ({file}), in {QuorBase.sceneName}:\n{trouble}\n  last steps: "
            + string.Join(" | ", steps.TakeLast(8)));
    }
}
