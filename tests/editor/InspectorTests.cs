/*
 * Tests the inspectors by showing an event or a settings panel, working its controls with typed
 * text, clicks or direct calls, and comparing what is stored: the value in the event, the text of
 * the whole level in File or the number of undo states. ShowNew puts a new event on tile 3 and
 * into the panel. Panel, Shown and Control then look up whatever event is selected at that moment,
 * so their results change with the selection. Tests that click at a place on the screen call
 * SlideIn first.
 */
using System.Numerics;
using System.Text;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Changes events and settings through the fields and buttons of the inspectors.</summary>
public class InspectorTests : ControlTest
{
    /// <summary>Types of properties that have no row in the inspector.</summary>
    private static readonly PropertyType[] withoutRow = [PropertyType.Array];

    /// <summary>
    /// Panel and Shown are evaluated at each use and need a selected event. A test that keeps a
    /// control in a local variable keeps the one of the panel shown at that time.
    /// </summary>
    private static PropertiesPanel Panel => Editor.levelEventsPanel.GetPanelOfType(Editor.levelEventsPanel.selectedEvent!)!;
    private static LevelEvent Shown => Editor.levelEventsPanel.selectedEvent!;

    /// <summary>
    /// Fails if the panel has no row for the property or if its control is of another type, so the
    /// type argument is itself a check.
    /// </summary>
    private static T Control<T>(string property) where T : PropertyControl => (T)Panel.properties[property].control;

    [Fact]
    public void The_panels_of_events_and_settings_have_a_labelled_row_for_each_editable_property()
    {
        List<string> warnings = [];
        void Listen(LogEntry entry) => warnings.Add(entry.Text);
        OpenEditor();
        // Listening starts after the editor has opened, so the list gets just the messages written
        // while panels are built and shown. Messages of any severity count, since Listen doesn't
        // filter them.
        Log.Written += Listen;
        foreach (LevelEventInfo info in GCS.levelEventsInfo.Values)
        {
            if (!info.isDecoration) ShowNew(info.type);
            else Editor.SelectDecoration(Editor.AddDecoration(info.type));
            CheckPanel(Editor.levelEventsPanel, info);
        }
        foreach (LevelEventInfo info in GCS.settingsInfo.Values.Where(static info => info.type != LevelEventType.EventSettings))
        {
            Editor.settingsPanel.ShowPanel(info.type);
            if (info.type != LevelEventType.DecorationSettings) CheckPanel(Editor.settingsPanel, info);
        }
        Log.Written -= Listen;
        Assert.Empty(warnings);
    }

    /// <summary>
    /// Takes each entry of edits through one change, one undo and one redo. File is compared as a
    /// whole, so a side effect on another event or setting that undo doesn't take back is noticed
    /// as well.
    /// </summary>
    [Theory]
    [MemberData(nameof(Edits))]
    public void Each_edit_in_the_inspector_is_one_step_that_can_be_undone_and_redone(string name)
    {
        (LevelEventType type, string property, Change change, object expected) = edits[name];
        OpenEditor();
        bool isSetting = EditorConstants.IsSetting(type);
        if (isSetting) Editor.settingsPanel.ShowPanel(type);
        else ShowNew(type);
        SlideIn();
        InspectorPanel inspector = isSetting ? Editor.settingsPanel : Editor.levelEventsPanel;
        Property row = inspector.GetPanelOfType(inspector.selectedEvent!)!.properties[property];
        // A disabled property is enabled before the snapshot and the count, so that the step for
        // enabling it isn't mistaken for part of the edit.
        if (row.info.canBeDisabled && inspector.selectedEvent!.disabled[property]) Click(row.enabledButton!);
        string before = File;
        int steps = Editor.undoStates.Count;

        change(this, row.control);

        Assert.Equal(expected, inspector.selectedEvent![property]);
        Assert.Equal(steps + 1, Editor.undoStates.Count);
        string after = File;
        Assert.NotEqual(before, after);
        Editor.Undo();
        Assert.Equal(before, File);
        Editor.Redo();
        Assert.Equal(after, File);
        Assert.Equal(expected, inspector.selectedEvent![property]);
    }

    public static TheoryData<string> Edits => [.. edits.Keys];

    /// <summary>
    /// Maps a case name to the event type, the property, the edit and the stored value it must
    /// give. "2*3.5" is calculated to 7, "FA0" is widened to ffaa00, and the comma in "1,5" is a
    /// decimal sign. Spaces in tags, U+3000 included, shrink to single ones, but those in a comment
    /// stay. An emptied coordinate is stored as NaN, while the other is 0. Clicking counts from 0,
    /// so 6 gives seven stars. Dragging the second number of a pair by 20 turns 100 into 120, and
    /// dragging the volume by -200 ends at 0.
    /// </summary>
    private static readonly Dictionary<string, (LevelEventType, string, Change, object)> edits = new()
    {
        ["number"] = (LevelEventType.MoveCamera, "duration", Typing("2*3.5"), 7f),
        ["text"] = (LevelEventType.MoveCamera, "eventTag", Typing("intro"), "intro"),
        ["tags"] = (LevelEventType.MoveCamera, "eventTag", Typing(" x \u3000y "), "x y"),
        ["lines"] = (LevelEventType.EditorComment, "comment", Typing(" slower "), " slower "),
        ["switch"] = (LevelEventType.MoveCamera, "minVfxOnly", Clicking(0), true),
        ["one of two"] = (LevelEventType.SetSpeed, "speedType", Clicking(1), SpeedType.Multiplier),
        ["one of many"] = (LevelEventType.MoveCamera, "ease", Typing("out, quad"), Ease.OutQuad),
        ["colour"] = (LevelEventType.Flash, "startColor", Typing("FA0"), "ffaa00"),
        ["place"] = (LevelEventType.PositionTrack, "positionOffset", Typing("1,5"), new Vector2(1.5f, 0)),
        ["half a place"] = (LevelEventType.MoveCamera, "position", Typing(""), new Vector2(float.NaN, 0)),
        ["tile"] = (LevelEventType.MoveTrack, "startTile", Typing("-2"), (-2, TileRelativeTo.ThisTile)),
        ["tile from the end"] = (LevelEventType.MoveTrack, "endTile", Clicking(3), (0, TileRelativeTo.End)),
        ["pair"] = (LevelEventType.SetParticle, "particleSize", Typing("80"), (80f, 100f)),
        ["dragged pair"] = (LevelEventType.SetParticle, "particleSize", Dragging(1, 20), (100f, 120f)),
        ["range of places"] = (LevelEventType.SetParticle, "velocity", Typing("-3"), (new Vector2(-3, -1), Vector2.One)),
        ["slider"] = (LevelEventType.PlaySound, "hitsoundVolume", Dragging(1, -200), 0),
        ["stars"] = (LevelEventType.LevelSettings, "difficulty", Clicking(6), 7),
        ["colours of particles"] = (LevelEventType.SetParticle, "color", Typing("between two colours"),
            new SerializedMinMaxGradient { mode = MinMaxGradientMode.TwoColors, color1 = "ffffff", color2 = "FFFFFFFF" }),
        ["artist"] = (LevelEventType.LevelSettings, "artist", Typing("Mira"), "Mira"),
    };

    /// <summary>The limits are 0 and 100, but the result of a calculation may exceed them. The default is 4.</summary>
    [Theory]
    [InlineData("120", 100)]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("-0.5", 0)]
    [InlineData("60*2", 120)]
    [InlineData("１２０", 100)]
    [InlineData("（６０）＊２", 120)]
    [InlineData("99999*99999", 4)]
    [InlineData("many", 4)]
    public void Whole_number_fields_accept_calculations_and_correct_invalid_input(string typed, int expected)
    {
        // Plain numbers are rounded and limited: 2.5 gives 2 and 3.5 gives 4, since halves go to
        // the even neighbour, and 120 gives 100. The calculation 60*2 keeps its 120. 99999*99999
        // is 9,999,800,001, too large for an int, and like a word it falls back to the default.
        // Full-width digits, brackets and signs count as their ASCII forms.
        OpenEditor();
        ShowNew(LevelEventType.FreeRoam);
        var ticks = Control<PropertyControl_Text>("countdownTicks");
        ticks.inputField.Value = typed;
        ticks.Commit();
        Assert.Equal((expected, expected.ToString()), (Shown["countdownTicks"], ticks.inputField.Value));
    }

    [Theory]
    [InlineData("fast")]
    [InlineData("1e50")]
    public void Invalid_numbers_change_nothing_and_are_reported(string typed)
    {
        // "fast" is no number, and 1e50 is beyond the largest float of about 3.4e38. Neither falls
        // back to a default, as in the whole-number field above: the previous tempo stays.
        OpenEditor();
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        var tempo = (PropertyControl_Text)Editor.settingsPanel.ShownPanel!.properties["bpm"].control;
        Type(tempo.inputField, "140");
        int steps = Editor.undoStates.Count;
        Type(tempo.inputField, typed);
        Assert.Equal((140f, "140", steps), (Level.songSettings["bpm"], tempo.inputField.Value, Editor.undoStates.Count));
        SlideIn();
        // The field shows 140 again, so a text with the rejected input has to come from the
        // report.
        Assert.Contains(ScreenInspector.FindTexts(), found => found.Text.Plain.Contains(typed));
    }

    [Fact]
    public void After_pasting_the_inspector_only_shows_an_event_that_the_tile_has()
    {
        OpenEditor();
        Editor.AddEvent(4, LevelEventType.Pause);
        Editor.AddEvent(7, LevelEventType.Hold);
        Select(2);
        Editor.AddDecoration(LevelEventType.AddText);
        Editor.CopyFloor(Editor.floors[4]);
        Select(7);
        // A tile can't have both a pause and a hold.
        Editor.PasteEventsOnSelection(alsoPasteDecorations: true);
        Assert.Equal(LevelEventType.Hold, Editor.levelEventsPanel.ShownPanel!.levelEventType);
        Editor.CopyFloor(Editor.floors[2]);
        Editor.Paste();
        // Tile 2 was given a decoration but no event, so the panel of the hold must close instead
        // of staying from tile 7.
        Assert.Null(Editor.levelEventsPanel.ShownPanel);
    }

    /// <summary>An empty tag would match all events without a tag.</summary>
    [Fact]
    public void Clearing_the_tag_of_a_condition_stores_NONE()
    {
        OpenEditor();
        ShowNew(LevelEventType.SetConditionalEvents);
        // An x is stored first, so that clearing the field is a real change and doesn't just leave
        // the default.
        Type(FieldOf(Control<PropertyControl>("perfectTag")), "x");
        Type(FieldOf(Control<PropertyControl>("perfectTag")), "");
        Assert.Equal("NONE", Shown["perfectTag"]);
    }

    [Fact]
    public void The_tile_number_of_a_decoration_is_limited_to_the_last_tile()
    {
        OpenEditor();
        Select(2);
        Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddText));
        var floor = Control<PropertyControl_Text>("floor");
        // The calculation gives 100, far beyond the last tile. Here the limit holds for calculated
        // results too, unlike in countdownTicks.
        floor.text = "50*2";
        floor.Commit();
        Assert.Equal(Editor.floors.Count - 1, Shown.floor);
    }

    [Theory]
    [InlineData("200", 180)]
    [InlineData("-10", 0)]
    [InlineData("90", 90)]
    [InlineData("0*-1", 0)]
    public void The_angle_offset_of_a_speed_change_is_clamped_to_the_turn_on_its_tile(string typed, float expected)
    {
        // The turn on tile 3 is 180 degrees, so 200 is cut to 180 and -10 is raised to 0. 0*-1
        // gives a negative zero, which equals 0 as a float but prints as "-0", so it is the
        // comparison of the texts that rejects it.
        OpenEditor();
        ShowNew(LevelEventType.SetSpeed);
        var offset = Control<PropertyControl_Text>("angleOffset");
        offset.text = typed;
        offset.Commit();
        Assert.Equal((expected, expected.ToString()), (Shown["angleOffset"], offset.inputField.Value));
    }

    [Fact]
    public void Several_decorations_are_edited_together_and_different_values_can_be_unified()
    {
        OpenEditor();
        LevelEvent[] texts = [.. Enumerable.Range(0, 3).Select(static _ => Editor.AddDecoration(LevelEventType.AddText))];
        (texts[1]["depth"], texts[2]["position"]) = (5, texts[2].GetVector2("position") + Vector2.UnitY);
        foreach (LevelEvent text in texts) Editor.SelectDecoration(text, ignoreDeselection: true);
        SlideIn();
        // With several decorations selected, a row counts as disabled if their values differ
        // completely: depth is 5 on one of them. The positions differ in Y alone, so that row
        // stays enabled and its X can still be edited.
        Assert.Equal((true, false, false), (Shown.disabled["depth"], Shown.disabled["position"], Shown.disabled["opacity"]));

        Type(FieldOf(Control<PropertyControl>("position")), "8");
        Assert.Equal([8f, 8, 8], texts.Select(static text => text.GetVector2("position").X));
        Assert.Equal(texts[0].GetVector2("position").Y + 1, texts[2].GetVector2("position").Y);
        Assert.Equal(5, texts[1]["depth"]);

        int depth = texts[0].GetInt("depth");
        // Enabling a row with different values gives the whole selection the value of the first
        // decoration, which is why its depth is read before the click.
        Click(Panel.properties["depth"].enabledButton!);
        Assert.Equal([depth, depth, depth], texts.Select(static text => text["depth"]));

        // Now both axes differ: X is 8 on the others and -3 here. The value is written past the
        // inspector, so ShowCommonValues has to compare the selection again before the row can be
        // unified.
        texts[1]["position"] = new Vector2(-3, -4);
        Editor.levelEventsPanel.ShowCommonValues();
        Vector2 place = texts[0].GetVector2("position");
        Click(Panel.properties["position"].enabledButton!);
        Assert.Equal([place, place, place], texts.Select(static text => text.GetVector2("position")));
    }

    [Fact]
    public void The_visibility_button_shows_or_hides_all_selected_decorations()
    {
        OpenEditor();
        LevelEvent[] texts = [.. Enumerable.Range(0, 2).Select(static _ => Editor.AddDecoration(LevelEventType.AddText))];
        foreach (LevelEvent text in texts)
        {
            // Both start hidden, so the first press of the button must show them and the second
            // hide them again.
            Editor.ShowEvent(text, false);
            Editor.SelectDecoration(text, ignoreDeselection: true);
        }
        foreach (bool isVisible in new[] { true, false })
        {
            Editor.levelEventsPanel.disableEventButton.Click();
            Assert.Equal([isVisible, isVisible], texts.Select(static text => text.visible));
        }
    }

    [Fact]
    public void The_play_button_works_immediately_for_duplicated_particles()
    {
        OpenEditor();
        Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddParticle));
        Editor.DuplicateDecorations();
        Host.RunFrame();
        var copy = (scrParticleDecoration)scrDecorationManager.GetDecoration(Shown)!;
        // The copy is stopped first, so pressing play has to start it. Just one frame has run
        // since it was created.
        copy.particleSystem.StopEmitting();
        Panel.Object.GetInChildren<PropertyControl_ParticlePlayback>(includeInactive: true)!.OnPlayPause();
        Assert.True(copy.particleSystem.IsEmitting);
    }

    [Fact]
    public void Editing_one_axis_of_several_decorations_keeps_their_values_on_the_other()
    {
        OpenEditor();
        LevelEvent[] pictures = [.. Enumerable.Range(0, 2).Select(static _ => Editor.AddDecoration(LevelEventType.AddDecoration))];
        (pictures[0]["tile"], pictures[1]["tile"]) = (new Vector2(2, 1), new Vector2(3, 1));
        foreach (LevelEvent picture in pictures) Editor.SelectDecoration(picture, ignoreDeselection: true);
        Panel.SelectTab("Look");
        SlideIn();
        // X differs (2 and 3), while Y is 1 on both. Typing 4 for Y must not write a common X, so
        // the results are (2, 4) and (3, 4).
        Type(Control<PropertyControl_Vector2>("tile").inputY, "4");
        Assert.Equal([new Vector2(2, 4), new Vector2(3, 4)], pictures.Select(static picture => picture.GetVector2("tile")));
    }

    [Fact]
    public void Undo_and_redo_keep_the_tab_and_the_scroll_position()
    {
        OpenEditor();
        Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddObject));
        Panel.SelectTab("Look");
        SlideIn();
        Click(Control<PropertyControl_Bool>("trackGlowEnabled").selectables[0]);
        Vector2 offset = Panel.scrollRect.Offset;
        // The clicked row must lie far enough down to need scrolling. At an offset of 0 the checks
        // below would pass even if the position were reset.
        Assert.True(offset.Y > 0);
        foreach (bool redo in new[] { false, true })
        {
            // redo is also the expected value: undo takes the setting back to false, and redo
            // makes it true again.
            Editor.UndoOrRedo(redo);
            SlideIn();
            Assert.Equal(("Look", offset, redo), (Panel.selectedTab, Panel.scrollRect.Offset, Shown["trackGlowEnabled"]));
        }
    }

    [Fact]
    public void Opening_and_closing_the_colour_picker_does_not_change_the_stored_colour()
    {
        OpenEditor();
        ShowNew(LevelEventType.Flash);
        // Upper case matters here: a typed colour is stored in lower case, so a picker that wrote
        // its colour back on closing could change this text.
        Shown["startColor"] = "FF8800";
        Panel.SetProperties(Shown);
        int steps = Editor.undoStates.Count;
        Editor.colorPickerPopup.Show(Control<PropertyControl_Color>("startColor").colorField.BuildPickerData());
        Host.RunFrame();
        Editor.colorPickerPopup.Hide();
        Assert.Equal(("FF8800", steps), (Shown["startColor"], Editor.undoStates.Count));
    }

    [Fact]
    public void Editing_several_decorations_keeps_values_that_the_panel_does_not_show()
    {
        Persistence.enableProEvents = false;
        OpenEditor();
        string path = Path.Combine(Folder, "particles.korvex");
        LevelEvent[] added = [.. Enumerable.Range(0, 2).Select(static _ => Editor.AddDecoration(LevelEventType.AddParticle))];
        foreach (LevelEvent each in added) (each["components"], each.disabled["sizeOverLifetime"]) = ("scrRotate", true);
        Editor.SaveLevelAs(newLevel: false, path);
        Editor.OpenLevel(path);
        RunUntil(static () => !Editor.isLoading);
        // The notification says that the level uses pro events, which include components.
        RunUntil(static () => Editor.notifications.IsWindowOpen);
        Editor.CloseNotificationPopup();
        LevelEvent[] particles = [.. Editor.decorations];
        foreach (LevelEvent each in particles) Editor.SelectDecoration(each, ignoreDeselection: true);
        SlideIn();

        Type(FieldOf(Control<PropertyControl>("position")), "8");
        // Splitting at the text gives one more piece than there are matches, so 2 means that both
        // particles still have their component.
        Assert.Equal(2, File.Split("\"components\": \"scrRotate\"").Length - 1);
        Assert.All(particles, static each => Assert.False(each.IsUsed("sizeOverLifetime")));
        Editor.ShowParticleEditor(Shown);
        Editor.particleEditor.SelectCategory(ParticleEditorTabType.Transform);
        SlideIn();
        Click(Editor.particleEditor.Tabs[ParticleEditorTabType.Transform].properties["sizeOverLifetime"].enabledButton!);
        Assert.All(particles, static each => Assert.True(each.IsUsed("sizeOverLifetime")));
    }

    [Fact]
    public void Tab_moves_between_controls_which_then_receive_the_keys_instead_of_the_editor()
    {
        OpenEditor();
        ShowNew(LevelEventType.SetSpeed);
        SlideIn();
        // Return ends the edit but keeps the focus among the controls, so the first Tab goes to
        // the first choice of speedType and the second Tab to Multiplier.
        Click(FieldOf(Control<PropertyControl>("angleOffset")));
        Tap(KeyCode.Return);
        Tap(KeyCode.Tab);
        Assert.True(Control<PropertyControl>("speedType").selectables[0].IsFocused);
        Tap(KeyCode.Tab);
        int steps = Editor.undoStates.Count;
        Tap(KeyCode.Return);
        Assert.Equal((SpeedType.Multiplier, steps + 1), (Shown["speedType"], Editor.undoStates.Count));
        Assert.Equal(10, Level.angleData.Count);

        // Shortcuts with Control still belong to the editor, and Escape returns the other keys to it.
        Host.Press(KeyCode.LeftControl);
        Tap(KeyCode.Z);
        Host.Release(KeyCode.LeftControl);
        Host.RunFrame();
        Assert.Equal(SpeedType.Bpm, Shown["speedType"]);
        Click(FieldOf(Control<PropertyControl>("angleOffset")));
        // W arrives while a control has the focus and must not add a tile. Escape then gives up
        // the focus but leaves the tile selected.
        foreach (KeyCode key in (KeyCode[])[KeyCode.Return, KeyCode.Tab, KeyCode.Tab, KeyCode.W, KeyCode.Escape]) Tap(key);
        Assert.Equal((10, 1), (Level.angleData.Count, Editor.selectedFloors.Count));

        // If a path key follows Return, it goes to the editor, and so does Tab after it: each adds a tile.
        Click(FieldOf(Control<PropertyControl>("angleOffset")));
        foreach (KeyCode key in (KeyCode[])[KeyCode.Return, KeyCode.W, KeyCode.Tab]) Tap(key);
        Assert.Equal(12, Level.angleData.Count);
    }

    [Fact]
    public void The_random_button_switches_between_the_random_modes_of_a_value()
    {
        OpenEditor();
        // The definition links size to its mode and its second value by randModeKey and
        // randValueKey. Both of those are hidden and get no rows of their own, so the row of size
        // has to handle them.
        LevelEventInfo definition = LevelDefinitions.DecodeLevelEventInfoList((List<object?>)Json.Parse("""
            [{"name": "Flash", "properties": [
                {"name": "size", "type": "Vector2", "randModeKey": "mode", "randValueKey": "size2"},
                {"name": "mode", "type": "Int", "control": "Hidden"},
                {"name": "size2", "type": "Vector2", "default": [3, 4], "control": "Hidden"}]}]
            """)!)["Flash"];
        Editor.levelEventsPanel.selectedEvent = new LevelEvent(3, LevelEventType.Flash, definition);
        var panel = SceneObject.MakeRect("Panel", Editor.levelEventsPanel.panels).Add<PropertiesPanel>();
        panel.Init(Editor.levelEventsPanel, definition);
        panel.SetProperties(Shown);
        Property row = panel.properties["size"];
        foreach (RandomMode mode in (RandomMode[])[RandomMode.Between, RandomMode.OneOrOther, RandomMode.None])
        {
            // Each click moves one mode on, from the initial None to Between, OneOrOther and back
            // to None. The mode is stored as an int, and the second field is visible except in
            // None.
            row.randomButton!.Click();
            Assert.Equal(((int)mode, mode != RandomMode.None), (Shown["mode"], row.control.randomControl!.Object.ActiveSelf));
        }
        Assert.Equal("(3, 4)", row.control.randomControl!.text);
    }

    [Fact]
    public void A_gradient_is_stored_when_its_window_closes_and_kept_in_other_modes()
    {
        OpenEditor();
        ShowNew(LevelEventType.SetParticle);
        SlideIn();
        Click(Panel.properties["color"].enabledButton!);
        var colours = Control<PropertyControl_MinMaxGradient>("color");
        Type(colours.modeField.inputField, "gradient");
        int steps = Editor.undoStates.Count;
        string before = File;
        Click(colours.gradient1.popupButton);
        SlideIn();
        // The open list inside the window takes the first Escape; the window must stay open until
        // the second.
        Editor.gradientEditorPopup.modeField.ShowList();
        Host.RunFrame();
        Tap(KeyCode.Escape);
        SlideIn();
        Assert.True(Editor.gradientEditorPopup.Object.IsActive);
        Tap(KeyCode.Escape);
        Assert.Equal((steps, before), (Editor.undoStates.Count, File));
        SlideIn();
        Click(colours.gradient1.popupButton);
        // The single key makes the gradient black along its whole length, though it sits at 0.5,
        // so Evaluate(1) can recognise it.
        Editor.gradientEditorPopup.value.SetKeys([new GradientColorKey(Color.Black, 0.5f)], [new GradientAlphaKey(1, 0)]);
        // Selecting another tile closes the window, which stores the gradient. Tile 3 is then
        // selected again to read its event.
        Select(5);
        Select(3);
        Assert.Equal(Color.Black, Shown.GetMinMaxGradient("color").Gradient!.Evaluate(1));

        Type(colours.modeField.inputField, "one colour");
        Assert.Equal(Color.White, Shown.GetMinMaxGradient("color").Color);
        Type(colours.modeField.inputField, "any colour");
        Assert.Equal(Color.Black, Shown.GetMinMaxGradient("color").Gradient!.Evaluate(1));
        Assert.False(colours.color1.Object.IsActive);
    }

    [Fact]
    public void A_hit_sound_can_be_heard_before_it_is_chosen()
    {
        OpenEditor();
        ShowNew(LevelEventType.SetHitsound);
        SlideIn();
        TweakableDropdown sounds = Control<PropertyControl_Toggle>("hitsound").dropdown!;
        object? chosen = Shown["hitsound"];
        Click(sounds.dropdownButton);
        TweakableDropdownItem line = sounds.items.Find(static item => item.value == nameof(HitSound.Sizzle))!;
        var player = line.Object.FindChild("Listen")!.Get<HitSoundPreviewPlayer>()!;
        // Listening must not choose the sound: the stored value stays and the list remains open.
        Click(player.Get<Button>()!);
        Assert.Equal(("sndSizzle", true), (player.audioSource!.Clip!.Name, player.audioSource.IsPlaying));
        Assert.Equal((chosen, true), (Shown["hitsound"], sounds.isShowingList));
        Assert.Null(sounds.items.Find(static item => item.value == nameof(HitSound.None))!.Object.FindChild("Listen"));
    }

    [Fact]
    public void A_new_event_gets_the_angle_offset_of_the_event_in_the_inspector()
    {
        OpenEditor();
        Select(3);
        Editor.AddEventAtSelected(LevelEventType.Flash);
        // The second event on tile 3 takes over 77 from the flash shown in the inspector. After
        // Select(5) that flash is no longer shown, so the event there starts at 0.
        Shown["angleOffset"] = 77f;
        Editor.AddEventAtSelected(LevelEventType.MoveCamera);
        Select(5);
        Editor.AddEventAtSelected(LevelEventType.Flash);
        Assert.Equal([77f, 77f, 0f], Editor.events.Select(static evnt => evnt.GetFloat("angleOffset")));
    }

    [Fact]
    public void An_artist_typed_after_a_cancelled_edit_and_a_save_counts_as_unsaved()
    {
        OpenEditor();
        Editor.SaveLevelAs(newLevel: false, Path.Combine(Folder, "level.korvex"));
        Editor.settingsPanel.ShowPanel(LevelEventType.LevelSettings);
        TextField field = FieldOf(Editor.settingsPanel.ShownPanel!.properties["artist"].control);
        field.Focus();
        Host.RunFrame();
        Host.TypeText("x");
        Host.RunFrame();
        // Escape discards the x, so the save that follows must leave nothing unsaved. The artist
        // typed afterwards is a new change even though the same field was edited before.
        Tap(KeyCode.Escape);
        Editor.SaveLevel();
        Assert.False(Editor.unsavedChanges);
        Type(field, "Mira");
        Assert.True(Editor.unsavedChanges);
    }

    [Fact]
    public void Known_artists_can_be_searched_and_have_a_badge_that_opens_details()
    {
        static ArtistData Artist(string name) => new() { id = 1, name = name, approvalLevel = ApprovalLevel.Allowed };
        EditorWebServices.artists = [.. Enumerable.Range(0, 40).Select(static i => Artist("Mira and friends " + i)), Artist("Mira")];
        OpenEditor();
        Editor.settingsPanel.ShowPanel(LevelEventType.LevelSettings);
        Level.artist = "mira";
        // The artist was set without the panel, so the panel is shown again to look it up. "mira"
        // has to find "Mira" in spite of the case.
        Editor.settingsPanel.ShowPanel(LevelEventType.LevelSettings);
        SlideIn();
        ApprovalLevelBadge badge = Editor.artistLookup.approvalLevelBadge!;
        Assert.Equal(ApprovalLevel.Allowed, badge.approvalLevel);
        Click(badge.button!);
        Assert.True(Editor.popups.IsShowing);

        Tap(KeyCode.Escape);
        var field = (PropertyControl_Text)Editor.settingsPanel.ShownPanel!.properties["artist"].control;
        Host.RunFrame();
        field.inputField.Focus();
        Host.TypeText("friends");
        Host.RunFrame();
        Tap(KeyCode.Escape);
        Assert.Equal(("mira", false), (Level.artist, Editor.artistLookup.IsShown));
        field.inputField.Focus();
        Host.TypeText("friends 17");
        Host.RunFrame();
        World.FindObject("Mira and friends 17")!.Get<Button>()!.Click();
        Assert.Equal("Mira and friends 17", Level.artist);
        Tap(KeyCode.Escape);
        SlideIn();
        Assert.False(Editor.popups.IsShowing);
        Click(badge.button!);
        Assert.True(Editor.popups.IsShowing);
        EditorWebServices.artists = null;
    }

    [Theory]
    [InlineData(5)]
    [InlineData(18)]
    [InlineData(38)]
    public void Event_tabs_of_a_tile_never_cover_each_others_icons(int count)
    {
        OpenEditor();
        // The events are added straight to the list, so rules such as the one against a pause and
        // a hold on the same tile can't reduce their number.
        foreach (LevelEventInfo kind in GCS.levelEventsInfo.Values.Where(static kind => !kind.isDecoration && !kind.pro).Take(count))
            Editor.events.Add(new LevelEvent(3, kind.type));
        Select(3);
        SlideIn();
        InspectorTab[] tabs = [.. World.FindAll<InspectorTab>().Where(static tab => tab.panel.floorPanel && tab.Object.IsActive)
            .OrderByDescending(static tab => tab.Object.RectTransform.AnchoredPosition.Y)];
        Assert.Equal(count, tabs.Length);
        for (int i = 1; i < count; i++)
        {
            RectTransform icon = tabs[i - 1].icon.RectTransform, next = tabs[i].Object.RectTransform;
            // The gap between the lower edge of the upper icon and the top of the next tab, in
            // world units. Tabs may overlap each other, but not reach an icon: with edges at 100
            // and 104 the gap is -4 and the test fails. The 0.01 allows for rounding.
            float free = icon.ToWorld(new Vector3(0, icon.Min.Y, 0)).Y - next.ToWorld(new Vector3(0, next.Max.Y, 0)).Y;
            Assert.True(free > -0.01f, $"{tabs[i].levelEventType} covers {-free} of the icon above it");
        }
    }

    [Fact]
    public void Every_effect_that_is_offered_can_be_added()
    {
        OpenEditor();
        ShowNew(LevelEventType.AddComponent);
        List<TweakableDropdownItem> offered = Control<PropertyControl_Toggle>("component").dropdown!.items;
        // Assert.All passes on an empty list, so the list is first checked to have entries. Each
        // effect gets a new object and can't depend on another one.
        Assert.NotEmpty(offered);
        Assert.All(offered, static item => Assert.NotNull(AddableEffects.Add(item.value, new SceneObject("tile"))));
    }

    [Fact]
    public void An_mp3_file_can_be_chosen_again_after_its_conversion_was_refused()
    {
        OpenEditor();
        Editor.customLevel.levelPath = Path.Combine(Folder, "main.korvex");
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        var song = (PropertyControl_File)Editor.settingsPanel.ShownPanel!.properties["songFilename"].control;
        for (int i = 0; i < 2; i++)
        {
            // Emptying songToConvert has the effect of a refusal. The second round then chooses
            // the same name again, which must not be ignored as unchanged. The stored file name
            // stays empty, because the song has not been converted.
            Editor.songToConvert = "";
            song.ProcessFile("song.mp3");
            Assert.Equal(("song.mp3", ""), (Editor.songToConvert, Level.songSettings["songFilename"]));
        }
    }

    /// <summary>
    /// Some programs that extract music from videos save other formats as ".mp3". The game can't convert these.
    /// </summary>
    [Theory]
    [InlineData("m4a", "\0\0\0 ftypisom")]
    [InlineData("webm", "\u001AE\u00DF\u00A3")]
    [InlineData("flac", "ID3\u0003\0\0\0\0\0\u0002\0\0fLaC")]
    [InlineData("opus", "OggS ... OpusHead")]
    public void A_song_with_a_wrong_mp3_extension_is_reported_with_its_real_format(string kind, string content)
    {
        // Latin-1 writes each of these characters as one byte with the same number, so the string
        // is the exact content of the file. UTF-8 would turn those above 127 into two bytes. The
        // flac case begins with an ID3 tag, as MP3 files often do, so the start of the file alone
        // doesn't tell the format.
        System.IO.File.WriteAllText(Path.Combine(Folder, "film.mp3"), content, Encoding.Latin1);
        OpenEditor();
        Editor.customLevel.levelPath = Path.Combine(Folder, "main.korvex");
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        ((PropertyControl_File)Editor.settingsPanel.ShownPanel!.properties["songFilename"].control).ProcessFile("film.mp3");
        Frames(40);
        Assert.Equal((false, "film.mp3"), (Editor.popups.IsShowing, Level.songFilename));
        Assert.Contains(ScreenInspector.FindTexts(), found => found.Text.Plain.Contains($"\"film.mp3 ({kind})\" cannot be read"));
        foreach (string key in new[] { "artist", "song", "author", "previewImage" }) Level.levelSettings[key] = "x";
        Level.levelSettings["specialArtistType"] = SpecialArtistType.PublicLicense;
        Editor.ShowExportWindow();
        Assert.Equal(PopupType.MissingFiles, Editor.popups.Kind);
    }

    [Fact]
    public void Choosing_a_filter_replaces_the_parameters_of_the_previous_one()
    {
        OpenEditor();
        ShowNew(LevelEventType.SetFilterAdvanced);
        SlideIn();
        Assert.False(Panel.properties["filterProperties"].Object.ActiveSelf);
        Choose("blur around the centre");
        Assert.Equal([("filter_FocusSize", 50f, false), ("filter_Centre", new Vector2(0.5f), false)], Parameters);
        Assert.Equal(["filter_FocusSize", "filter_Centre"], Panel.properties.Keys.TakeLast(2));
        Type(FieldOf(Control<PropertyControl_Slider>("filter_FocusSize")), "80");
        int steps = Editor.undoStates.Count;
        Choose("arcade");
        Assert.Equal([("filter_Bulge", 7f, false), ("filter_Dots", 30f, false)], Parameters);
        // The change of filter and the removal of the old parameters are one step, so a single
        // undo brings back both, with the edited 80 and not the default 50.
        Assert.Equal(steps + 1, Editor.undoStates.Count);
        Assert.Null(Shown["filter_FocusSize"]);
        Assert.DoesNotContain("FocusSize", File);
        Editor.Undo();
        Assert.Equal([("filter_FocusSize", 80f, false), ("filter_Centre", new Vector2(0.5f), false)], Parameters);

        SlideIn();
        Click(Panel.properties["filter_Centre"].enabledButton!);
        Assert.DoesNotContain("filter_Centre", File);
        // In a saved level the parameters are a string with JSON members inside the JSON. This one
        // lacks filter_Centre, so the panel must show it with its default but disabled.
        var read = new LevelEvent((Dictionary<string, object?>)Json.Parse("""
            {"floor": 3, "eventType": "SetFilterAdvanced", "filter": "ScreenFilter_BlurFocus", "enabled": true,
             "filterProperties": "\"filter_FocusSize\": 900"}
            """)!);
        string before = read.Encode();
        Editor.levelEventsPanel.selectedEvent = read;
        Panel.SetProperties(read);
        Assert.Equal([("filter_FocusSize", 900f, false), ("filter_Centre", new Vector2(0.5f), true)], Parameters);
        Assert.Equal(before, read.Encode());

        void Choose(string filter) => Type(FieldOf(Control<PropertyControl_Toggle>("filter")), filter);
    }

    /// <summary>
    /// The parameters of the shown filter in the order of the event's data, each with its value and
    /// whether it is disabled. The underscore in the prefix keeps out filterProperties and the
    /// filter itself.
    /// </summary>
    private static IEnumerable<(string, object?, bool)> Parameters =>
        Shown.data.Where(static entry => entry.Key.StartsWith("filter_"))
            .Select(static entry => (entry.Key, entry.Value, Shown.disabled[entry.Key]));

    /// <summary>The tag of one event finds decorations, that of the other finds the events to repeat.</summary>
    [Theory]
    [InlineData(LevelEventType.MoveDecorations, "editor.tag.help")]
    [InlineData(LevelEventType.RepeatEvents, "editor.RepeatEvents.tag.help")]
    public void The_same_property_can_have_different_help_texts_in_different_events(LevelEventType type, string text)
    {
        OpenEditor();
        ShowNew(type);
        Panel.properties["tag"].helpButton!.Click();
        Assert.Contains(Editor.propertyHelp.Object.GetAllInChildren<Text>(), shown => shown.Content == QelString.Get(text));
    }

    /// <summary>
    /// Selects tile 3 before adding the event, because the panel shows events of the selected tile.
    /// Tests that then need a place on the screen wait for the inspector with SlideIn.
    /// </summary>
    private static void ShowNew(LevelEventType type)
    {
        Select(3);
        Editor.AddEvent(3, type);
        Editor.levelEventsPanel.ShowPanel(type);
        Editor.levelEventsPanel.ShowInspector(true);
    }

    private static void CheckPanel(InspectorPanel inspector, LevelEventInfo info)
    {
        Assert.Equal(info.type, inspector.selectedEventType);
        PropertiesPanel panel = inspector.GetPanelOfType(inspector.selectedEvent!)!;
        // Rows are expected for properties that aren't hidden, pro, of a type in withoutRow or
        // named in dontRenderKeys. The sequences are compared, so the rows must also keep the
        // order of the definition.
        IEnumerable<PropertyInfo> edited = info.propertiesInfo.Values.Where(property => property.controlType != ControlType.Hidden
            && !property.pro && !withoutRow.Contains(property.type) && !PropertiesPanel.dontRenderKeys.Contains(property.name));
        Assert.Equal(edited.Select(static property => property.name), panel.properties.Keys);
        Assert.All(panel.properties.Values, static row => Assert.NotEmpty(row.label.Content));
    }
}
