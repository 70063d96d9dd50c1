using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>The interface kit with as much in it as the editor has, and a list far longer than any screen.</summary>
internal sealed class Panels : IBenchmark
{
    private const int PanelCount = 55, RowsPerPanel = 25, MostBytes = 15_000_000;

    private static readonly string[] eases = Enum.GetNames<Ease>();
    private RectTransform root = null!;

    public string Name => "panels";

    public void Run(Meter meter)
    {
        // The runtime compiles what runs often anew; until then all this takes twice as long.
        for (int i = 0; i < 60; i++)
        {
            Clear();
            OpenPanels();
        }
        // The processor's cache decides how often garbage is collected meanwhile, and virtual machines hide it: the same work
        // took 5 or 28 ms. So the time is that of the work alone, and what it takes of memory stands beside it.
        meter.Measure($"opening {PanelCount} panels of {RowsPerPanel} rows", 20,
            () => Garbage.HoldBackDuring(OpenPanels, 2 * MostBytes), Clear);
        Clear();
        long before = GC.GetAllocatedBytesForCurrentThread();
        OpenPanels();
        meter.Check("the memory they take", GC.GetAllocatedBytesForCurrentThread() - before, "bytes", MostBytes);
        meter.Check("a frame of them, nothing changes", Meter.MedianMs(500, Frame), "ms", 1);
        meter.Check("garbage of such a frame", Meter.BytesPerRound(500, Frame), "bytes", 0);
        MeasureList(meter, 100);
        MeasureList(meter, 20_000);
    }

    private static void Frame() => GameLoop.RunFrame(0.016);

    private void Clear()
    {
        GameLoop.Reset();
        root = SceneObject.Rect("Interface").RectTransform;
        root.Add<Canvas>();
        Frame();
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
        Frame();
    }

    private void MeasureList(Meter meter, int count)
    {
        Clear();
        ScrollView view = SmoothScrollRect.Make(root).scrollRect;
        root.Object.Add(new RowList { View = view, Make = MakeRow, Fill = FillRow }).Get<RowList>()!.Count = count;
        float offset = 0;
        meter.Check($"a list of {count:N0} rows scrolls", Meter.MedianMs(500, () =>
        {
            offset = (offset + 50) % view.Room.Y;
            view.Offset = new Vector2(0, offset);
            Frame();
        }), "ms", 0.5);
    }

    private static RectTransform MakeRow(Transform parent)
    {
        RectTransform row = SceneObject.Rect("Row", parent).RectTransform;
        Widgets.Plate(row, Palette.Field);
        KitLook.Writing(row, "Text", TextAlign.Left);
        return row;
    }

    private static void FillRow(RectTransform row, int index) =>
        row.Object.GetInChildren<Text>()!.Content = index % 2 == 0 ? "Moon, far" : "Moon dust";
}
