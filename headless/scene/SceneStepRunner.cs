/*
 * Looks up the first word of a step in a table and passes the rest of the line to the matching
 * method, which acts on the host or the game and usually runs frames so that the game can react.
 * Open comes first: it loads the scene and waits until it is ready. Methods share
 * host.FrameSeconds and host.Draws, which keep their values until another method sets them. Wrong
 * arguments and waits that take too long throw a StepException, whose message the caller prints.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Carries out the steps of a script: presses keys, moves the pointer, answers dialogs and waits.</summary>
internal sealed class SceneStepRunner(HeadlessHost host)
{
    /// <summary>
    /// MaxFrames limits loading and waiting for the song, but not the wait step. At 60 frames per
    /// second, it is about 1667 s of virtual time. The drawn frames make up the last 0.25 s of a
    /// wait.
    /// </summary>
    private const int MaxFrames = 100_000, FramesToSettle = 10, DrawnFrames = 15;
    /// <summary>
    /// A short frame moves the clock so little that a thousand of them add up to a millisecond.
    /// </summary>
    private const double FrameSeconds = 1.0 / 60, ShortFrameSeconds = 1e-6;
    /// <summary>The pointer moves over several frames, because a drag must not be a jump.</summary>
    private const int DragFrames = 4;

    /// <summary>All steps that a script can use: name, arguments and what to do.</summary>
    private static readonly (string Name, string Arguments, Action<SceneStepRunner, string> Run)[] steps =
    [
        ("wait", "SECONDS", static (runner, rest) => runner.Wait(ParseNumber(rest))),
        ("at", "SECONDS of the song", static (runner, rest) => runner.WaitForSong(ParseNumber(rest))),
        ("key", "KEY, such as Space, A, Alpha3, LeftArrow or Ctrl+Shift+Z", static (runner, rest) => runner.Press(ParseKeys(rest))),
        ("hold", "KEY", static (runner, rest) => runner.SetKeys(ParseKeys(rest), isDown: true)),
        ("release", "KEY", static (runner, rest) => runner.SetKeys(ParseKeys(rest), isDown: false)),
        ("type", "TEXT", static (runner, rest) => runner.Type(rest)),
        ("click", "X Y [right | middle | double], \"TEXT\", @OBJECT, tile NUMBER or decoration NUMBER",
            static (runner, rest) => runner.Click("click", rest)),
        ("Shift+click", "like click", static (runner, rest) => runner.Click("Shift+click", rest)),
        ("Ctrl+click", "like click", static (runner, rest) => runner.Click("Ctrl+click", rest)),
        ("move", "X Y", static (runner, rest) => runner.MovePointer(ParsePosition(rest.Split(' ')))),
        ("drag", "X Y X Y", static (runner, rest) => runner.Drag(rest.Split(' '))),
        ("wheel", "STEPS, positive is up", static (runner, rest) => { runner.host.TurnWheel((float)ParseNumber(rest)); runner.RunFrames(1); }),
        ("pad", "[PLAYER] BUTTON, such as South, Start or StickLeft", static (runner, rest) => runner.PressPad(rest.Split(' '))),
        ("unplug", "PLAYER", static (runner, rest) => { runner.host.DisconnectPad(ParsePlayer(rest)); runner.RunFrames(1); }),
        ("walk", "DIRECTIONS on a map, such as rrul", static (runner, rest) => runner.Walk(rest)),
        ("answer", "FILE or none: the answer to the next file dialog; none cancels it", static (runner, rest) => runner.AnswerDialog(rest)),
        ("dialogs", "some or none: whether the system has file dialogs",
            static (runner, rest) => runner.host.HasDialogs = rest != "none"),
        ("slow", "(from now on, file dialogs, other threads and downloads take some frames)", static (runner, _) => runner.host.TasksTakeTime = true),
        ("call", "METHOD of the scene's main script", static (runner, rest) => { SceneCalls.Call(rest); runner.RunFrames(1); }),
        ("size", "WIDTH HEIGHT", static (runner, rest) => runner.Resize(rest.Split(' '))),
        ("shot", "FILE.png", static (runner, rest) => runner.TakePicture(CheckFileName(rest))),
        ("state", "(prints the state of the scene)", static (runner, _) => { runner.RunFrames(1); Console.WriteLine(SceneState.Describe()); }),
    ];

    /// <summary>
    /// The lambdas in the table reach the host through a runner, which is possible with a field but
    /// not with a constructor parameter.
    /// </summary>
    private readonly HeadlessHost host = host;
    /// <summary>
    /// The player whose pad was pressed last, counted from 0. Walk goes on with this pad.
    /// </summary>
    private int lastPlayer;

    /// <summary>A list of the steps for the help, each on its own line.</summary>
    public static string Steps => string.Concat(steps.Select(static step => $"\n  {step.Name} {step.Arguments}"));

    /// <summary>
    /// The level is handed over in static fields, so it has to be chosen before the scene loads.
    /// Without a level, these fields stay as they are.
    /// </summary>
    public void Open(string scene, string? level)
    {
        if (level != null) ChooseLevel(scene, level);
        Scenes.Load(scene);
        RunFrames(1);
        RunUntil(static () => !IsLoading, "the scene never finishes loading");
        RunFrames(FramesToSettle);
    }

    public void Do(string step)
    {
        // Only the first space separates, and only the text to type keeps its other spaces: with
        // two spaces after "type", the second one is typed.
        string[] parts = step.Split(' ', 2);
        string rest = parts.Length < 2 ? "" : parts[0] == "type" ? parts[1] : parts[1].Trim();
        // If no name matches, Find returns a default tuple, whose Run is null. Names must match in
        // case, too.
        Action<SceneStepRunner, string> run = Array.Find(steps, candidate => candidate.Name == parts[0]).Run
            ?? throw new StepException($"unknown step; these are known:{Steps}");
        run(this, rest);
    }

    /// <summary>
    /// There are two independent groups, since &amp;&amp; binds tighter than ||. In the game scene,
    /// isLoading only counts if a level was chosen; otherwise just waiting for a song does. The
    /// editor is ready once it is initialized and no longer loading.
    /// </summary>
    private static bool IsLoading =>
        scnGame.instance.OrNull() is { } game
            && (GCS.customLevelPaths != null || GCS.internalLevelName != null || game.isWaitingForSong)
        && !QuorBase.isLevelEditor && (game.isLoading || game.isWaitingForSong)
        || scnEditor.instance.OrNull() is { } editor && (!editor.initialized || editor.isLoading);

    private static void ChooseLevel(string scene, string level)
    {
        // Anything that isn't an existing file counts as the name of a built-in level.
        bool isFile = File.Exists(level);
        if (isFile) level = Path.GetFullPath(level);
        // Also clear the value for the other kind of level (built-in or file), which another scene may have left.
        (GCS.internalLevelName, GCS.customLevelPaths) = (isFile ? null : level, isFile ? [level] : null);
        // The editor gets a file path for both kinds of level, in a field of its own.
        if (scene == GCNS.sceneEditor) (scnEditor.levelToOpenOnLoad, GCS.customLevelPaths) = (BuiltInLevels.FilePathOf(level), null);
    }

    /// <summary>
    /// Sets the full frame length again, which the short frames of key presses and the last frame
    /// of WaitForSong change. Whether frames are drawn is left to the caller.
    /// </summary>
    private void RunFrames(int count)
    {
        host.FrameSeconds = FrameSeconds;
        for (int i = 0; i < count; i++) host.RunFrame();
    }

    /// <summary>Only draws the last frames. That is enough, although some effects build up over several of them.</summary>
    private void Wait(double seconds)
    {
        if (seconds < 0) throw new StepException("the time must not be negative");
        // Waits for whole frames, and for at least one: 1 s is 60 frames, of which 45 are undrawn
        // and 15 drawn, while 0.02 s is rounded to a single frame. Use the "at" step for exact
        // times.
        int count = (int)Math.Max(1, Math.Round(seconds / FrameSeconds)), undrawn = Math.Max(0, count - DrawnFrames);
        host.Draws = false;
        RunFrames(undrawn);
        host.Draws = true;
        RunFrames(count - undrawn);
    }

    /// <summary>
    /// Checks before each frame, so a condition that already holds costs no time.
    /// </summary>
    private void RunUntil(Func<bool> isOver, string timeoutMessage)
    {
        for (int i = 0; i < MaxFrames; i++)
        {
            if (isOver()) return;
            RunFrames(1);
        }
        throw new StepException(timeoutMessage);
    }

    /// <summary>
    /// Waits until an exact song position, by shortening the last frame. Presses are judged by this position, so a key pressed at
    /// the time of its tile is on the beat. The audio output is ahead of it by the input offset.
    /// </summary>
    private void WaitForSong(double seconds)
    {
        scrConductor conductor = scrConductor.instance ?? throw new StepException("no song is playing");
        // Being late by up to 1/60 s of the song is accepted, and the loop then returns at once.
        // This allows for the full frame that steps such as "key" run at their end.
        if (conductor.songposition_minusi - seconds > FrameSeconds)
            throw new StepException($"the song is already at {conductor.songposition_minusi:0.###} s");
        for (int i = 0; i < MaxFrames; i++)
        {
            // Frames are measured in real seconds, but the song moves on by the pitch: 3 s of a
            // song at pitch 1.5 take 2 s.
            double secondsLeft = (seconds - conductor.songposition_minusi) / conductor.song.Pitch;
            // Tiny remainders count as reached, because rounding may keep the difference from
            // becoming exactly 0.
            if (secondsLeft < 1e-6) return;
            host.Draws = secondsLeft < DrawnFrames * FrameSeconds;
            host.FrameSeconds = Math.Min(secondsLeft, FrameSeconds);
            host.RunFrame();
        }
        throw new StepException($"the song has stopped at {conductor.songposition_minusi:0.###} s");
    }

    /// <summary>
    /// Down and up each get a short frame of their own, so the game sees the key held in one frame
    /// and released in the next. The full frame afterwards gives it time to react.
    /// </summary>
    private void Press(KeyCode[] keys)
    {
        SetKeys(keys, isDown: true);
        SetKeys(keys, isDown: false);
        RunFrames(1);
    }

    private void PressPad(string[] words)
    {
        (int player, string name) = words.Length > 1 ? (ParsePlayer(words[0]), words[1]) : (0, words[0]);
        // TryParse also succeeds for numbers, so IsDefined has to reject those that belong to no
        // button.
        if (!Enum.TryParse(name, out PadButton button) || !Enum.IsDefined(button)) throw new StepException($"there is no button \"{name}\"");
        PressPad(player, button);
    }

    private void PressPad(int player, PadButton button)
    {
        lastPlayer = player;
        // Pads are plugged in on their first use, and again after an "unplug" step.
        if (!GamePad.All[player].IsConnected) host.ConnectPad(player);
        // Unlike with keys, press and release fall into the same short frame.
        host.Press(player, button);
        host.Release(player, button);
        host.FrameSeconds = ShortFrameSeconds;
        host.RunFrame();
        RunFrames(1);
    }

    /// <summary>Players count from 1 in scripts.</summary>
    private static int ParsePlayer(string text) =>
        int.TryParse(text, out int number) && number >= 1 && number <= GamePad.All.Count
            ? number - 1 : throw new StepException($"there is no player \"{text}\"");

    /// <summary>
    /// The keys change together before a single frame, so Ctrl+Shift+Z arrives as one combination.
    /// Keys that go down stay down until they are released here.
    /// </summary>
    private void SetKeys(KeyCode[] keys, bool isDown)
    {
        foreach (KeyCode key in keys)
            if (isDown) host.Press(key);
            else host.Release(key);
        // Run a very short frame, so that the key is judged at the moment that the script waited for, not a frame later.
        host.FrameSeconds = ShortFrameSeconds;
        host.RunFrame();
    }

    /// <summary>Walks over the tiles of a map. Takes each step when the orbiting planet points in its direction.</summary>
    private void Walk(string directions)
    {
        // The directions have length 1, so the planets must also be about 1 apart. At exactly 1,
        // the tolerance allows some 8.6 degrees to either side; a planet that turns more than
        // about 17 degrees per frame could jump over this window.
        const float tolerance = 0.15f;
        // This is 10 s of virtual time, counted anew for each step.
        const int maxFramesPerStep = 600;
        foreach (char step in directions)
        {
            Vector3 direction = step switch
            {
                'l' => -Vector3.UnitX, 'r' => Vector3.UnitX, 'u' => Vector3.UnitY, 'd' => -Vector3.UnitY,
                _ => throw new StepException($"'{step}' is not a direction; use l, r, u and d"),
            };
            int frame = 0;
            host.Draws = false;
            while (!IsPlanetInDirection(direction, tolerance))
            {
                if (++frame > maxFramesPerStep) throw new StepException("no planet ever points in this direction");
                RunFrames(1);
            }
            host.Draws = true;
            if (Input.IsUsingPad) PressPad(lastPlayer, PadButton.South);
            else Press([KeyCode.Space]);
        }
    }

    /// <summary>
    /// Also false while there is no controller or chosen planet, so Walk then waits until its limit
    /// and fails.
    /// </summary>
    private static bool IsPlanetInDirection(Vector3 direction, float tolerance) =>
        scrController.instance.OrNull()?.chosenPlanet.OrNull() is { } pivot
        && Vector3.Distance(pivot.other.Transform.Position - pivot.Transform.Position, direction) < tolerance;

    private void Type(string text)
    {
        if (!TextField.IsAnyEditing) throw new StepException("no text field has the focus");
        // Runes keep surrogate pairs together, so an emoji is sent as one letter and not as two
        // broken halves.
        foreach (Rune letter in text.EnumerateRunes())
        {
            host.TypeText(letter.ToString());
            RunFrames(1);
        }
    }

    private void Click(string kind, string target)
    {
        // "Shift+click" leaves "Shift", which ParseKeys turns into the left Shift key.
        KeyCode[] modifiers = kind == "click" ? [] : ParseKeys(kind.Split('+')[0]);
        if (modifiers.Length > 0) SetKeys(modifiers, isDown: true);
        try
        {
            Click(target);
        }
        finally
        {
            // Releases the modifiers even if the click fails, so that they aren't still held when
            // the state is printed.
            if (modifiers.Length > 0) SetKeys(modifiers, isDown: false);
        }
    }

    private void Click(string target)
    {
        string[] words = target.Split(' ');
        if (words is ["tile" or "decoration", var number]) ClickInLevel(words[0], (int)ParseNumber(number));
        else if (target.StartsWith('"') || target.StartsWith('@'))
        {
            // A target given by text or object gets a single left click; another button can only
            // follow a position.
            MovePointer(SceneTargets.Find(target));
            ClickHere(KeyCode.Mouse0, 1);
        }
        else
        {
            (KeyCode button, int times) = ParseButton(words);
            MovePointer(ParsePosition(words));
            ClickHere(button, times);
        }
    }

    private void ClickInLevel(string kind, int index)
    {
        if (scnEditor.instance.OrNull() is not { } editor)
            throw new StepException("tiles and decorations can only be clicked by number in the editor");
        int count = kind == "tile" ? editor.floors.Count : editor.decorations.Count;
        if (index < 0 || index >= count) throw new StepException($"there is no such {kind}; the level has {count}, counted from 0");
        // This calls the editor directly, and the pointer stays where it is.
        if (kind == "tile") editor.ClickFloor(editor.floors[index]);
        else editor.SelectDecoration(editor.decorations[index]);
        RunFrames(1);
    }

    /// <summary>
    /// Looks only at what follows the position: 10 20 double leaves ["double"]. With fewer than two
    /// words nothing is left, which counts as a left click here, and ParsePosition then reports the
    /// missing number.
    /// </summary>
    private static (KeyCode Button, int Times) ParseButton(string[] words) => words[Math.Min(2, words.Length)..] switch
    {
        [] or ["left"] => (KeyCode.Mouse0, 1),
        ["right"] => (KeyCode.Mouse1, 1),
        ["middle"] => (KeyCode.Mouse2, 1),
        ["double"] => (KeyCode.Mouse0, 2),
        _ => throw new StepException("only right, middle or double may follow the position"),
    };

    private void ClickHere(KeyCode button, int times)
    {
        // The presses of a double click are just over one frame apart, about 1/60 s.
        for (int i = 0; i < times; i++) Press([button]);
    }

    private void Drag(string[] coordinates)
    {
        if (coordinates.Length != 4) throw new StepException("it needs four numbers");
        // Both ends are parsed before the button goes down, so a wrong number can't leave it
        // pressed.
        Vector2 from = ParsePosition(coordinates[..2]), to = ParsePosition(coordinates[2..]);
        MovePointer(from);
        SetKeys([KeyCode.Mouse0], isDown: true);
        // Starts at 1, since the pointer is already at the first position. From x = 0 to 100, it
        // stops at 25, 50, 75 and 100, so the button is released exactly at the end.
        for (int i = 1; i <= DragFrames; i++) MovePointer(Vector2.Lerp(from, to, (float)i / DragFrames));
        SetKeys([KeyCode.Mouse0], isDown: false);
    }

    private void Resize(string[] words)
    {
        if (words.Length != 2) throw new StepException("it needs a width and a height");
        Window.SetSize((int)ParseNumber(words[0]), (int)ParseNumber(words[1]));
        RunFrames(2);
    }

    private void MovePointer(Vector2 pixel)
    {
        host.MovePointer(pixel);
        RunFrames(1);
    }

    /// <summary>Positions in scripts count from the upper left corner, like those in pictures.</summary>
    private static Vector2 ParsePosition(string[] words)
    {
        if (words.Length < 2) throw new StepException("it needs a position of two numbers");
        // The game counts y from the bottom: in a window 720 high, 100 20 becomes (100, 700).
        // Further words are ignored, as a click may name a button there.
        return new Vector2((float)ParseNumber(words[0]), Window.Height - (float)ParseNumber(words[1]));
    }

    /// <summary>
    /// The invariant culture makes scripts read the same on every system: 0.5 has a point, and
    /// 1,000 is rejected.
    /// </summary>
    private static double ParseNumber(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            ? number : throw new StepException($"\"{text}\" is not a number");

    private void AnswerDialog(string file)
    {
        // An empty list cancels the dialog. Relative names start from the working directory, not
        // from the script's folder.
        host.AnswerDialog(file == "none" ? [] : [Path.GetFullPath(CheckFileName(file))]);
        RunFrames(1);
    }

    private void TakePicture(string path)
    {
        // Runs one more frame, so that the picture includes what the last step changed.
        RunFrames(1);
        if (!host.SaveScreenshot(path)) throw new StepException("the picture could not be written");
    }

    private static string CheckFileName(string text) =>
        text.Length > 0 ? text : throw new StepException("it needs a file name");

    /// <summary>
    /// Ctrl+Shift+Z gives three keys in this order. Names must match in case. Mouse buttons are key
    /// codes as well, so Mouse0 can be held like a key.
    /// </summary>
    private static KeyCode[] ParseKeys(string text) => [.. text.Split('+').Select(static name => name switch
    {
        "Ctrl" or "Control" => KeyCode.LeftControl,
        "Shift" => KeyCode.LeftShift,
        "Alt" => KeyCode.LeftAlt,
        // Enum.Parse alone would also accept numbers as keys, such as "8" for Backspace.
        _ => Enum.IsDefined(typeof(KeyCode), name)
            ? Enum.Parse<KeyCode>(name)
            : throw new StepException($"there is no key \"{name}\""),
    })];
}
