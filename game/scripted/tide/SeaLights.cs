using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Lights by the sea of lessons 2 to 4: a boat of stars, jellyfish, and a heart of stars. Presses light them up one after the
/// other; later, each press makes one of them twinkle, unless effects are reduced. They are still visible when
/// <see cref="LightsOut"/> has darkened the scenery.
/// </summary>
public sealed class SeaLights(int tutLevel) : StoryPiece
{
    private const int DarkSortingOrder = 91;
    private const float LineWidth = 0.035f, LineOpacity = 0.55f, TwinkleScale = 1.5f;

    private List<SpriteRenderer> lights = [];
    /// <summary>Lines from each star to the next; jellyfish have none.</summary>
    private readonly List<SpriteRenderer> lines = [];
    private List<(SpriteRenderer Renderer, int Order, float Opacity)> allRenderers = [];
    private Vector3[] scales = [];
    private int lastTile;
    private bool isDark;

    private bool HasLines => tutLevel != 3;
    /// <summary>
    /// The number of tiles after which the next light appears. In the fourth lesson, the heart has to be complete before it gets
    /// light again.
    /// </summary>
    private int TilesPerLight => tutLevel == 4 ? 1 : 2;

    public override void SetUp()
    {
        if (tutLevel < 2 || !level.HasFullScenery) return;
        ScenePlan plan = ScenePlan.Load($"tide-lesson-{tutLevel}");
        plan.Transform.SetParent(level.scenery.Transform, keepWorldPosition: false);
        lights = [.. plan.FindAll("light").Select(static light => light.Get<SpriteRenderer>()!)];
        scales = [.. lights.Select(static light => light.Transform.LocalScale)];
        if (HasLines)
            for (int i = 1; i < lights.Count; i++) lines.Add(AddLine(plan.Transform, lights[i - 1], lights[i]));
        allRenderers = [.. lights.Concat(lines).Select(static renderer => (renderer, renderer.SortingOrder, renderer.Color.A))];
        foreach ((SpriteRenderer renderer, _, _) in allRenderers) renderer.Enabled = false;
    }

    public override void Update()
    {
        if (lights.Count == 0) return;
        UpdateLayer();
        int tile = controller.currFloor.OrNull()?.seqID ?? 0;
        if (tile == lastTile) return;
        lastTile = tile;
        int litCount = Math.Min(tile / TilesPerLight, lights.Count);
        for (int i = 0; i < litCount; i++) lights[i].Enabled = true;
        for (int i = 0; i < litCount - 1 && i < lines.Count; i++) lines[i].Enabled = true;
        if (litCount > 0 && !lowVfx) Flash(litCount < lights.Count ? litCount - 1 : tile % lights.Count);
    }

    /// <summary>Moves the lights in front of the darkness while it is dark, and far behind the path otherwise.</summary>
    private void UpdateLayer()
    {
        bool isDarkNow = LightsOut.IsDark(tutLevel, songBeat) && !IsRunOver;
        if (isDarkNow == isDark) return;
        isDark = isDarkNow;
        foreach ((SpriteRenderer renderer, int order, float opacity) in allRenderers)
        {
            Tweens.Kill(renderer);
            renderer.SetAlpha(isDarkNow ? 0 : opacity);
            if (isDarkNow) renderer.FadeTo(opacity, beats(1));
            renderer.Object.Layer = isDarkNow ? Layers.Screen : Layers.Background;
            (renderer.SortingLayerName, renderer.SortingOrder) = isDarkNow ? ("FgFlash", DarkSortingOrder) : ("Bg", order);
        }
    }

    private void Flash(int index)
    {
        Transform light = lights[index].Transform;
        Tweens.Kill(light);
        light.LocalScale = TwinkleScale * scales[index];
        light.ScaleTo(scales[index], beats(1));
    }

    private static SpriteRenderer AddLine(Transform parent, SpriteRenderer from, SpriteRenderer to)
    {
        SpriteRenderer line = WorldParts.Picture(parent, "Line", WhiteSquare.Sprite, from.SortingOrder, "Bg");
        line.Object.Layer = Layers.Background;
        Vector3 start = from.Transform.LocalPosition, offset = to.Transform.LocalPosition - start;
        line.Transform.LocalPosition = start + offset / 2;
        line.Transform.LocalEulerDeg = new Vector3(0, 0, MathF.Atan2(offset.Y, offset.X) * Rotations.RadToDeg);
        line.Transform.LocalScale = new Vector3(offset.Length(), LineWidth, 1);
        line.Color = from.Color.WithAlpha(LineOpacity);
        return line;
    }
}
