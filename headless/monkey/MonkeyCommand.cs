using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Leaves a scene to somebody who presses, clicks and types whatever comes to hand. What goes wrong is told with the steps that
/// led there, which <c>scene</c> can repeat: an error in the log, an end of the program, a level that is gone or changed though
/// nobody edited it.
/// </summary>
internal sealed class MonkeyCommand : ICommand
{
    private const string Practice = "practice", UsualLevel = "1-1";
    /// <summary>Who has strayed into another scene is brought back after so long.</summary>
    private const double MostSecondsAway = 6;
    /// <summary>In the editor levels are tried, not played: it goes on with editing after so many steps.</summary>
    private const int MostStepsOfPlay = 8;
    /// <summary>After so many steps it has had enough, and wants to see the map.</summary>
    private const int StepsBetweenWaysHome = 100, MostStepsHome = 60;

    /// <summary>Repeated until the map is there: what cannot be done yet is left out.</summary>
    private static readonly string[]
        outOfEditor =
        [
            // From a row of the settings it takes two, and Ctrl+Q would choose the row again.
            "key Escape", "wait 0.5", "key Escape", "wait 0.5", "key Ctrl+Q", "wait 0.5", "click @editor.dialog.discard",
            "click @editor.agreement.decline", "wait 2",
        ],
        outOfOthers = ["key Escape", "wait 0.5", "click @Quit", "wait 2", "click 2 700"],
        outOfPause = ["wait 1", "key Escape"];

    private readonly HashSet<string> troubles = [];
    private readonly List<string> steps = [];
    /// <summary>How many steps were done in each scene: a run that never gets anywhere shows nothing.</summary>
    private readonly Dictionary<string, int> visits = [];
    private string run = "";
    /// <summary>All worlds, and with them the ways that stay closed until then.</summary>
    private bool hasWon;

    public string Name => "monkey";
    public string Usage => "SCENE|practice MINUTES SEED [--phone] [--won]";

    public int Run(string[] arguments)
    {
        QelC.forceMobile = arguments.Contains("--phone");
        hasWon = arguments.Contains("--won");
        arguments = [.. arguments.Where(static word => word is not ("--phone" or "--won"))];
        if (arguments.Length != 3) throw new UsageException("A scene, minutes of game time and a seed are needed");
        run = $"{arguments[0]}-{arguments[2]}";
        Log.SilenceConsole();
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) Note(entry.Whole);
        };
        // Nothing that the game would open outside of itself.
        Environment.SetEnvironmentVariable("PATH", "");
        Play(arguments[0], 60 * Arguments.Number(arguments[1], "MINUTES"), (int)Arguments.Number(arguments[2], "SEED"));
        Console.WriteLine($"{troubles.Count} troubles");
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
            // Whoever quits begins anew, with what was saved.
            GameLoop.Reset();
            steps.Clear();
            Chance.Seed(seed + start);
            using var host = new HeadlessHost();
            QuorStartup.Startup();
            // Questions that come once would keep it from everything behind them.
            Persistence.acceptedAgreement = Persistence.displayedCLSIntro = true;
            if (hasWon) Persistence.Complete100();
            var hand = new SceneHand(host);
            hand.Do(Keep("slow"));
            played += PlayUntilEnd(scene, hand, paws, shelf, seconds - played);
        }
        Console.WriteLine($"{run}: {played / 60:0.#} minutes of game time in {watch.Elapsed.TotalSeconds:0} s, {paws.Count} steps: "
            + string.Join(", ", visits.OrderByDescending(static visit => visit.Value)));
    }

    /// <summary>Gives the seconds of game time that passed.</summary>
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
                Note($"Nobody gets back to the map from {from}");
                return;
            }
            string[] way = QuorBase.sceneName == GCNS.sceneLevelSelect ? outOfPause : scnEditor.instance.Exists() ? outOfEditor : outOfOthers;
            Do(() => hand.Do(Keep(way[i % way.Length])));
        }
    }

    private static bool IsHome => QuorBase.sceneName == GCNS.sceneLevelSelect
        && scrController.instance.OrNull() is { paused: false, responsive: true, currentState: States.PlayerControl };

    /// <summary>Steps that cannot be done now are left out.</summary>
    private void Do(Action step)
    {
        try
        {
            step();
        }
        catch (StepException) { }
        catch (Exception error)
        {
            Note("Out of the frame: " + error);
        }
    }

    private string Keep(string step)
    {
        steps.Add(step);
        return step;
    }

    /// <summary>The first of each kind, with its steps in a file.</summary>
    private void Note(string trouble)
    {
        if (!troubles.Add(string.Join('\n', trouble.Split('\n').Take(4)))) return;
        string file = Path.Combine(Path.GetTempPath(), $"monkey-{run}-{troubles.Count}.txt");
        File.WriteAllLines(file, steps);
        Console.WriteLine($"{run}, step {steps.Count} ({file}), in {QuorBase.sceneName}:\n{trouble}\n  last steps: "
            + string.Join(" | ", steps.TakeLast(8)));
    }
}
