/*
 * Registers two scenes that lay out the kit's controls on a canvas of 1600 by 900 units, so that
 * one picture shows many of them at once. Build fills three columns with panels and puts five
 * small state panels to their right. BuildPopups makes its controls first and leaves the opening
 * of their popups to a PopupOpener. States that normally need a pointer or the focus come from
 * FixedState components, which act in Start, so they show only once the scene runs.
 */
using System.Collections;
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>The kit's controls in different states, to check how they look: `./probe shot Controls 1=controls.png`.</summary>
internal static class ControlSheet
{

    /// <summary>
    /// Both Choice rows, the enabled and the disabled one, show these entries.
    /// </summary>
    private static readonly string[] options = ["enum.Ease.Linear", "enum.Ease.InSine", "enum.Ease.OutSine"];

    public static void Register()
    {
        Scenes.Register("Controls", Build);
        Scenes.Register("ControlPopups", BuildPopups);
    }

    /// <summary>
    /// The columns span x from 20 to 360, 380 to 720 and 740 to 1140, with 20 units between them,
    /// and AddStates begins at 1160. If a column gets wider, those to its right have to move.
    /// </summary>
    private static void Build()
    {
        RectTransform root = MakeCanvas();
        AddProperties(PanelArea(root, 20, 340));
        AddDisabledControls(PanelArea(root, 380, 340));
        AddControlsWithSideLabels(PanelArea(root, 740, 400));
        AddStates(root);
    }

    /// <summary>Parts of the kit that open in front of other controls: lists, the colour picker, help and a question.</summary>
    private static void BuildPopups()
    {
        RectTransform root = MakeCanvas();
        var easePanel = Panel.Make(PanelArea(root, 20, 340), "editor.ease");
        TweakableDropdown ease = easePanel.Dropdown("editor.ease", Enum.GetNames<Ease>(), nameof(Ease));
        ease.SelectValue(nameof(Ease.OutQuad));
        ColorField colorField = Panel.Make(PanelArea(root, 380, 340), "editor.color").Colour("editor.color", usesAlpha: true);
        // This field uses alpha, so the value has eight hex digits; the last two, ff, make the
        // colour opaque.
        colorField.value = "ffc857ff";
        colorField.colorPickerPopup = QelColorPickerPopup.Make(root);
        HelpBubble help = HelpBubble.Make(root);
        RectTransform questionMark = Widgets.Area(root, "Question mark", Vector2.Zero, new Vector2(100, 150), new Vector2(20));
        Widgets.Icon(questionMark, "help", Palette.Dim);
        Popup question = Popup.MakeQuestion(root, "Save before leaving?", "The last change is not in the file yet.",
            ("pauseMenu.continue", null), ("pauseMenu.restart", null), ("pauseMenu.quit", null));
        // Equal anchors tie the body to a single point, three quarters across and one quarter up
        // its parent, while this scene's panels are at the left.
        question.Body.AnchorMin = question.Body.AnchorMax = new Vector2(0.75f, 0.25f);
        // The callback reads the controls when it runs, not here: BuildPickerData is called only
        // then, with the value set above.
        root.Object.Add(new PopupOpener(() =>
        {
            ease.ShowList();
            ease.SearchItem("out");
            colorField.colorPickerPopup.Show(colorField.BuildPickerData());
            help.Show(questionMark, QelString.Get("editor.eventTag.help"));
            question.Show();
        }));
    }

    private static RectTransform MakeCanvas()
    {
        new SceneObject("Camera").Add<Camera>().ClearColor = Palette.Ink;
        RectTransform root = SceneObject.MakeRect("Interface").RectTransform;
        root.Add<Canvas>().ReferenceSize = new Vector2(1600, 900);
        return root;
    }

    /// <summary>
    /// The anchor UnitY is the top left corner, so x counts to the right and -20 goes down. With a
    /// height of 860, 20 of the 900 units stay free at the top and at the bottom.
    /// </summary>
    private static RectTransform PanelArea(RectTransform root, float x, float width)
    {
        RectTransform area = Widgets.Area(root, "Panel", Vector2.UnitY, new Vector2(x, -20), new Vector2(width, 860));
        return area;
    }

    /// <summary>Adds properties as in the editor's inspectors.</summary>
    private static void AddProperties(RectTransform area)
    {
        var panel = Panel.Make(area, "editor.MoveCamera");
        // The angle brackets show whether the field displays text that looks like a tag just as it
        // was typed.
        panel.Field("editor.tag").Value = "intro, a<b>c";
        panel.Number("editor.duration", "editor.unit.beats").field.Value = "4";
        panel.Range("editor.position", "editor.unit.tiles").RefreshInput();
        panel.Slider("editor.zoom", 0, 200, 1, "editor.unit.%").Value = 120;
        TweakableDropdown ease = panel.Dropdown("editor.ease", Enum.GetNames<Ease>(), nameof(Ease));
        ease.SelectValue(nameof(Ease.OutQuad));
        ColorField colour = panel.Colour("editor.color");
        colour.value = "8a5cff";
        // The picker is placed in the area's parent, which is the canvas root, and not inside the
        // panel.
        colour.colorPickerPopup = QelColorPickerPopup.Make(area.Parent!);
        panel.Choice("editor.relativeTo", options);
        // With immediate, the switch is in its final position even in an early picture.
        panel.Switch("editor.rotation").SetValue(true, immediate: true);
        panel.Field("editor.levelDesc", lines: 3).Value = "A small clockwork of\nmoons. Easy to wind up,\nhard to stop.";
        panel.Progress("editor.opacity").Progress = 0.4f;
        panel.Button("editor.Hide");
    }

    private static void AddDisabledControls(RectTransform area)
    {
        var panel = Panel.Make(area, "editor.MoveCamera");
        panel.Heading("editor.Gameplay");
        panel.Note("editor.eventTag.help");
        // The pair below is assigned from left to right: the value first, then the control is
        // disabled. The number and the slider do the same.
        TextField disabledField = panel.Field("editor.tag");
        (disabledField.Value, disabledField.IsInteractable) = ("intro", false);
        DraggableNumberInputField number = panel.Number("editor.duration", "editor.unit.beats");
        (number.field.Value, number.field.IsInteractable) = ("4", false);
        NumberSlider slider = panel.Slider("editor.zoom", 0, 200, 1, "editor.unit.%");
        (slider.Value, slider.IsInteractable) = (120, false);
        TweakableDropdown ease = panel.Dropdown("editor.ease", Enum.GetNames<Ease>(), nameof(Ease));
        ease.IsInteractable = false;
        panel.Choice("editor.relativeTo", options).IsInteractable = false;
        // A switch is disabled through its button, which is also the part that AddStates treats as
        // the control.
        panel.Switch("editor.rotation").button.IsInteractable = false;
        // Unlike the input controls above, this button isn't disabled.
        panel.Button("editor.Hide", isAccent: true);
    }

    private static void AddControlsWithSideLabels(RectTransform area)
    {
        var panel = Panel.Make(area, "editor.MoveCamera", margin: 24, labelWidth: 128);
        panel.Dropdown("editor.ease", Enum.GetNames<Ease>(), nameof(Ease)).SelectValue(nameof(Ease.InBack));
        panel.Range("editor.position");
        panel.Number("editor.rotation").field.Value = "15";
        panel.Slider("editor.zoom", 0, 200, 1).Value = 60;
        GradientField gradient = GradientField.Make(panel.Row("editor.color"));
        // The first list holds colours and the second opacities, each with its place from 0 to 1:
        // the gradient runs from opaque Sky to Coral at 20 % opacity.
        gradient.value.SetKeys([new(Palette.Sky, 0), new(Palette.Coral, 1)], [new(1, 0), new(0.2f, 1)]);
        panel.Field("editor.tag").Object.Add(new FixedState { State = ControlState.Selected });
        panel.Switch("editor.rotation");
    }

    /// <summary>
    /// Adds a panel for each state in which its controls stay: normal, selected (only the text field), highlighted, pressed (only
    /// the buttons) and disabled.
    /// </summary>
    private static void AddStates(RectTransform root)
    {
        for (int i = 0; i < 5; i++)
        {
            // Two panels fit in a row: i = 3 gives column 1 and row 1, so (1375, -310), and i = 4
            // is alone in the third row at (1160, -600).
            var position = new Vector2(1160 + i % 2 * 215, -20 - i / 2 * 290);
            var panel = new Panel(Widgets.Area(root, "State", Vector2.UnitY, position, new Vector2(200, 0)));
            // The order matters, because the casts below expect the text field at index 2 and the
            // slider at index 4.
            Control[] controls =
            [
                panel.Button("editor.Hide"), panel.Button("editor.Hide", isAccent: true), panel.Field("editor.tag"),
                panel.Switch("editor.rotation").button, KitSliders.Make(panel.Row("editor.zoom"), 0, 1),
            ];
            ((TextField)controls[2]).Value = "intro";
            ((Slider)controls[4]).Value = 0.4f;
            // The cast needs the ControlState values 0 to 4 to be the states this method draws.
            // Each control gets the component, which itself skips what doesn't suit the control's
            // type.
            foreach (Control control in controls) control.Object.Add(new FixedState { State = (ControlState)i });
        }
    }

    /// <summary>Opens the popups after the first frame, when all objects are in their places.</summary>
    private sealed class PopupOpener(Action open) : Component
    {
        public override void Start() => StartRoutine(OpenAfterFirstFrame());

        private IEnumerator OpenAfterFirstFrame()
        {
            yield return null;
            open();
        }
    }

    /// <summary>Puts a control into a state, and leaves it there.</summary>
    private sealed class FixedState : Component
    {
        public ControlState State { get; init; }

        public override void Start()
        {
            // The component has to be on the same object as a Control; without one, the next line
            // fails.
            Control control = Get<Control>()!;
            control.IsInteractable = State != ControlState.Disabled;
            // A pressed control also gets the enter event, since a real press happens with the
            // pointer over the control.
            if (State is ControlState.Highlighted or ControlState.Pressed) control.OnPointerEnter(new PointerEvent());
            // Has to come before the press below, so that the press doesn't also give the control
            // the focus.
            control.TakesFocus = State != ControlState.Pressed;
            // No release follows, so the button stays pressed.
            if (State == ControlState.Pressed && control is Button) control.OnPointerDown(new PointerEvent());
            if (State == ControlState.Selected && control is TextField) control.Focus();
        }
    }
}
