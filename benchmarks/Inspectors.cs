/*
 * Times the building of property panels, the selection of tiles and the use of single controls in
 * a running editor. Run starts the game without a window, fills a level through LevelEdits.Fill
 * and lets the editor settle before it measures. MakePanel and RemovePanel share the panel field,
 * so at most one extra panel exists at a time. The control measurements go through EditAndRunFrame
 * and use the editor's own panels instead.
 */
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Shows and changes properties in the editor of a long level. Each measurement includes the frame that shows the result.
/// </summary>
internal sealed class Inspectors : IBenchmark
{
    /// <summary>
    /// Set at the start of Run, before any helper uses it, and disposed when Run ends.
    /// </summary>
    private HeadlessHost host = null!;
    private PropertiesPanel? panel;

    private static scnEditor Editor => scnEditor.instance;

    public string Name => "inspectors";

    public void Run(Meter meter)
    {
        GameScenes.Register();
        using var running = host = new HeadlessHost();
        QuorStartup.Startup();
        Persistence.acceptedAgreement = true;
        Scenes.Load(GCNS.sceneEditor);
        while (Editor.OrNull() is not { initialized: true }) host.RunFrame();
        LevelEdits.Fill(Editor.levelData, tiles: 10_000);
        Editor.RemakePath();
        for (int i = 0; i < 40; i++) host.RunFrame();

        // Warm up first, because the runtime recompiles code that runs often.
        for (int i = 0; i < 40; i++) MakePanel(LevelEventType.SetObject);
        // RemovePanel runs as the unmeasured preparation, so the removal that MakePanel does
        // itself finds nothing and costs no measured time.
        meter.Measure("opening a new panel of 22 rows", 20, () => MakePanel(LevelEventType.SetObject), RemovePanel);
        meter.Measure("opening a new panel for decorations", 20, () => MakePanel(LevelEventType.AddDecoration), RemovePanel);
        // The last round leaves its panel behind, since removal only comes before a round.
        RemovePanel();
        int tile = 0;
        // Fill puts events on the even tiles, so each step of 2 lands on a tile that has one. The
        // 3 warm-ups and 9 rounds of Measure select tiles 2 to 24.
        meter.Measure("selecting a tile", 16, () => EditAndRunFrame(() => Editor.SelectFloor(Editor.floors[tile += 2], cameraJump: false)));
        MeasureControls(meter);
    }

    private void MeasureControls(Meter meter)
    {
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        var volume = (PropertyControl_Slider)Editor.settingsPanel.GetPanelOfType(
            Editor.levelData.songSettings)!.properties["volume"].control;
        // Shared by all three measurements below, so that each edit sets a value different from
        // the one before. The drags set 1 to 12, the releases 13 to 64 and the typing 65 to 76.
        int step = 0;
        meter.Measure("dragging a slider by one step", 16, () => EditAndRunFrame(() => volume.slider.SetAndNotify(++step % 100)));
        for (int i = 0; i < 40; i++) ReleaseSlider();
        meter.Measure("releasing the slider", 50, ReleaseSlider);
        LevelEvent colored = Editor.events.First(static evnt => evnt.eventType == LevelEventType.ColorTrack);
        Editor.SelectFloor(Editor.floors[colored.floor]);
        Editor.levelEventsPanel.ShowPanel(LevelEventType.ColorTrack);
        var glow = (PropertyControl_Text)Editor.levelEventsPanel.GetPanelOfType(
            colored)!.properties["trackGlowIntensity"].control;
        meter.Measure("typing a value that colours tiles", 50, () => EditAndRunFrame(() =>
        {
            glow.text = (++step % 100).ToString();
            glow.Commit();
        }));

        // Changes the value before letting go, so that each release has a new value to handle.
        void ReleaseSlider() => EditAndRunFrame(() =>
        {
            volume.slider.SetAndNotify(++step % 100);
            volume.slider.OnPointerUp(new PointerEvent());
        });
    }

    private void EditAndRunFrame(Action edit)
    {
        edit();
        host.RunFrame();
    }

    private void MakePanel(LevelEventType type)
    {
        RemovePanel();
        LevelEventInfo definition = GCS.levelEventsInfo[type.ToString()];
        // This event is only shown in the panel and isn't added to the level.
        var evnt = new LevelEvent(3, type);
        RectTransform area = SceneObject.MakeRect("Panel", Editor.levelEventsPanel.panels).RectTransform;
        area.Stretch();
        panel = area.Add<PropertiesPanel>();
        panel.Init(Editor.levelEventsPanel, definition);
        Editor.levelEventsPanel.selectedEvent = evnt;
        panel.SetProperties(evnt);
        // Passes null for a definition without groups.
        panel.SelectTab(definition.groups.FirstOrDefault()?.name);
        host.RunFrame();
    }

    private void RemovePanel()
    {
        panel?.Object.Destroy(atOnce: true);
        panel = null;
    }
}
