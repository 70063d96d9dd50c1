using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Lights by the sea of lessons 2 to 4: a boat of stars, jellyfish, and a heart of stars. Presses light them up one after the
/// other; later, each press makes one of them twinkle, unless effects are reduced. They are still visible when
/// <see cref="LightsOut"/> has darkened the scenery.
/// </summary>
public sealed class SeaLights(int tutLevel) : StoryPiece
{
    private const int InTheDark = 91;
    private const float Thickness = 0.035f, LineOpacity = 0.55f, Twinkle = 1.5f;

    private List<SpriteRenderer> lights = [];
    /// <summary>Lines from each star to the next; jellyfish have none.</summary>
    private readonly List<SpriteRenderer> lines = [];
    private List<(SpriteRenderer Picture, int Order, float Opacity)> all = [];
    private Vector3[] sizes = [];
    private int reached;
    private bool isDark;

    private bool IsJoined => tutLevel != 3;
    /// <summary>
    /// The number of tiles after which the next light appears. In the fourth lesson, the heart has to be complete before it gets
    /// light again.
    /// </summary>
    private int TilesApart => tutLevel == 4 ? 1 : 2;

    public override void SetUp()
    {
        if (tutLevel < 2 || !level.IsStaged) return;
        ScenePlan plan = ScenePlan.Load($"tide-lesson-{tutLevel}");
        plan.Transform.SetParent(level.scenery.Transform, keepWorldPosition: false);
        lights = [.. plan.FindAll("light").Select(static light => light.Get<SpriteRenderer>()!)];
        sizes = [.. lights.Select(static light => light.Transform.LocalScale)];
        if (IsJoined)
            for (int i = 1; i < lights.Count; i++) lines.Add(Join(plan.Transform, lights[i - 1], lights[i]));
        all = [.. lights.Concat(lines).Select(static picture => (picture, picture.SortingOrder, picture.Color.A))];
        foreach ((SpriteRenderer picture, _, _) in all) picture.Enabled = false;
    }

    public override void Update()
    {
        if (lights.Count == 0) return;
        StayInSight();
        int tile = controller.currFloor.OrNull()?.seqID ?? 0;
        if (tile == reached) return;
        reached = tile;
        int lit = Math.Min(tile / TilesApart, lights.Count);
        for (int i = 0; i < lit; i++) lights[i].Enabled = true;
        for (int i = 0; i < lit - 1 && i < lines.Count; i++) lines[i].Enabled = true;
        if (lit > 0 && !lowVfx) Flash(lit < lights.Count ? lit - 1 : tile % lights.Count);
    }

    /// <summary>Moves the lights in front of the darkness while it is dark, and far behind the path otherwise.</summary>
    private void StayInSight()
    {
        bool dark = LightsOut.IsDark(tutLevel, songBeat) && !IsOver;
        if (dark == isDark) return;
        isDark = dark;
        foreach ((SpriteRenderer picture, int order, float opacity) in all)
        {
            Tweens.Kill(picture);
            picture.SetAlpha(dark ? 0 : opacity);
            if (dark) picture.FadeTo(opacity, beats(1));
            picture.Object.Layer = dark ? Layers.Screen : Layers.Background;
            (picture.SortingLayerName, picture.SortingOrder) = dark ? ("FgFlash", InTheDark) : ("Bg", order);
        }
    }

    private void Flash(int which)
    {
        Transform light = lights[which].Transform;
        Tweens.Kill(light);
        light.LocalScale = Twinkle * sizes[which];
        light.ScaleTo(sizes[which], beats(1));
    }

    private static SpriteRenderer Join(Transform parent, SpriteRenderer from, SpriteRenderer to)
    {
        SpriteRenderer line = WorldParts.Picture(parent, "Line", Blank.Sprite, from.SortingOrder, "Bg");
        line.Object.Layer = Layers.Background;
        Vector3 start = from.Transform.LocalPosition, way = to.Transform.LocalPosition - start;
        line.Transform.LocalPosition = start + way / 2;
        line.Transform.LocalEulerDeg = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * Rotations.RadToDeg);
        line.Transform.LocalScale = new Vector3(way.Length(), Thickness, 1);
        line.Color = from.Color.WithAlpha(LineOpacity);
        return line;
    }
}
