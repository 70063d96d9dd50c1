namespace Tessaroon;

/// <summary>
/// In the last chorus all animals return in spots of light, except with reduced effects or low quality. Like the two planets,
/// they orbit a sun made of hands.
/// </summary>
public sealed class Orrery : StoryPiece
{
    private const float EntryStartBeat = 108, EntryEndBeat = 112;
    /// <summary>How long an orbit of the animals takes. The planets take half as long.</summary>
    private const float RoundBeats = 16;
    /// <summary>
    /// How much larger the orbits are at first, and how much animals and planets grow in front of the sun and shrink behind it.
    /// </summary>
    private const float EntryOrbitGrowth = 8, DepthGrowth = 0.22f, SpotSize = 1.05f, AnimalOffsetY = -0.15f;
    /// <summary>The sun is between BehindOrder and InFrontOrder.</summary>
    private const int OrbitOrder = 5, BehindOrder = 10, InFrontOrder = 200, OrdersPerAnimal = 8;
    /// <summary>On screens that are narrower than this, the orbits are narrower too.</summary>
    private const float DefaultAspect = 16 / 9f;
    private static readonly Vector2 centre = new(0, 2.1f), animalOrbitRadii = new(6.7f, 1.5f), planetOrbitRadii = new(4.3f, 0.95f),
        orbitSpriteRadii = new(5, 1.33f);

    private static readonly (HandShape Shape, float Scale)[] animals =
        [(HandShape.Bird, 0.29f), (HandShape.Dog, 0.4f), (HandShape.Snail, 0.38f), (HandShape.Hare, 0.36f)];

    [Part] private Transform hands = null!;

    private readonly List<Orbiter> orbiters = [];
    private readonly List<HandShadow> shadows = [];
    private readonly List<Transform> orbits = [];
    private SceneObject? root;

    /// <param name="OrbitRadii">Half the width and height of its orbit.</param>
    /// <param name="Orbit">How many orbits it makes in <see cref="RoundBeats"/>, and where on the orbit it begins.</param>
    private sealed record Orbiter(Transform Transform, Vector2 OrbitRadii, (float Speed, float StartFraction) Orbit, float Scale)
    {
        private readonly SpriteRenderer[] renderers = [.. Transform.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true)];
        private bool isBehind;

        public void PlaceOnOrbit(float rounds, Vector2 orbitScale)
        {
            (float sin, float cos) = MathF.SinCos(2 * MathF.PI * (Orbit.Speed * rounds + Orbit.StartFraction));
            Transform.LocalPosition = new Vector3(OrbitRadii * orbitScale * new Vector2(cos, sin), 0);
            Transform.LocalScale = new Vector3(Scale * (1 - DepthGrowth * sin));
            if (isBehind == sin > 0) return;
            isBehind = !isBehind;
            foreach (SpriteRenderer picture in renderers) picture.SortingOrder += isBehind ? BehindOrder - InFrontOrder : InFrontOrder - BehindOrder;
        }
    }

    public override void SetUp()
    {
        if (IsMotionReduced) return;
        root = WorldParts.Holder(hands, "Orrery", centre);
        foreach ((HandShape shape, float size) in animals)
        {
            int index = orbiters.Count, order = InFrontOrder + OrdersPerAnimal * index;
            Transform spot = AddSprite("light", order);
            var shadow = new HandShadow(spot, shape.WithoutArms, order + 1);
            (shadow.Root.LocalPosition, shadow.Root.LocalScale) = (new Vector3(0, AnimalOffsetY, 0), new Vector3(size));
            shadows.Add(shadow);
            orbiters.Add(new Orbiter(spot, animalOrbitRadii, (1, (index + 0.5f) / animals.Length), SpotSize));
        }
        orbiters.Add(new Orbiter(AddSprite("coral", InFrontOrder), planetOrbitRadii, (2, 0.25f), 1));
        orbiters.Add(new Orbiter(AddSprite("blue", InFrontOrder), planetOrbitRadii, (2, 0.75f), 1));
        orbits.AddRange([AddSprite("orbit", OrbitOrder), AddSprite("orbit", OrbitOrder)]);
        Update();

        Transform AddSprite(string frame, int order) =>
            WorldParts.Picture(root.Transform, frame, Content.FindSprite("figures/shadows/" + frame), order, "Bg").Transform;
    }

    public override void Update()
    {
        if (root == null) return;
        float entryProgress = Motion.SmoothStep(songBeat, EntryStartBeat, EntryEndBeat), entryScale = 1 + EntryOrbitGrowth * (1 - entryProgress);
        Vector2 orbitScale = new(entryScale * MathF.Min(1, Window.Aspect / DefaultAspect), entryScale);
        root.SetActive(entryProgress > 0);
        foreach (Orbiter one in orbiters) one.PlaceOnOrbit((float)Math.Min(songBeat, HandPlay.LastChordBeat) / RoundBeats, orbitScale);
        foreach (HandShadow shadow in shadows) shadow.SwingLimbs(Motion.Pulse(songBeat));
        orbits[0].LocalScale = new Vector3(animalOrbitRadii / orbitSpriteRadii * orbitScale, 1);
        orbits[1].LocalScale = new Vector3(planetOrbitRadii / orbitSpriteRadii * orbitScale, 1);
    }
}
