using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>The screen filters side by side at 100 %, nine per picture: `./probe shot Filters1 2=filters.png`.</summary>
internal static class FilterSheets
{
    private const int Columns = 3, PerSheet = 9;

    public static void Register()
    {
        Filter[] filters =
            [.. Enum.GetValues<Filter>().Where(static filter => ScreenFilters.Find(ScreenFilters.Prefix + filter) != null)];
        for (int first = 0; first < filters.Length; first += PerSheet)
        {
            Filter[] shown = filters[first..Math.Min(first + PerSheet, filters.Length)];
            Scenes.Register($"Filters{first / PerSheet + 1}", () => Build(shown));
        }
    }

    private static void Build(Filter[] filters)
    {
        DemoScene.Build();
        World.Find<Camera>()!.Object.SetActive(false);
        World.Find<Canvas>()!.Object.SetActive(false);
        SceneObject canvas = SceneObject.Rect("Sheet");
        canvas.Add<Canvas>();
        for (int i = 0; i < filters.Length; i++) AddCell(canvas, filters[i], i);
    }

    private static void AddCell(SceneObject canvas, Filter filter, int index)
    {
        var camera = new SceneObject(filter.ToString()).Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.Size = 360 / 78f;
        camera.ClearColor = Color.Hex("12142a");
        camera.Target = new RenderTexture(1280, 720);
        var shown = ScreenFilter.AddTo(camera.Object, ScreenFilters.Find(ScreenFilters.Prefix + filter)!);
        FilterIntensity.Apply(filter, shown, 1);
        shown.Enabled = true;

        var size = new Vector2(1280f / Columns, 720f / Columns);
        Vector2 place = new Vector2(index % Columns, -(index / Columns)) * size;
        var picture = SceneObject.Rect("Picture", canvas.Transform).Add<RawImage>();
        var shrunk = picture.Add<Shrunk>();
        (shrunk.Source, picture.Texture) = (camera.Target, shrunk.Half);
        picture.RectTransform.Pin(new Vector2(0, 1), place, size - new Vector2(4));
        var name = SceneObject.Rect("Name", canvas.Transform).Add<Text>();
        name.RectTransform.Pin(new Vector2(0, 1), place + new Vector2(8, -6), new Vector2(300, 24));
        (name.Content, name.Size, name.Font, name.OutlineWidth) = (filter.ToString(), 16, Font.Bold, 2);
    }

    /// <summary>Halves the size of the last frame first, so that fine patterns don't turn into coarse ones.</summary>
    private sealed class Shrunk : Component
    {
        public readonly RenderTexture Half = new(640, 360);
        public RenderTexture Source = null!;

        public override void LateUpdate() => Drawing.Blit(Source, Half);
    }
}
