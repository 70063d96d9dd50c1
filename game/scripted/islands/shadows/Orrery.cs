namespace Tessaroon;

/// <summary>
/// In the last chorus all animals return in spots of light, except with reduced effects or low quality. Like the two planets,
/// they orbit a sun made of hands.
/// </summary>
public sealed class Orrery : StoryPiece
{
    private const float ComesFrom = 108, Here = 112;
    /// <summary>How long an orbit of the animals takes. The planets take half as long.</summary>
    private const float RoundBeats = 16;
    /// <summary>
    /// How much larger the orbits are at first, and how much animals and planets grow in front of the sun and shrink behind it.
    /// </summary>
    private const float Farther = 1.6f, Nearer = 0.22f, SpotSize = 1.05f, Lower = -0.15f;
    /// <summary>Sorting orders: the sun is between Behind and InFront.</summary>
    private const int Orbits = 5, Behind = 10, InFront = 200, OrdersEach = 8;
    /// <summary>On screens that are narrower than this, the orbits are narrower too.</summary>
    private const float UsualAspect = 16 / 9f;
    private static readonly Vector2 middle = new(0, 2.1f), wide = new(6.7f, 1.5f), narrow = new(4.3f, 0.95f), orbitDrawn = new(5, 1.33f);

    private static readonly (HandShape Shape, float Size)[] animals =
        [(HandShape.Bird, 0.29f), (HandShape.Dog, 0.4f), (HandShape.Snail, 0.38f), (HandShape.Hare, 0.36f)];

    [Part] private Transform hands = null!;

    private readonly List<Traveller> travellers = [];
    private readonly List<HandShadow> shadows = [];
    private readonly List<Transform> orbits = [];
    private SceneObject? all;

    /// <param name="Way">Half the width and height of its orbit.</param>
    /// <param name="Rounds">How many orbits it makes in <see cref="RoundBeats"/>, and where on the orbit it begins.</param>
    private sealed record Traveller(Transform Thing, Vector2 Way, (float Pace, float Begin) Rounds, float Size)
    {
        private readonly SpriteRenderer[] pictures = [.. Thing.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true)];
        private bool isBehind;

        public void Go(float time, Vector2 reach)
        {
            (float sin, float cos) = MathF.SinCos(2 * MathF.PI * (Rounds.Pace * time + Rounds.Begin));
            Thing.LocalPosition = new Vector3(Way * reach * new Vector2(cos, sin), 0);
            Thing.LocalScale = new Vector3(Size * (1 - Nearer * sin));
            if (isBehind == sin > 0) return;
            isBehind = !isBehind;
            foreach (SpriteRenderer picture in pictures) picture.SortingOrder += isBehind ? Behind - InFront : InFront - Behind;
        }
    }

    public override void SetUp()
    {
        if (IsCalm) return;
        all = WorldParts.Holder(hands, "Orrery", middle);
        foreach ((HandShape shape, float size) in animals)
        {
            int number = travellers.Count, order = InFront + OrdersEach * number;
            Transform spot = Show("light", order);
            var shadow = new HandShadow(spot, shape.WithoutArms, order + 1);
            (shadow.Place.LocalPosition, shadow.Place.LocalScale) = (new Vector3(0, Lower, 0), new Vector3(size));
            shadows.Add(shadow);
            travellers.Add(new Traveller(spot, wide, (1, (number + 0.5f) / animals.Length), SpotSize));
        }
        travellers.Add(new Traveller(Show("coral", InFront), narrow, (2, 0.25f), 1));
        travellers.Add(new Traveller(Show("blue", InFront), narrow, (2, 0.75f), 1));
        orbits.AddRange([Show("orbit", Orbits), Show("orbit", Orbits)]);
        Update();

        Transform Show(string frame, int order) =>
            WorldParts.Picture(all.Transform, frame, Content.FindSprite("figures/shadows/" + frame), order, "Bg").Transform;
    }

    public override void Update()
    {
        if (all == null) return;
        float come = Motion.Share(songBeat, ComesFrom, Here), far = 1 + Farther * (1 - come);
        Vector2 reach = new(far * MathF.Min(1, Window.Aspect / UsualAspect), far);
        all.SetActive(come > 0);
        foreach (Traveller one in travellers) one.Go((float)Math.Min(songBeat, HandPlay.LastChord) / RoundBeats, reach);
        foreach (HandShadow shadow in shadows) shadow.Act(Motion.Settling(songBeat));
        orbits[0].LocalScale = new Vector3(wide / orbitDrawn * reach, 1);
        orbits[1].LocalScale = new Vector3(narrow / orbitDrawn * reach, 1);
    }
}
