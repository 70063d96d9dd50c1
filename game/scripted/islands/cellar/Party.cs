namespace Tessaroon;

/// <summary>
/// When it gets light, the crowd and the skeletons put on party hats, and the crowd's cake turns out to be for the planets.
/// </summary>
public sealed class Party : StoryPiece
{
    private const float Light = 112, End = 152, Forever = 9999, HatBeats = 0.5f, BalloonBeats = 10;
    private const float HighestBalloon = 2.6f, HatOfBones = 1.7f;
    private static readonly float[] heads = [1.27f, 1.16f, 1.52f, 0.8f];
    private static readonly Vector2 cakePlace = new(1.75f, 0.25f);

    [Part] private List<Transform> balloon = null!;

    private readonly List<Transform> hats = [];
    private SceneObject? cake, candles, smoke;
    private float[] balloonHomes = [];

    public override void SetUp()
    {
        balloonHomes = [.. balloon.Select(static one => one.LocalPosition.Y)];
        List<MonsterChase> rows = World.FindAll<MonsterChase>(includeInactive: true);
        foreach (MonsterChase row in rows)
            for (int i = 0; i < row.monsters.Count; i++) AddHat(row.monsters[i], heads[i]);
        foreach (scrFlipOnBeat dancer in World.FindAll<scrFlipOnBeat>(includeInactive: true)) AddHat(dancer.Get<SpriteRenderer>()!, HatOfBones);
        // There is no crowd at low quality.
        if (rows.Count > 0) BakeCake(rows[^1].offsetTransform);
    }

    public override void WriteBeats()
    {
        mb(Light, PutHatsOn, Forever);
        mb(Light, ServeCake, Forever);
        mb(End, BlowOut, Forever);
        // Hide the skeletons when the view zooms out at the end, because they wouldn't grow with it.
        mb(End + 0.5f, static () => Level.FindDecorationComponent<Skeletons>("skeletons")?.Hide(), Forever);
    }

    /// <summary>Balloons rise to the ceiling, one after the other.</summary>
    public override void Update()
    {
        for (int i = 0; i < balloon.Count; i++)
        {
            float share = Math.Clamp(((float)songBeat - Light - 2 * i) / BalloonBeats, 0, 1), sway = MathF.Sin((float)songBeat * 0.8f + i);
            float height = balloonHomes[i] + (HighestBalloon + 0.4f * (i % 3) - balloonHomes[i]) * (1 - (1 - share) * (1 - share));
            balloon[i].LocalPosition = balloon[i].LocalPosition with { Y = height + 0.12f * sway };
            balloon[i].LocalEulerDeg = new Vector3(0, 0, 5 * sway);
        }
    }

    private void PutHatsOn()
    {
        for (int i = 0; i < hats.Count; i++) Grow(hats[i], i % 4 * HatBeats);
    }

    private void ServeCake()
    {
        if (cake != null) Grow(cake.Transform, 0);
    }

    private void Grow(Transform thing, float afterBeats)
    {
        Vector3 size = thing.LocalScale;
        thing.Object.SetActive(true);
        thing.LocalScale = Vector3.UnitZ;
        thing.ScaleTo(size, beats(HatBeats), Ease.OutBack).WithDelay(beats(afterBeats));
    }

    private void BlowOut()
    {
        candles?.SetActive(false);
        smoke?.SetActive(true);
    }

    private void AddHat(SpriteRenderer head, float height)
    {
        SpriteRenderer hat = Put(head.Transform, $"hat-{hats.Count % 3}", new Vector2(0, height), head.SortingOrder + 1);
        hat.Object.SetActive(false);
        hats.Add(hat.Transform);
    }

    private void BakeCake(Transform carriers)
    {
        const int front = 20;
        SpriteRenderer whole = Put(carriers, "cake-0", cakePlace, front);
        cake = whole.Object;
        candles = Put(whole.Transform, "candles", default, front + 1).Object;
        smoke = Put(whole.Transform, "smoke", default, front + 1).Object;
        smoke.SetActive(false);
        cake.SetActive(false);
    }

    private static SpriteRenderer Put(Transform on, string frame, Vector2 place, int order)
    {
        SpriteRenderer part = WorldParts.Picture(on, frame, Content.FindSprite("figures/cellar/" + frame), order, "Bg");
        part.Transform.LocalPosition = new Vector3(place, 0);
        part.Object.Layer = Layers.BackDecorations;
        return part;
    }
}
