using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Shows and changes properties in the editor of a long level. Each measurement includes the frame that shows the result.
/// </summary>
internal sealed class Inspectors : IBenchmark
{
    private HeadlessHost host = null!;
    private PropertiesPanel? made;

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
        meter.Measure("opening a new panel of 22 rows", 20, () => MakePanel(LevelEventType.SetObject), RemovePanel);
        meter.Measure("opening a new panel for decorations", 20, () => MakePanel(LevelEventType.AddDecoration), RemovePanel);
        RemovePanel();
        int tile = 0;
        meter.Measure("selecting a tile", 16, () => Do(() => Editor.SelectFloor(Editor.floors[tile += 2], cameraJump: false)));
        MeasureDrag(meter);
    }

    private void MeasureDrag(Meter meter)
    {
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        var volume = (PropertyControl_Slider)Editor.settingsPanel.GetPanelOfType(
            Editor.levelData.songSettings)!.properties["volume"].control;
        int step = 0;
        meter.Measure("dragging a slider by one step", 16, () => Do(() => volume.slider.Move(++step % 100)));
        for (int i = 0; i < 40; i++) LetGo();
        meter.Measure("releasing the slider", 50, LetGo);
        LevelEvent colored = Editor.events.First(static evnt => evnt.eventType == LevelEventType.ColorTrack);
        Editor.SelectFloor(Editor.floors[colored.floor]);
        Editor.levelEventsPanel.ShowPanel(LevelEventType.ColorTrack);
        var glow = (PropertyControl_Text)Editor.levelEventsPanel.GetPanelOfType(
            colored)!.properties["trackGlowIntensity"].control;
        meter.Measure("typing a value that colours tiles", 50, () => Do(() =>
        {
            glow.text = (++step % 100).ToString();
            glow.Commit();
        }));

        void LetGo() => Do(() =>
        {
            volume.slider.Move(++step % 100);
            volume.slider.OnPointerUp(new PointerEvent());
        });
    }

    private void Do(Action edit)
    {
        edit();
        host.RunFrame();
    }

    private void MakePanel(LevelEventType type)
    {
        RemovePanel();
        LevelEventInfo definition = GCS.levelEventsInfo[type.ToString()];
        var evnt = new LevelEvent(3, type);
        RectTransform area = SceneObject.Rect("Panel", Editor.levelEventsPanel.panels).RectTransform;
        area.Stretch();
        made = area.Add<PropertiesPanel>();
        made.Init(Editor.levelEventsPanel, definition);
        Editor.levelEventsPanel.selectedEvent = evnt;
        made.SetProperties(evnt);
        made.SelectTab(definition.groups.FirstOrDefault()?.name);
        host.RunFrame();
    }

    private void RemovePanel()
    {
        made?.Object.Destroy(atOnce: true);
        made = null;
    }
}
