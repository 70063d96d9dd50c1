/*
 * Tests the particle editor by operating its controls and comparing the settings of the preview's
 * particle system before and after. SettingsOf turns those settings into one text, so a single
 * comparison notices a change to any of them. Tabs and the window slide into place, so SlideIn has
 * to run before their controls are used. The other tests cover the arc property, which depends on
 * a choice made on another tab, and the outline of the area where particles appear.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Edits particles in their own window, which shows a live preview.</summary>
public class ParticleEditorTests : ControlTest
{
    /// <summary>
    /// Rows run in order on the same particles, so each starts from what the previous ones left.
    /// The arc rows come before "shapeType" because arc is hidden unless the shape is a circle, and
    /// "loop" comes last, so it is the change undone at the end.
    /// </summary>
    [Fact]
    public void Editing_the_properties_of_particles_updates_the_preview()
    {
        (ParticleEditorTabType Tab, string Property, Change Change, bool Restarts)[] changes =
        [
            (ParticleEditorTabType.General, "maxParticles", Typing("50"), false),
            (ParticleEditorTabType.General, "simulationSpace", Clicking(1), false),
            (ParticleEditorTabType.General, "simulationSpeed", Typing("50"), false),
            (ParticleEditorTabType.General, "playDuration", Typing("2"), true),
            (ParticleEditorTabType.General, "randomSeed", Typing("7"), true),
            (ParticleEditorTabType.Shape, "randomTextureTiling", Typing("2"), false),
            (ParticleEditorTabType.Shape, "startRotation", Typing("-90"), false),
            (ParticleEditorTabType.Shape, "color", Typing("gradient"), false),
            (ParticleEditorTabType.Shape, "particleLifetime", Typing("1"), false),
            (ParticleEditorTabType.Shape, "particleSize", Dragging(1, 20), false),
            (ParticleEditorTabType.Shape, "shapeRadius", Typing("2"), false),
            (ParticleEditorTabType.Shape, "emissionRate", Typing("8"), false),
            (ParticleEditorTabType.Transform, "velocity", Typing("-3"), false),
            (ParticleEditorTabType.Transform, "velocityLimitOverLifetime", Typing("10"), false),
            (ParticleEditorTabType.Transform, "rotationOverTime", Typing("-5"), false),
            (ParticleEditorTabType.Transform, "colorOverLifetime", Taking, false),
            (ParticleEditorTabType.Transform, "sizeOverLifetime", Taking, false),
            (ParticleEditorTabType.Transform, "arc", Typing("90"), false),
            (ParticleEditorTabType.Transform, "arcMode", Typing("round"), false),
            (ParticleEditorTabType.Shape, "shapeType", Clicking(0), false),
            (ParticleEditorTabType.General, "loop", Clicking(1), true),
        ];
        OpenEditor();
        LevelEvent particles = Editor.AddDecoration(LevelEventType.AddParticle);
        Editor.SelectDecoration(particles);
        Editor.ShowParticleEditor(particles);
        SlideIn();
        ParticleEditor by = Editor.particleEditor;
        string[] edited = [.. by.Tabs.Values.SelectMany(static tab => tab.properties.Keys).Except(["decorationImage"])];
        // Each property on the tabs except decorationImage needs exactly one row. A property added
        // to the editor without a row fails here, as does a row for one that no longer exists.
        Assert.Equal(edited.Order(), changes.Select(static change => change.Property).Order());
        foreach ((ParticleEditorTabType tab, string property, Change change, bool restarts) in changes)
        {
            by.SelectCategory(tab);
            SlideIn();
            // Taken anew for each row, after the tab has slid in, so that only this row's change
            // can make a difference.
            string before = SettingsOf(by.previewDec.particleSystem);
            (int steps, int count) = (Editor.undoStates.Count, by.previewDec.particleSystem.Count);
            change(this, by.Tabs[tab].properties[property].control);
            Assert.True(before != SettingsOf(by.previewDec.particleSystem), property);
            // The comparison with half the count is evaluated first, and its result must equal
            // "restarts". With 40 particles before, a restart has to leave fewer than 20, while
            // other changes must keep at least 20.
            Assert.True(restarts == by.previewDec.particleSystem.Count < count / 2, property);
            Assert.Equal(steps + 1, Editor.undoStates.Count);
        }
        string last = SettingsOf(by.previewDec.particleSystem);
        Host.Press(KeyCode.LeftControl);
        Tap(KeyCode.Z);
        Host.Release(KeyCode.LeftControl);
        // Undo has to reach the preview as well, not only the level's data.
        Assert.NotEqual(last, SettingsOf(by.previewDec.particleSystem));
        Tap(KeyCode.Escape);
        SlideIn();
        Assert.False(by.Object.IsActive);
    }

    [Fact]
    public void The_arc_property_is_only_shown_if_the_shape_chosen_on_another_tab_is_a_circle()
    {
        OpenEditor();
        LevelEvent particles = Editor.AddDecoration(LevelEventType.AddParticle);
        Editor.SelectDecoration(particles);
        Editor.ShowParticleEditor(particles);
        ParticleEditor by = Editor.particleEditor;
        foreach (ParticleShape shape in (ParticleShape[])[ParticleShape.Rectangle, ParticleShape.Circle])
        {
            by.SelectCategory(ParticleEditorTabType.Shape);
            SlideIn();
            // The shape's number serves as the index of its button, so the buttons must be in the
            // order of the enum.
            Click(by.Tabs[ParticleEditorTabType.Shape].properties["shapeType"].control.selectables[(int)shape]);
            // Confirms that the click reached the event before the other tab is checked. Otherwise
            // a failure there could have either cause.
            Assert.Equal(shape, particles["shapeType"]);
            by.SelectCategory(ParticleEditorTabType.Transform);
            // ActiveSelf is the property's own state, so the result doesn't depend on whether the
            // tab around it is already visible.
            Assert.Equal(shape == ParticleShape.Circle,
                by.Tabs[ParticleEditorTabType.Transform].properties["arc"].Object.ActiveSelf);
        }
    }

    [Fact]
    public void The_area_where_particles_appear_is_only_outlined_while_the_level_is_edited()
    {
        OpenEditor();
        scrDecoration particles = scrDecorationManager.GetDecoration(Editor.AddDecoration(LevelEventType.AddParticle))!;
        Assert.Single(World.FindAll<DecorationOutline>());
        particles.SetVisible(false);
        Assert.Empty(World.FindAll<DecorationOutline>());
        // Shown again before playing, so that the outline's absence afterwards is due to playing
        // and not to the hidden decoration.
        particles.SetVisible(true);
        Editor.Play();
        Assert.Empty(World.FindAll<DecorationOutline>());
    }

    /// <summary>
    /// Collects the writable properties by reflection, so new settings are included without a
    /// change here. Time is left out because it advances by itself and would make any two texts
    /// differ.
    /// </summary>
    private static string SettingsOf(ParticleSystem particles) => string.Join(", ",
        typeof(ParticleSystem).GetProperties().Where(static property => property.CanWrite && property.Name != "Time")
            .Select(property => $"{property.Name} {property.GetValue(particles)}"));
}
