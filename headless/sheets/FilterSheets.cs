/*
 * Registers as many scenes as the available filters need, each a grid of three by three pictures.
 * Every cell has its own camera, which films the same demo scene through one filter into a
 * texture; a PictureHalver shrinks that texture, and a RawImage on a shared canvas shows the
 * result.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>The screen filters side by side at 100 %, nine per picture: `./probe shot Filters1 2=filters.png`.</summary>
internal static class FilterSheets
{
    private const int Columns = 3, FiltersPerSheet = 9;

    public static void Register()
    {
        // Enum values for which ScreenFilters finds nothing are left out here, so AddCell can rely
        // on finding its filter.
        Filter[] filters =
            [.. Enum.GetValues<Filter>().Where(static filter => ScreenFilters.Find(ScreenFilters.Prefix + filter) != null)];
        for (int first = 0; first < filters.Length; first += FiltersPerSheet)
        {
            // The last sheet may be shorter: 20 filters give 0 to 9, 9 to 18 and 18 to 20, the
            // last named Filters3.
            Filter[] sheetFilters = filters[first..Math.Min(first + FiltersPerSheet, filters.Length)];
            Scenes.Register($"Filters{first / FiltersPerSheet + 1}", () => Build(sheetFilters));
        }
    }

    private static void Build(Filter[] filters)
    {
        DemoScene.Build();
        // The demo scene's own camera and canvas would cover the sheet; its other objects stay
        // active for the cells' cameras to film.
        World.Find<Camera>()!.Object.SetActive(false);
        World.Find<Canvas>()!.Object.SetActive(false);
        SceneObject canvas = SceneObject.MakeRect("Sheet");
        canvas.Add<Canvas>();
        for (int i = 0; i < filters.Length; i++) AddCell(canvas, filters[i], i);
    }

    private static void AddCell(SceneObject canvas, Filter filter, int index)
    {
        var camera = new SceneObject(filter.ToString()).Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        // Size is half the view height, so 720 pixels show 2 * 360 / 78 units, which is 78 pixels
        // per unit.
        camera.Size = 360 / 78f;
        camera.ClearColor = Color.Hex("12142a");
        camera.Target = new RenderTexture(1280, 720);
        var screenFilter = ScreenFilter.AddTo(camera.Object, ScreenFilters.Find(ScreenFilters.Prefix + filter)!);
        FilterIntensity.Apply(filter, screenFilter, 1);
        screenFilter.Enabled = true;

        var size = new Vector2(1280f / Columns, 720f / Columns);
        // Rows go down from the top left corner: index 4 is column 1, row 1, at about (427, -240).
        Vector2 position = new Vector2(index % Columns, -(index / Columns)) * size;
        var picture = SceneObject.MakeRect("Picture", canvas.Transform).Add<RawImage>();
        var halver = picture.Add<PictureHalver>();
        (halver.Source, picture.Texture) = (camera.Target, halver.Output);
        picture.RectTransform.Pin(new Vector2(0, 1), position, size - new Vector2(4));
        var name = SceneObject.MakeRect("Name", canvas.Transform).Add<Text>();
        name.RectTransform.Pin(new Vector2(0, 1), position + new Vector2(8, -6), new Vector2(300, 24));
        name.Content = filter.ToString();
        name.Size = 16;
        name.Font = Font.Bold;
        name.OutlineWidth = 2;
    }

    /// <summary>Halves the size of the last frame first, so that fine patterns don't turn into coarse ones.</summary>
    private sealed class PictureHalver : Component
    {
        /// <summary>
        /// Created together with the component, because AddCell hands it to the picture straight
        /// away.
        /// </summary>
        public readonly RenderTexture Output = new(640, 360);
        public RenderTexture Source = null!;

        public override void LateUpdate() => Drawing.Blit(Source, Output);
    }
}
