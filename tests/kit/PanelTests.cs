using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class PanelTests : KitTest
{
    [Fact]
    public void Rows_stand_in_the_order_of_the_calls_and_close_the_gap_of_hidden_ones()
    {
        var panel = Panel.Make(Area(0, 0, 340, 700), "editor.MoveCamera");
        TextField name = panel.Field("editor.tag");
        panel.Switch("editor.rotation");
        NumberSlider zoom = panel.Slider("editor.zoom", 0, 1);
        Frames(1);
        float top = name.Transform.Position.Y;
        Assert.Equal(2 * 68, top - zoom.Transform.Position.Y, 0.01f);
        name.Transform.Parent!.Object.SetActive(false);
        Frames(1);
        Assert.Equal(68, top - zoom.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void A_page_of_all_controls_makes_no_garbage_while_nothing_happens()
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
        field.Focus();
        Frames(20);
        Assert.True(field.IsEditing);
        AssertAllocatesNothing(static () => Frames(10));
    }

    [Fact]
    public void A_switch_tells_of_clicks_and_follows_its_value_without_a_word()
    {
        Switch toggle = Switch.Make(Area(100, 100, 200, 36));
        List<bool> heard = [];
        toggle.onToggle += heard.Add;
        Frames(1);
        toggle.value = true;
        Frames(1, 0.05);
        Assert.InRange(toggle.handle.AnchoredPosition.X, toggle.offPosition.X, toggle.onPosition.X - 0.1f);
        Frames(5);
        Assert.Equal(toggle.onPosition, toggle.handle.AnchoredPosition);
        Assert.Empty(heard);
        Click(toggle.button);
        Assert.Equal([false], heard);
    }

    [Fact]
    public void A_question_closes_with_its_answer_only()
    {
        string answer = "";
        Popup popup = Popup.Ask(Root, "Leave?", "", ("yes", () => answer = "yes"), ("no", () => answer = "no"));
        popup.Show();
        Frames(10);
        Point(20, 20);
        Press(KeyCode.Mouse0);
        Assert.True(popup.IsOpen);
        Click(popup.Object.GetAllInChildren<Button>()[1]);
        Frames(10);
        Assert.Equal(("no", false), (answer, popup.Object.ActiveSelf));
    }

    /// <summary>The first answer may bring another question below the pointer.</summary>
    [Fact]
    public void A_double_click_gives_one_answer()
    {
        List<string> answers = [];
        Popup next = Popup.Ask(Root, "", "", ("cancel", () => answers.Add("cancel")));
        Popup first = Popup.Ask(Root, "", "", ("save", () =>
        {
            answers.Add("save");
            next.Show();
        }));
        first.Show();
        Frames(20);
        Click(first.Object.GetAllInChildren<Button>()[0]);
        Frames(4, 0.05);
        Press(KeyCode.Mouse0);
        Assert.Equal(["save"], answers);
        Frames(20);
        Press(KeyCode.Mouse0);
        Assert.Equal(["save", "cancel"], answers);
    }

    [Fact]
    public void A_click_beside_a_question_leaves_Return_its_answer()
    {
        int answers = 0;
        Popup popup = Popup.Ask(Root, "Ready", "", ("ok", () => answers++));
        popup.TakesKeys = true;
        popup.Show();
        popup.FocusNext();
        Frames(10);
        Point(20, 20);
        Press(KeyCode.Mouse0);
        Press(KeyCode.Return);
        Assert.Equal((1, false), (answers, popup.IsOpen));
    }
}
