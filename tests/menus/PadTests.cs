/*
 * Works the level browser, the editor, the map and a running level with a game pad at index 1. The
 * constructor connects the pad and Dispose takes it away again. Push sends the buttons of that pad
 * in turn with frames between them, so that a screen can react before the next button.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Everything can be reached and left with nothing but a game pad, even if it isn't the first one.</summary>
public class PadTests : BrowserTest
{
    private const int Player = 1;

    public PadTests() => Host.ConnectPad(Player);

    public override void Dispose()
    {
        // One test turns this off, so it is restored here for tests that open the editor later.
        Persistence.acceptedAgreement = true;
        Host.DisconnectPad(Player);
        // The frame lets the game notice the missing pad before the base class cleans up.
        Host.RunFrame();
        base.Dispose();
    }

    [Fact]
    public void A_game_pad_can_end_the_search_and_answer_the_question_before_deleting()
    {
        AddLevel("a");
        Open();
        Push(PadButton.Left, PadButton.South);
        Assert.True(TextField.IsAnyEditing);
        Push(PadButton.South);
        Assert.Equal((false, true), (TextField.IsAnyEditing, Browser.optionsPanels.showingLeftPanel));
        Push(PadButton.East);
        Assert.Equal((false, false), (Browser.optionsPanels.showingAnyPanel, Controller.paused));

        // East takes back the question about deleting and leaves the panel open. The next buttons
        // ask again, move to the other answer and confirm it, which removes the only level folder.
        Push(PadButton.Right, PadButton.Down, PadButton.Down, PadButton.South, PadButton.East);
        Assert.Equal((false, true), (Popup.IsAnyHandlingKeys, Browser.optionsPanels.showingRightPanel));
        Push(PadButton.South, PadButton.Left, PadButton.South);
        Assert.Empty(Directory.GetDirectories(Worlds));
        Assert.True(Browser.optionsPanels.showingRightPanel);
    }

    [Fact]
    public void A_game_pad_can_answer_the_questions_of_the_editor_and_leave_it()
    {
        Persistence.acceptedAgreement = false;
        Scenes.Load(GCNS.sceneEditor);
        RunUntil(static () => scnEditor.instance.OrNull() is { initialized: true });
        Frames(5);
        Push(PadButton.South);
        Assert.False(Persistence.acceptedAgreement);
        Push(PadButton.South);
        Assert.True(Persistence.acceptedAgreement);

        Tap(KeyCode.D);
        // Start alone must not leave: the scene stays the editor until Right and South have
        // answered.
        Push(PadButton.Start);
        Assert.Equal(GCNS.sceneEditor, QuorBase.sceneName);
        Push(PadButton.Right, PadButton.South);
        RunUntil(static () => scnLevelSelect.instance.Exists());
    }

    [Fact]
    public void The_hint_about_opening_the_menu_names_the_key_or_button_of_the_device_in_use()
    {
        Scenes.Load(GCNS.sceneLevelSelect);
        RunUntil(static () => scnLevelSelect.instance.Exists());
        Frames(2);
        string forKeys = Told();
        Push(PadButton.Up);
        Assert.Equal(forKeys.Replace("Esc", "Start", StringComparison.Ordinal), Told());
        // If the text had no "Esc", Replace would change nothing and the comparison above would
        // prove nothing.
        Assert.NotEqual(forKeys, Told());
        Tap(KeyCode.LeftShift);
        Assert.Equal(forKeys, Told());

        static string Told() => World.FindAll<MenuKeyText>().Find(static text => text.textKey == "levelSelect.menuKey")!
            .Object.Get<Text>()!.Content;
    }

    [Fact]
    public void Only_unplugging_the_game_pad_in_use_pauses_the_run()
    {
        Load("1-2");
        Start();
        Host.ConnectPad(0);
        // Makes the pad at index 1 the one in use, although the pad at index 0 was connected
        // later.
        Push(PadButton.South);
        Host.DisconnectPad(0);
        Frames(5);
        Assert.False(Controller.paused);
        Host.DisconnectPad(Player);
        Frames(5);
        Assert.True(Controller.paused);
    }

    private void Push(params PadButton[] buttons)
    {
        foreach (PadButton button in buttons)
        {
            Host.Press(Player, button);
            Host.RunFrame();
            Host.Release(Player, button);
            Frames(20);
        }
    }
}
