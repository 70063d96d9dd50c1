/*
 * Checks the two stages of a scene script: SceneCommand strips the comment from a line, and
 * SceneStepRunner carries out the step that is left. The runner works on the test's own Host, so
 * held keys and the song time can be checked afterwards, and steps that are refused throw
 * StepException.
 */
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Tests the scripts that `./probe scene` reads and runs.</summary>
public class SceneStepRunnerTests : PlayTest
{
    /// <summary>
    /// The last case keeps its final space too, because everything after type is text to be typed.
    /// </summary>
    [Theory]
    [InlineData("  wait 0.5   # half a second ", "wait 0.5")]
    [InlineData("# all of it", "")]
    [InlineData("answer Song #1.ogg", "answer Song #1.ogg")]
    [InlineData("click \"A # B\" # a button", "click \"A # B\"")]
    [InlineData("type a # b ", "type a # b ")]
    public void Comments_are_removed_from_steps_but_hash_signs_in_texts_stay(string line, string step) =>
        Assert.Equal(step, SceneCommand.StripComment(line));

    /// <summary>
    /// Some of these are malformed, like a negative wait or a misspelt button, and others lack
    /// their argument.
    /// </summary>
    [Theory]
    [InlineData("key 8")]
    [InlineData("wait -1")]
    [InlineData("click 640 360 rigth")]
    [InlineData("answer")]
    [InlineData("shot")]
    [InlineData("type x")]
    public void Invalid_or_impossible_steps_are_rejected(string step) => Assert.Throws<StepException>(() => new SceneStepRunner(Host).Do(step));

    /// <summary>If the Ctrl key stayed down, all later keys would be combined with it.</summary>
    [Fact]
    public void A_failed_click_still_releases_its_modifier_key()
    {
        // Without a loaded level there is no tile 3, so the step fails although it names a
        // modifier key.
        Assert.Throws<StepException>(() => new SceneStepRunner(Host).Do("Ctrl+click tile 3"));
        Assert.False(Input.IsHeld(KeyCode.LeftControl));
    }

    [Fact]
    public void A_key_is_pressed_exactly_at_the_song_time_that_the_script_waited_for()
    {
        LoadNew("0, 0, 0, 0, 0");
        Start();
        var hand = new SceneStepRunner(Host);
        double target = Tiles[1].entryTime;
        hand.Do(FormattableString.Invariant($"at {target}"));
        // The hold must not let the song run on, so the time is still within 0.1 ms of the target
        // afterwards.
        hand.Do("hold F");
        Assert.Equal(target, SongTime, 0.0001);
        // This time has already passed, so waiting for it would never end.
        Assert.Throws<StepException>(() => hand.Do("at 0"));
        Assert.EndsWith("\"tiles\":6,\"playing\":true", SceneState.Describe().Split(",\"sel")[0], StringComparison.Ordinal);
    }
}
