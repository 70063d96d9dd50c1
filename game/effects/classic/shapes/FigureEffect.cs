namespace Tessaroon;

/// <summary>Base class of effects that show shapes at their tile. Shapes are removed before the next run.</summary>
public abstract class FigureEffect : ffxPlusBase
{
    private static readonly Material[] materials = Array.ConvertAll(Enum.GetValues<Figure>(), static figure =>
    {
        var material = new Material("Shapes/Figure");
        material.SetInt("_Figure", (int)figure);
        return material;
    });

    private readonly List<SceneObject> spawned = [];

    public override void PrepVfx() => Clear();

    public override void OnDestroy() => Clear();

    /// <summary>In a run that starts in the middle of the song, advances the shapes; most are already gone by then.</summary>
    public override void ScrubToTime(float t)
    {
        if (startTime > t) return;
        triggered = true;
        vfx.pausedTweens.AddRange(Tweens.RunSince((vfx.seekMotions.End - startTime) / cond.song.Pitch, StartEffect));
    }

    protected SpriteRenderer Spawn(Figure figure, Vector3 place, Quaternion turn, float size)
    {
        var renderer = new SceneObject(figure.ToString()).Add<SpriteRenderer>();
        renderer.Transform.Position = place;
        renderer.Transform.Rotation = turn;
        renderer.Sprite = Blank.Sprite;
        renderer.SharedMaterial = materials[(int)figure];
        renderer.Fill = SpriteFill.Stretched;
        renderer.Size = new Vector2(size);
        renderer.SortingLayerName = "Bg";
        spawned.Add(renderer.Object);
        return renderer;
    }

    private void Clear()
    {
        foreach (SceneObject figure in spawned)
            if (figure.Exists()) figure.Destroy();
        spawned.Clear();
    }
}
