/*
 * Checks the screen that appears when an error is logged or a component throws. The constructor
 * connects QuorStartup to the log, and from then on errors create or reopen a single ErrorCanvas,
 * kept in QuorStartup.errorCanvas. Log, canvas, language and content root are static, so the tests
 * put back what they change. Two small components at the end supply exceptions, one at the start
 * and one in each update.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class ErrorScreenTests : SaveTest
{
    public ErrorScreenTests() => QuorStartup.SubscribeToErrors();

    /// <summary>
    /// Log.Written is static and would go on calling the handler in later tests. It is removed
    /// before the base class cleans up.
    /// </summary>
    public override void Dispose()
    {
        Log.Written -= QuorStartup.LogMessageReceived;
        base.Dispose();
    }

    [Fact]
    public void An_error_is_shown_and_the_player_can_continue()
    {
        Log.Warning("only a warning");
        Assert.Null(World.Find<ErrorCanvas>());
        new SceneObject("thing").Add<Failing>();
        // The exception comes from Start, which runs within a frame and not when the component is
        // added.
        Frames(2);

        ErrorCanvas screen = QuorStartup.errorCanvas!;
        Assert.Contains("the reason", screen.txtErrorMessage.Content);
        Assert.Contains(nameof(Failing), screen.MakeReport());
        Frames(1);
        screen.btnIgnore.Click();
        Assert.False(screen.Object.IsActive);

        Log.Error("a second one");
        // A later error reopens the hidden screen with a new text. Inactive ones are included in
        // the count below, as a second hidden canvas would be missed otherwise.
        Assert.Same(screen, QuorStartup.errorCanvas);
        Assert.True(screen.Object.IsActive);
        Assert.Contains("a second one", screen.txtErrorMessage.Content);
        Assert.Single(World.FindAll<ErrorCanvas>(includeInactive: true));
        screen.btnIgnore.Click();
        Assert.False(screen.Object.IsActive);
    }

    [Fact]
    public void Errors_that_return_in_every_frame_do_not_reopen_the_error_screen()
    {
        // Two objects give two different messages that take turns, so it isn't enough to compare
        // an error with the one just before it.
        foreach (string name in new[] { "one", "two" }) new SceneObject(name).Add<AlwaysFailing>();
        Frames(3);
        QuorStartup.errorCanvas!.btnIgnore.Click();
        Frames(90);
        Assert.False(QuorStartup.errorCanvas.Object.IsActive);
    }

    [Fact]
    public void The_error_screen_uses_the_current_language_each_time()
    {
        QuorStartup.ShowError("an error");
        string english = QuorStartup.errorCanvas!.txtTitle.Content;
        Assert.Equal(QelString.Get("error.somethingWentWrong"), english);
        QelString.ChangeLanguage(SystemLanguage.German);
        QuorStartup.ShowError("a second one");
        string german = QuorStartup.errorCanvas.txtTitle.Content;
        // Set back before the assertion, so that a failure doesn't leave German behind.
        QelString.ChangeLanguage(SystemLanguage.English);
        Assert.NotEqual(english, german);
    }

    [Fact]
    public void The_error_screen_keeps_keys_from_the_game_and_closes_with_Escape()
    {
        QelInput.Setup();
        QuorStartup.ShowError("an error");
        Frames(60);
        Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.A));
        Frames(1);
        // Another key neither closes the screen nor reaches the game.
        Assert.True(QuorStartup.errorCanvas!.Object.IsActive && !QelInput.mainPress);
        Input.Queue(new InputEvent(InputEventKind.KeyUp, KeyCode.A));
        Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.Escape));
        Frames(1);
        // Both must be false: Escape closes the screen, and the game must not take the same press
        // as a cancel in that frame.
        Assert.False(QuorStartup.errorCanvas.Object.IsActive || QelInput.cancelPress);
        Input.Queue(new InputEvent(InputEventKind.KeyUp, KeyCode.Escape));
        Frames(1);
        Assert.False(ErrorCanvas.IsHandlingKeys);
    }

    [Fact]
    public void An_error_while_the_error_screen_is_created_does_not_cause_an_endless_loop()
    {
        string content = Content.Root;
        // The folder of the test has no texts, so creating the screen logs an error of its own
        // while the first is being handled. The cache must be cleared, or the texts already loaded
        // would hide this.
        Content.Root = Folder;
        Localization.ClearCache();
        Log.Error("the first");
        // Restored, with the cache cleared again, before anything is asserted.
        Content.Root = content;
        Localization.ClearCache();
        Assert.Contains(Logged, static text => text.StartsWith("The texts are missing", StringComparison.Ordinal));
        // The first error is still the one shown, and the title falls back to a fixed English
        // text.
        Assert.Contains("the first", QuorStartup.errorCanvas!.txtErrorMessage.Content);
        Assert.Equal("Something went wrong", QuorStartup.errorCanvas.txtTitle.Content);
    }

    private sealed class AlwaysFailing : Component
    {
        /// <summary>
        /// The name of the object is the message, which lets two objects fail with different
        /// errors.
        /// </summary>
        public override void Update() => throw new InvalidOperationException(Object.Name);
    }

    private sealed class Failing : Component
    {
        public override void Start() => throw new InvalidOperationException("the reason");
    }
}
