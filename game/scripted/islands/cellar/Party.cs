/*
 * Prepares hats and a cake that stay hidden until actions on the song's beats reveal them. SetUp
 * hangs a hat on each monster and skeleton and, where there is a crowd, attaches the cake to its
 * front row. On beat 112 the actions make hats and cake grow, and on beat 152 they swap the
 * candles for smoke. Balloons need no action: Update derives their place from the beat and the
 * start heights that SetUp stored, so SetUp has to run first.
 */
namespace Tessaroon;

/// <summary>
/// When it gets light, the crowd and the skeletons put on party hats, and the crowd's cake turns out to be for the planets.
/// </summary>
public sealed class Party : StoryPiece
{
    private const float LightBeat = 112, EndBeat = 152, Forever = 9999, HatBeats = 0.5f, BalloonBeats = 10;
    private const float BalloonEndY = 2.6f, SkeletonHatY = 1.7f;
    /// <summary>
    /// Indexed by a monster's place in its row, so a row of more than four monsters would run past
    /// the end in SetUp.
    /// </summary>
    private static readonly float[] monsterHatY = [1.27f, 1.16f, 1.52f, 0.8f];
    private static readonly Vector2 cakePosition = new(1.75f, 0.25f);

    [Part] private List<Transform> balloon = null!;

    private readonly List<Transform> hats = [];
    /// <summary>
    /// These stay null without a crowd, so the actions check for that.
    /// </summary>
    private SceneObject? cake, candles, smoke;
    private float[] balloonStartY = [];

    public override void SetUp()
    {
        balloonStartY = [.. balloon.Select(static one => one.LocalPosition.Y)];
        List<MonsterChase> rows = World.FindAll<MonsterChase>(includeInactive: true);
        foreach (MonsterChase row in rows)
            for (int i = 0; i < row.monsters.Count; i++) AddHat(row.monsters[i], monsterHatY[i]);
        foreach (scrFlipOnBeat dancer in World.FindAll<scrFlipOnBeat>(includeInactive: true)) AddHat(dancer.Get<SpriteRenderer>()!, SkeletonHatY);
        // There is no crowd at low quality.
        if (rows.Count > 0) AddCake(rows[^1].offsetTransform);
    }

    public override void RegisterActions()
    {
        mb(LightBeat, PutHatsOn, Forever);
        mb(LightBeat, ShowCake, Forever);
        mb(EndBeat, BlowOutCandles, Forever);
        // Hide the skeletons when the view zooms out at the end, because they wouldn't grow with it.
        mb(EndBeat + 0.5f, static () => Level.FindDecorationComponent<Skeletons>("skeletons")?.Hide(), Forever);
    }

    /// <summary>Balloons rise to the ceiling, one after the other.</summary>
    public override void Update()
    {
        for (int i = 0; i < balloon.Count; i++)
        {
            // Balloon 3, for example, sets off at beat 112 + 2 * 3 = 118 and arrives at 128. The
            // sway depends on the beat alone, so it goes on before and after the rise.
            float progress = Math.Clamp(((float)songBeat - LightBeat - 2 * i) / BalloonBeats, 0, 1), sway = MathF.Sin((float)songBeat * 0.8f + i);
            // The rise slows towards the top: halfway through its time, a balloon has covered 1 -
            // 0.5 * 0.5 = 0.75 of the way. End heights alternate between 2.6, 3 and 3.4.
            float height = balloonStartY[i] + (BalloonEndY + 0.4f * (i % 3) - balloonStartY[i]) * (1 - (1 - progress) * (1 - progress));
            balloon[i].LocalPosition = balloon[i].LocalPosition with { Y = height + 0.12f * sway };
            balloon[i].LocalEulerDeg = new Vector3(0, 0, 5 * sway);
        }
    }

    private void PutHatsOn()
    {
        // Hats pop up in waves of four, delayed by 0, 0.5, 1 and 1.5 beats.
        for (int i = 0; i < hats.Count; i++) Grow(hats[i], i % 4 * HatBeats);
    }

    private void ShowCake()
    {
        if (cake != null) Grow(cake.Transform, 0);
    }

    private void Grow(Transform target, float delayBeats)
    {
        // Has to be read before the scale is flattened below; a second call during the growth
        // would take the half-grown size as the full one.
        Vector3 fullScale = target.LocalScale;
        target.Object.SetActive(true);
        target.LocalScale = Vector3.UnitZ;
        target.ScaleTo(fullScale, beats(HatBeats), Ease.OutBack).WithDelay(beats(delayBeats));
    }

    private void BlowOutCandles()
    {
        candles?.SetActive(false);
        smoke?.SetActive(true);
    }

    private void AddHat(SpriteRenderer head, float height)
    {
        SpriteRenderer hat = AddSprite(head.Transform, $"hat-{hats.Count % 3}", new Vector2(0, height), head.SortingOrder + 1);
        hat.Object.SetActive(false);
        hats.Add(hat.Transform);
    }

    private void AddCake(Transform parent)
    {
        const int frontOrder = 20;
        SpriteRenderer cakeRenderer = AddSprite(parent, "cake-0", cakePosition, frontOrder);
        cake = cakeRenderer.Object;
        // Candles and smoke are children of the cake, so they appear and grow with it.
        candles = AddSprite(cakeRenderer.Transform, "candles", default, frontOrder + 1).Object;
        smoke = AddSprite(cakeRenderer.Transform, "smoke", default, frontOrder + 1).Object;
        smoke.SetActive(false);
        cake.SetActive(false);
    }

    private static SpriteRenderer AddSprite(Transform parent, string frame, Vector2 position, int order)
    {
        SpriteRenderer part = WorldParts.Picture(parent, frame, Content.FindSprite("figures/cellar/" + frame), order, "Bg");
        part.Transform.LocalPosition = new Vector3(position, 0);
        part.Object.Layer = Layers.BackDecorations;
        return part;
    }
}
