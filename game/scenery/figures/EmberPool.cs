namespace Tessaroon;

/// <summary>Embers that rise from below the screen, sway and burn out. Scripts of scenes update the pool once a frame.</summary>
public sealed class EmberPool
{
    private const float LifeSeconds = 3.5f;
    private const float HalfWidth = 10, Bottom = -8, Depth = 10;

    private readonly List<Ember> elist;
    private int curEmber;
    private float etimer;

    /// <summary>Seconds between two embers.</summary>
    public float edelay = 0.15f;
    /// <summary>Additional scale for all embers.</summary>
    public Vector3 squish = Vector3.One;

    public EmberPool(IEnumerable<Vorivi_Sprite> sprites)
    {
        elist = [.. sprites.Select(static sprite => new Ember(sprite))];
        foreach (Ember ember in elist) ember.emb.render.Enabled = false;
    }

    /// <param name="count">Maximum number of embers at the same time.</param>
    /// <param name="parent">The embers move in its space.</param>
    /// <param name="order">Sorting order on the background layer.</param>
    public static EmberPool Make(int count, Transform parent, int order = 0) => new(Enumerable.Range(0, count).Select(number =>
    {
        Vorivi_Sprite ember =
            Vorivi_Sprite.AddTo(new SceneObject($"Ember {number}", parent), Content.LoadDrawing("figures/ember")!.GetFrames("glow"));
        ember.curFrame = number % 3;
        (ember.render.SortingLayerName, ember.render.SortingOrder) = ("Bg", order);
        return ember;
    }));

    public IReadOnlyList<Ember> Embers => elist;

    /// <param name="stopsSpawning">True stops new embers; the others continue to rise.</param>
    public void Update(bool stopsSpawning = false)
    {
        if (!stopsSpawning && elist.Count > 0) Spawn();
        foreach (Ember ember in elist)
            if (ember.alive) MoveEmber(ember);
    }

    /// <summary>Starts an ember if one is due, at most one a frame. Reuses the oldest, even if it is still visible.</summary>
    private void Spawn()
    {
        etimer -= Time.Delta;
        if (etimer >= 0) return;
        etimer += edelay;
        Ember ember = elist[curEmber];
        curEmber = curEmber.IncrementWrap(elist.Count);
        ember.spawnTime = (float)Time.Now;
        ember.lifeTime = ember.maxLife = LifeSeconds;
        ember.randScale = Chance.Range(1f, 1.5f);
        ember.xspeed = Chance.Range(0.3f, 0.6f);
        ember.yspeed = Chance.Range(1.8f, 2.5f);
        ember.xwaveSize = Chance.Range(0.6f, 0.8f);
        ember.xwavePeriod = Chance.Range(0.4f, 0.8f);
        ember.xwaveOffset = Chance.Fraction;
        ember.alive = ember.emb.render.Enabled = true;
        ember.emb.Transform.LocalPosition = new Vector3(Chance.Range(-HalfWidth, HalfWidth), Bottom, Depth);
    }

    /// <summary>Moves an ember, which points in its direction, shrinks to half its size, and fades at the end.</summary>
    private void MoveEmber(Ember ember)
    {
        ember.lifeTime -= Time.Delta;
        float lifeFraction = MathF.Max(0, ember.lifeTime / ember.maxLife);
        double waveCycles = ember.xwavePeriod * Time.Now + ember.xwaveOffset;
        var velocity = new Vector2(ember.xspeed + ember.xwaveSize * (float)Math.Sin(2 * Math.PI * waveCycles), ember.yspeed);
        Transform transform = ember.emb.Transform;
        transform.LocalPosition += new Vector3(velocity * Time.Delta, 0);
        transform.LocalEulerDeg = new Vector3(0, 0, MathF.Atan2(velocity.Y, velocity.X) * Rotations.RadToDeg - 90);
        transform.LocalScale = (lifeFraction + 1) / 2 * ember.randScale * squish;
        // Stays bright until the last third of its life, because fading embers look brown on a dark background.
        ember.emb.materialColor = Color.White.WithAlpha(MathF.Min(1, 3 * lifeFraction));
        ember.alive = ember.emb.render.Enabled = ember.lifeTime >= 0;
    }
}
