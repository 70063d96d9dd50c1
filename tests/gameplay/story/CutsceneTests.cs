/*
 * Checks dialog on two levels: DialogText turns a line with backtick codes into plain text, rich
 * text and timed events, and the cutscene scene types such lines and reacts to presses. The scene
 * tests call Open to load the scene and replace its dialog, then Tap to begin the first line. From
 * there they advance frames and watch the number of visible characters, which exceeds the line's
 * length once typing is over.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>How lines of dialog are parsed, typed and dismissed.</summary>
public class CutsceneTests : PlayTest
{
    private static PemmelCutsceneScript Scene => World.Find<TemplateCutscene>()!;
    private static int Shown => Scene.scene_text.VisibleCharacters;

    private void Open(params string[] lines)
    {
        Scenes.Load(nameof(TemplateCutscene));
        // One frame has to run before the scene's dialog is replaced. No line is shown yet when
        // this method returns, so tests begin the dialog with a Tap.
        Host.RunFrame();
        Scene.dialog = [.. lines];
        RunUntil(static () => Scene.uptime > 1.1f);
    }

    private double SecondsUntil(Func<bool> isOver)
    {
        double begin = Time.Now;
        RunUntil(isOver);
        return Time.Now - begin;
    }

    /// <summary>
    /// The number after @ counts the plain letters before the event. Repeated marks give one pause,
    /// marks at the end of the line give none, an unknown code is removed without an event, and a
    /// code without its semicolon cuts off the rest.
    /// </summary>
    [Theory]
    [InlineData("Hey, Sef.", "Hey, Sef.", "Pause@4")]
    [InlineData("No!!", "No!!", "")]
    [InlineData("No!! Yes", "No!! Yes", "Pause@4")]
    [InlineData("`p,1;Hi`c,1,3;!", "Hi!", "Pause@0 CharacterState@2")]
    [InlineData("<color=#ff9999>Me</color> `f,Bell;first`x,9;", "Me first", "Runnable@3")]
    [InlineData("a ` b", "a ", "")]
    public void Codes_are_removed_from_the_text_and_punctuation_inside_it_adds_pauses(string line, string plain, string events)
    {
        var text = new DialogText(line, 45);
        Assert.Equal(plain, text.Plain);
        Assert.Equal(events, string.Join(" ", text.Events.Select(static each => $"{each.iEvent}@{each.iTime}")));
    }

    [Fact]
    public void Codes_mark_the_letters_that_shake_or_wave()
    {
        // The plain letters are abcde, numbered from 0. Shaking covers b and c, waving replaces it
        // at d, and `n; ends it before e. Rich text keeps the tags, whose positions 3 and 4
        // enclose d.
        var text = new DialogText("a`v;bc`w;<b>d</b>`n;e", 45);
        Assert.Equal([1, 2], text.Shaking);
        Assert.Equal([3], text.Waving);
        Assert.Equal([3, 4], text.Speech.Select(static tag => tag.iTime));
        Assert.Equal("abc<b>d</b>e", text.RichText);
    }

    /// <summary>A letter takes 0.04 s, and a frame a sixtieth of a second.</summary>
    [Fact]
    public void Codes_control_the_typing_speed_and_a_press_shows_the_rest_of_the_line()
    {
        // Four letters, the comma among them, follow a pause of 1 s. With 0.15 s for the comma
        // they take 1.31 s. The next two take 0.2 s each, and then the character changes to state
        // 1.
        Open("`p,1;ab,c`s,0.2;de`c,0,1;`s,0.04;f", "0123456789012345678901234567890123456789`c,0,2;", "last");
        int state = Scene.characters[0].curFrame;
        Tap();
        Assert.InRange(SecondsUntil(static () => Shown >= 4), 1 + 4 * 0.04 + 0.15 - 0.03, 1 + 4 * 0.04 + 0.15 + 0.1);
        Assert.InRange(SecondsUntil(static () => Shown >= 6), 0.36, 0.46);
        Assert.Equal(1, Scene.characters[0].curFrame);
        RunUntil(static () => Shown > Scene.actualLength);

        Tap();
        Assert.InRange(Shown, 0, 3);
        // The first press moved on to the second line, and this one arrives while that line is
        // being typed, so all 40 digits appear. The code at its end must still take effect, which
        // leaves the character in state 2.
        Tap();
        Assert.True(Shown > 40);
        Assert.Equal((0, 2), (state, Scene.characters[0].curFrame));
    }

    [Fact]
    public void A_code_can_continue_with_the_next_line_and_invalid_codes_are_logged()
    {
        Open("ab`f,Next;", "cdefgh`c,0,2;", "x`c,7,0;`p,;`f,Nobody;`q;y");
        // The code after "ab" calls this action, so the second line begins without a press.
        Scene.runnables["Next"] = Scene.AdvanceText;
        (Scene.characters[0].curFrame, Scene.curTextString) = (0, 0);
        Tap();
        RunUntil(static () => Scene.curTextString == 1 && Shown > 0);
        // The second line has only just begun, so the code at its end must not have run yet.
        Assert.Equal(0, Scene.characters[0].curFrame);

        var warnings = new List<string>();
        // Collects entries of any level, so the count of 4 below also means that nothing but the
        // four invalid codes of the third line was logged.
        void Note(LogEntry entry) => warnings.Add(entry.Text);
        Log.Written += Note;
        RunUntil(static () => Shown > Scene.actualLength);
        Tap();
        RunUntil(static () => Shown > Scene.actualLength);
        Log.Written -= Note;
        Assert.Equal(("xy", 4), (Scene.scene_text_noRich, warnings.Count));
        Assert.Contains(warnings, static text => text.Contains("line 3") && text.Contains("`f,Nobody;") && text.Contains("Next"));
    }

    /// <summary>In levels with a dialog of their own, the dialog's script also receives the presses during play.</summary>
    [Fact]
    public void Without_lines_of_dialog_a_press_does_nothing()
    {
        Open();
        Scene.runnables["OnComplete"] = static () => Assert.Fail("OnComplete was called without a dialog");
        Tap();
        Assert.False(Scene.displayingText || Scene.scene_ended);
    }

    [Fact]
    public void Each_speaker_has_a_voice_and_play_continues_after_the_last_line()
    {
        Open("<color=#ff9999>me</color> you <small>us</small>!");
        int ended = 0;
        Scene.runnables["OnComplete"] = () => ended++;
        Tap();
        var voices = new List<(SfxSound, float)>();
        RunUntil(() =>
        {
            // Pairs are listed once, in the order of their first use. The final exclamation mark
            // stands outside the tags like "you", so it adds no fourth pair.
            if (!voices.Contains((Scene.speech_current_talking, Scene.speech_volume)))
                voices.Add((Scene.speech_current_talking, Scene.speech_volume));
            return Shown > Scene.actualLength;
        });
        Assert.Equal([(SfxSound.SpeechDedezod, 0.5f), (SfxSound.SpeechOverseer, 0.5f), (SfxSound.SpeechOverseer, 0.2f)], voices);
        // Typing the last letter doesn't end the cutscene; the press after it does.
        Assert.True(Controller.isCutscene);
        Tap();
        Assert.Equal(1, ended);
        RunUntil(static () => !Controller.isCutscene);
        Frames(30);
        // A further press after the end must neither call OnComplete again nor show any text.
        Tap();
        Assert.Equal((1, 0), (ended, Shown));
    }
}
