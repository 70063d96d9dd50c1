/*
 * Checks how a line of a scene script is cleaned by SceneCommand and how SceneHand carries out the
 * step. The steps act on the same Host that the test uses, so their effects can be read from Input
 * and SongTime, and a step that cannot be done throws StepException.
 */
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Scripts that try scenes, as `./probe scene` reads and plays them.</summary>
public class SceneHandTests : PlayTest
{
    /// <summary>
    /// A hash sign stays within quotes, in a file name and in typed text. After type, even the
    /// space at the end stays.
    /// </summary>
    [Theory]
    [InlineData("  wait 0.5   # half a second ", "wait 0.5")]
    [InlineData("# all of it", "")]
    [InlineData("answer Song #1.ogg", "answer Song #1.ogg")]
    [InlineData("click \"A # B\" # a button", "click \"A # B\"")]
    [InlineData("type a # b ", "type a # b ")]
    public void Comments_go_and_what_is_typed_stays(string line, string step) => Assert.Equal(step, SceneCommand.Clean(line));

    [Theory]
    [InlineData("key 8")]
    [InlineData("wait -1")]
    [InlineData("click 640 360 rigth")]
    [InlineData("answer")]
    [InlineData("shot")]
    [InlineData("type x")]
    public void What_cannot_be_done_is_refused(string step) => Assert.Throws<StepException>(() => new SceneHand(Host).Do(step));

    /// <summary>Every later key would be another command.</summary>
    [Fact]
    public void A_click_that_fails_lets_go_of_its_key()
    {
        // The test loads no level, so there is no tile 3 to click.
        Assert.Throws<StepException>(() => new SceneHand(Host).Do("Ctrl+click tile 3"));
        Assert.False(Input.IsHeld(KeyCode.LeftControl));
    }

    [Fact]
    public void A_key_is_judged_at_the_very_moment_that_the_script_waited_for()
    {
        LoadNew("0, 0, 0, 0, 0");
        Start();
        var hand = new SceneHand(Host);
        double target = Tiles[1].entryTime;
        hand.Do(FormattableString.Invariant($"at {target}"));
        hand.Do("hold F");
        Assert.Equal(target, SongTime, 0.0001);
        // The song is already past 0, and a script cannot wait for a moment that is over.
        Assert.Throws<StepException>(() => hand.Do("at 0"));
        // Five angles make six tiles. The text is cut before the selection, so only the end of the
        // part before it is compared.
        Assert.EndsWith("\"tiles\":6,\"playing\":true", SceneState.Tell().Split(",\"sel")[0], StringComparison.Ordinal);
    }
}
