/*
 * Turns random numbers into steps written as text, which MonkeyCommand records and then runs.
 * Choices also depend on the state of the game, such as whether the editor is open, which controls
 * are visible and how large the window is. The same seed therefore repeats the same steps only if
 * the game behaves the same too. One generator serves all restarts of the game within a run, so
 * its sequence continues instead of beginning again.
 */
using System.Globalization;
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Chooses random steps for the monkey, in the language of <see cref="SceneStepRunner"/>.</summary>
/// <param name="folder">Contains the files that are chosen in file dialogs.</param>
internal sealed class MonkeyStepGenerator(Random random, string folder)
{
    /// <summary>
    /// Keys listed twice, such as Space, Escape and the arrows, are chosen twice as often.
    /// </summary>
    private static readonly string[] keys =
    [
        .. Enumerable.Range('A', 26).Select(static letter => ((char)letter).ToString()),
        .. Enumerable.Range(0, 10).Select(static digit => $"Alpha{digit}"),
        "Space", "Space", "Return", "Return", "Escape", "Escape", "Tab", "Backspace", "Delete", "UpArrow", "DownArrow", "LeftArrow",
        "RightArrow", "UpArrow", "DownArrow", "LeftArrow", "RightArrow", "Home", "End", "PageUp", "PageDown", "Insert", "Comma",
        "Period", "Slash", "Minus", "Equals", "Semicolon", "Quote", "BackQuote", "Backslash", "LeftBracket", "RightBracket",
        "F1", "F2", "F5", "F8", "F11", "F12",
    ];
    private static readonly string[] modifiers = ["Ctrl+", "Ctrl+", "Shift+", "Alt+", "Ctrl+Shift+", "Ctrl+Alt+", "BackQuote+"];
    /// <summary>
    /// Meant to upset number fields, formulas, paths, markup and text layout, for example with
    /// overflow, division by zero, unclosed tags, right-to-left writing and combining accents.
    /// </summary>
    private static readonly string[] sampleTexts =
    [
        "0", "-1", "1", "90", "45+45", "1e9", "-99999999999", "0.0000001", "NaN", "infinity", ",", "1,5", "1/0", "ffcc00", "#12", "tag",
        "tag other", "../../x", "song.ogg", "<b>", "<color=#", "[level]", "\\n", "\"", "{", "ß", "日本語", "🪐🪐", "مرحبا", "a\u0301",
        "a text that is longer than any field in which somebody would ever want to write it down without a pause or a break",
    ];

    /// <summary>
    /// Counts only steps chosen here, not those that MonkeyCommand adds itself. It uses the count
    /// to time its visits to the map.
    /// </summary>
    public int Count { get; private set; }

    public string NextStep()
    {
        Count++;
        // One number from 0 to 99 is tested against rising limits, so each share is the gap to the
        // limit before. If a condition fails, the number falls through to the next arm: without an
        // editor, 0 to 31 all press a plain key, and 44 to 67 all click a control.
        return random.Next(100) switch
        {
            < 6 when scnEditor.instance.Exists() => Pick(["key Ctrl+Z", "key Ctrl+Z", "key Ctrl+Y"]),
            < 20 when scnEditor.instance.OrNull() is { initialized: true } editor => "key " + RandomShortcut(editor),
            < 32 => "key " + Pick(keys),
            < 44 => $"key {Pick(modifiers)}{Pick(keys)}",
            < 56 when scnEditor.instance.Exists() => Pick(["", "", "Shift+", "Ctrl+"]) + RandomLevelClick(),
            < 68 => "click " + RandomControlPosition() + Pick(["", "", "", "", " right", " double", " middle"]),
            < 76 => "click " + RandomPosition() + Pick(["", "", " right"]),
            < 83 => $"drag {RandomControlPosition()} {RandomPosition()}",
            < 92 => "type " + Pick(sampleTexts),
            < 95 => "wheel " + random.Next(-5, 6),
            < 96 => $"answer {Pick(["none", .. Directory.GetFiles(folder), Path.Combine(folder, "new.korvex")])}",
            < 97 => "size " + Pick(["1280 720", "1280 720", "960 720", "2560 1080", "720 1280"]),
            _ => "wait " + (random.NextDouble() * 3).ToString("0.00", CultureInfo.InvariantCulture),
        };
    }

    /// <summary>
    /// The list must not be empty, because even index 0 would then fail.
    /// </summary>
    private T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    private string RandomPosition() => FormatPosition(new Vector2(random.Next(Window.Width), random.Next(Window.Height)));

    /// <summary>A random shortcut of the editor, because most other combinations do nothing.</summary>
    private string RandomShortcut(scnEditor editor)
    {
        EditorKeybind command = Pick([.. editor.keybindManager.Select(static entry => entry.Item1)]);
        // HasFlag is true for a flag of value zero, so None has to be left out.
        string modifierPrefix = string.Concat(Enum.GetValues<KeyModifier>()
            .Where(modifier => modifier != KeyModifier.None && command.modifierMask.HasFlag(modifier)).Select(static modifier => modifier + "+"));
        return modifierPrefix + command.key;
    }

    /// <summary>
    /// Half of the tile clicks stay among the first 20 tiles, so that short levels are hit often
    /// too.
    /// </summary>
    private string RandomLevelClick() => random.Next(5) == 0 ? "click decoration " + random.Next(20)
        : "click tile " + random.Next(random.Next(2) == 0 ? 20 : 400);

    /// <summary>The position of a random control, or any position if no visible control was found.</summary>
    private string RandomControlPosition()
    {
        // Searched anew each time, because controls come and go. After five picks without a
        // visible centre, any position will do.
        List<Control> controls = World.FindAll<Control>();
        for (int i = 0; i < 5 && controls.Count > 0; i++)
            if (Pick(controls).Transform is RectTransform rect && ScreenInspector.FindVisibleCentre(rect) is { } pixel) return FormatPosition(pixel);
        return RandomPosition();
    }

    /// <summary>
    /// Steps count Y from the top, the window from the bottom: at a height of 720, Y 700 becomes
    /// 20.
    /// </summary>
    private static string FormatPosition(Vector2 pixel) => $"{(int)pixel.X} {Window.Height - (int)pixel.Y}";
}
