using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>Measures the interface kit with more than a thousand controls, and a list far longer than any screen.</summary>
internal sealed class Panels : IBenchmark
{
    private const int PanelCount = 55, RowsPerPanel = 25, MaxBytes = 15_000_000;

    private static readonly string[] eases = Enum.GetNames<Ease>();
    private RectTransform root = null!;

    public string Name => "panels";

    public void Run(Meter meter)
    {
        // Warm up: the runtime recompiles code that runs often, and until then everything takes twice as long.
        for (int i = 0; i < 60; i++)
        {
            Clear();
            OpenPanels();
        }
        // Measure the time without garbage collections, and the memory separately. How often garbage is collected depends on the
        // size of the processor's cache, which virtual machines hide: the same work took 5 or 28 ms.
        meter.Measure($"opening {PanelCount} panels of {RowsPerPanel} rows", 20,
            () => Garbage.DelayCollectionDuring(OpenPanels, 2 * MaxBytes), Clear);
        Clear();
        long before = GC.GetAllocatedBytesForCurrentThread();
        OpenPanels();
        meter.Check("their memory", GC.GetAllocatedBytesForCurrentThread() - before, "bytes", MaxBytes);
        meter.Check("a frame with them, nothing changes", Meter.MedianMs(500, RunFrame), "ms", 1);
        meter.Check("garbage of such a frame", Meter.AllocatedBytesPerRun(500, RunFrame), "bytes", 0);
        MeasureList(meter, 100);
        MeasureList(meter, 20_000);
    }

    private static void RunFrame() => GameLoop.RunFrame(0.016);

    private void Clear()
    {
        GameLoop.Reset();
        root = SceneObject.MakeRect("Interface").RectTransform;
        root.Add<Canvas>();
        RunFrame();
    }

    private void OpenPanels()
    {
        var page = new Panel(SmoothScrollRect.Make(root).scrollRect.Content);
        for (int i = 0; i < PanelCount; i++)
        {
            page.Heading("editor.MoveCamera");
            for (int row = 0; row < RowsPerPanel; row += 5)
            {
                page.Field("editor.tag").Value = "intro";
                page.Number("editor.duration", "editor.unit.beats");
                page.Slider("editor.zoom", 0, 200);
                page.Switch("editor.rotation");
                page.Dropdown("editor.ease", eases, nameof(Ease));
            }
        }
        RunFrame();
    }

    private void MeasureList(Meter meter, int count)
    {
        Clear();
        ScrollView view = SmoothScrollRect.Make(root).scrollRect;
        root.Object.Add(new VirtualList { View = view, CreateRow = MakeRow, FillRow = FillRow }).Get<VirtualList>()!.Count = count;
        float offset = 0;
        meter.Check($"scrolling a list of {count:N0} rows", Meter.MedianMs(500, () =>
        {
            offset = (offset + 50) % view.MaxOffset.Y;
            view.Offset = new Vector2(0, offset);
            RunFrame();
        }), "ms", 0.5);
    }

    private static RectTransform MakeRow(Transform parent)
    {
        RectTransform row = SceneObject.MakeRect("Row", parent).RectTransform;
        Widgets.Plate(row, Palette.Field);
        KitStyle.ControlText(row, "Text", TextAlign.Left);
        return row;
    }

    private static void FillRow(RectTransform row, int index) =>
        row.Object.GetInChildren<Text>()!.Content = index % 2 == 0 ? "Moon, far" : "Moon dust";
}
