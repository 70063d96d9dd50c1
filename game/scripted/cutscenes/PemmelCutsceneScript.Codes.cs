/*
 * Carries out the codes in a line of dialog as its letters appear. CheckTextEvents walks
 * line.Events with curTextEvent, which ShowLine sets back to 0, and hands each due code to
 * RunTextEvent. Codes reach back into the typing: they change textWait or charDisplayTime, and an
 * action may replace the line itself.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>What the codes in a line do, see <see cref="DialogText"/>. One that makes no sense is named in the log.</summary>
public abstract partial class PemmelCutsceneScript
{
    private int curTextEvent;

    /// <summary>Runs what is due once so many letters are shown.</summary>
    public void CheckTextEvents(int c)
    {
        // What a line runs may lead on to the next one.
        DialogText typed = line;
        // The index moves on before the code runs. If an action shows another line, ShowLine
        // resets the index to 0, and a later increment would skip that line's first code.
        while (line == typed && curTextEvent < line.Events.Count && line.Events[curTextEvent].iTime <= c)
            RunTextEvent(line.Events[curTextEvent++]);
    }

    public void RunTextEvent(TextEvent t)
    {
        switch (t.iEvent)
        {
            // At 0.04 seconds a letter, a pause of 0.5 takes textWait to about -0.5, so the next
            // letter comes some 0.54 seconds later.
            case TextEventKind.Pause when IsNumber(t, 1, out float seconds): textWait -= seconds; break;
            // Stays in force for later lines, as ShowLine doesn't reset it.
            case TextEventKind.CharacterTime when IsNumber(t, 1, out float seconds): charDisplayTime = seconds; break;
            // The frame is checked only after the figure's index has passed, so characters[figure]
            // exists.
            case TextEventKind.CharacterState when IsIndex(t, 1, characters.Count, out int figure)
                    && IsIndex(t, 2, characters[figure].frames.Count, out int frame):
                characters[figure].SetState(frame);
                break;
            case TextEventKind.Runnable when t.args.Count > 1 && runnables.TryGetValue(t.args[1], out Action? run): run(); break;
            default: ReportCode(t); break;
        }
    }

    private static bool IsNumber(TextEvent code, int argument, out float number)
    {
        number = 0;
        return argument < code.args.Count && float.TryParse(code.args[argument], CultureInfo.InvariantCulture, out number);
    }

    /// <summary>
    /// Accepts 0 to count - 1, so an empty list accepts nothing.
    /// </summary>
    private static bool IsIndex(TextEvent code, int argument, int count, out int index)
    {
        index = 0;
        return argument < code.args.Count && int.TryParse(code.args[argument], CultureInfo.InvariantCulture, out index)
            && index >= 0 && index < count;
    }

    private void ReportCode(TextEvent code)
    {
        string needed = code.iEvent switch
        {
            TextEventKind.CharacterState => $"it needs one of {characters.Count} figures and one of its frames, from 0 on",
            TextEventKind.Runnable => $"it can run {(runnables.Count > 0 ? string.Join(", ", runnables.Keys) : "nothing")}",
            _ => "it needs a number of seconds",
        };
        Log.Warning($"{GetType().Name}, line {curTextString + 1} \"{line.Plain}\": the code `{string.Join(',', code.args)}; "
            + $"does nothing, since {needed}");
    }
}
