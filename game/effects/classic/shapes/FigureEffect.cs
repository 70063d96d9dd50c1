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

    private readonly List<SceneObject> spawnedFigures = [];

    public override void PrepVfx() => RemoveFigures();

    public override void OnDestroy() => RemoveFigures();

    /// <summary>In a run that starts in the middle of the song, advances the shapes; most are already gone by then.</summary>
    public override void ScrubToTime(float t)
    {
        if (startTime > t) return;
        triggered = true;
        vfx.pausedTweens.AddRange(Tweens.RunWithHeadStart((vfx.seekSimulation.TargetTime - startTime) / cond.song.Pitch, StartEffect));
    }

    protected SpriteRenderer Spawn(Figure figure, Vector3 position, Quaternion rotation, float size)
    {
        var renderer = new SceneObject(figure.ToString()).Add<SpriteRenderer>();
        renderer.Transform.Position = position;
        renderer.Transform.Rotation = rotation;
        renderer.Sprite = WhiteSquare.Sprite;
        renderer.SharedMaterial = materials[(int)figure];
        renderer.Fill = SpriteFill.Stretched;
        renderer.Size = new Vector2(size);
        renderer.SortingLayerName = "Bg";
        spawnedFigures.Add(renderer.Object);
        return renderer;
    }

    private void RemoveFigures()
    {
        foreach (SceneObject figure in spawnedFigures)
            if (figure.Exists()) figure.Destroy();
        spawnedFigures.Clear();
    }
}
