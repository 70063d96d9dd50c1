/*
 * Checks panels made of rows, the switch, and popups that ask a question. The panel tests measure
 * where rows end up and how much memory idle frames allocate. The other tests build a single
 * control, record what it reports, and click or press keys. Since switches and popups are
 * animated, the number of frames between two steps decides whether a test sees a movement halfway,
 * a popup that has just opened, or the final state.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class PanelTests : KitTest
{
    [Fact]
    public void Rows_follow_the_order_of_the_calls_and_hidden_rows_leave_no_gap()
    {
        var panel = Panel.Make(Area(0, 0, 340, 700), "editor.MoveCamera");
        TextField name = panel.Field("editor.tag");
        panel.Switch("editor.rotation");
        NumberSlider zoom = panel.Slider("editor.zoom", 0, 1);
        Frames(1);
        float top = name.Transform.Position.Y;
        // Rows are 68 pixels apart and y grows upwards, so the third row lies 2 * 68 below the
        // first.
        Assert.Equal(2 * 68, top - zoom.Transform.Position.Y, 0.01f);
        // The whole row is the parent of the field. Once it is hidden, the slider moves up by one
        // row, measured from the old place of the first.
        name.Transform.Parent!.Object.SetActive(false);
        Frames(1);
        Assert.Equal(68, top - zoom.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void An_idle_panel_with_many_controls_allocates_no_memory()
    {
        var panel = Panel.Make(Area(0, 0, 340, 700), "editor.MoveCamera");
        panel.Number("editor.duration");
        panel.Range("editor.position");
        panel.Slider("editor.zoom", 0, 1);
        panel.Dropdown("editor.ease", Enum.GetNames<Ease>(), nameof(Ease));
        panel.Colour("editor.color");
        panel.Choice("editor.relativeTo", "editor.tag", "editor.zoom");
        panel.Switch("editor.rotation");
        panel.Progress("editor.opacity");
        TextField field = panel.Field("editor.tag");
        // A field that is being edited also does work in each frame, so it belongs in the
        // measurement. The 20 frames before it let one-time work finish.
        field.Focus();
        Frames(20);
        Assert.True(field.IsEditing);
        // The static lambda captures nothing, so it adds no closure to the memory that is
        // measured.
        AssertAllocatesNothing(static () => Frames(10));
    }

    [Fact]
    public void A_switch_reports_clicks_but_not_changes_by_code()
    {
        Switch toggle = Switch.Make(Area(100, 100, 200, 36));
        List<bool> heard = [];
        toggle.onToggle += heard.Add;
        Frames(1);
        toggle.value = true;
        // After 0.05 seconds the handle must have left neither end of its way behind: it is still
        // at least 0.1 pixels short of the final position.
        Frames(1, 0.05);
        Assert.InRange(toggle.handle.AnchoredPosition.X, toggle.offPosition.X, toggle.onPosition.X - 0.1f);
        Frames(5);
        Assert.Equal(toggle.onPosition, toggle.handle.AnchoredPosition);
        Assert.Empty(heard);
        // The switch was turned on by code, so the first reported value is false.
        Click(toggle.button);
        Assert.Equal([false], heard);
    }

    [Fact]
    public void A_question_closes_when_it_is_answered_but_not_by_a_click_outside()
    {
        string answer = "";
        Popup popup = Popup.MakeQuestion(Root, "Leave?", "", ("yes", () => answer = "yes"), ("no", () => answer = "no"));
        popup.Show();
        Frames(10);
        Point(20, 20);
        Press(KeyCode.Mouse0);
        Assert.True(popup.IsOpen);
        // Buttons come in the order of the answers, so index 1 is "no".
        Click(popup.Object.GetAllInChildren<Button>()[1]);
        Frames(10);
        Assert.Equal(("no", false), (answer, popup.Object.ActiveSelf));
    }

    /// <summary>The first answer may open another question under the pointer.</summary>
    [Fact]
    public void A_double_click_answers_only_one_question()
    {
        List<string> answers = [];
        // This question is made first because the answer of the other one opens it.
        Popup next = Popup.MakeQuestion(Root, "", "", ("cancel", () => answers.Add("cancel")));
        Popup first = Popup.MakeQuestion(Root, "", "", ("save", () =>
        {
            answers.Add("save");
            next.Show();
        }));
        first.Show();
        Frames(20);
        Click(first.Object.GetAllInChildren<Button>()[0]);
        // The second press comes 0.2 seconds later at the same place, when the new question is
        // already opening. It must be ignored, while the same press after 20 more frames gives the
        // answer "cancel".
        Frames(4, 0.05);
        Press(KeyCode.Mouse0);
        Assert.Equal(["save"], answers);
        Frames(20);
        Press(KeyCode.Mouse0);
        Assert.Equal(["save", "cancel"], answers);
    }

    [Fact]
    public void Return_still_answers_a_question_after_a_click_outside_it()
    {
        int answers = 0;
        Popup popup = Popup.MakeQuestion(Root, "Ready", "", ("ok", () => answers++));
        popup.HandlesKeys = true;
        popup.Show();
        // Puts the focus on the answer. The click outside must not take away what Return needs,
        // and one press gives exactly one answer.
        popup.FocusNext();
        Frames(10);
        Point(20, 20);
        Press(KeyCode.Mouse0);
        Press(KeyCode.Return);
        Assert.Equal((1, false), (answers, popup.IsOpen));
    }
}
