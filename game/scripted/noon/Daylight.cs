namespace Tessaroon;

/// <summary>
/// The light behind the path: night until somebody switches the lamp on, noon until the clock strikes twelve, then plum, and
/// night again. It only depends on the beat, so it is also right for runs that start in the middle.
/// </summary>
/// <param name="startBeat">The beat of this day on which the song begins. Later lessons begin later in the day.</param>
public sealed class Daylight(float startBeat = 0) : StoryPiece
{
    private const double LampOnBeat = 17, NightTornBeat = 23, FirstClockStrokeBeat = 222, ClockStrokeBeats = 4.0 / 3, SparksFadeBeat = 238,
        NightReturnsBeat = 313, LampDimBeat = 397;
    private const int ClockStrokeCount = 12;
    /// <summary>Large enough that the tear reaches beyond the farthest corner of a wide screen.</summary>
    private const float MaxTearScale = 9;
    private const float SparkDistance = 2.6f, SparkScale = 0.55f;

    private static readonly Color night = Color.Hex("12183a"), noon = Color.Hex("1a67a6"), plum = Color.Hex("4e2250"),
        lastNight = Color.Hex("141d4a"), noonRays = Color.Hex("2676b2"), plumRays = Color.Hex("7c3058"),
        nightLand = Color.Hex("4a4a8c"), plumLand = Color.Hex("b070a0"), dimmedColor = Color.Hex("a8683a");

    private static readonly Vector3 nearLampPosition = new(0, 6.2f, 0), finalLampPosition = new(0, 5, 0);

    [Part] private SceneObject day = null!, nightPaper = null!;
    [Part] private Transform lamp = null!, miasma1 = null!;
    [Part] private SpriteRenderer rays = null!;
    [Part] private List<SpriteRenderer> star = null!, land = null!;

    /// <summary>Sparks in an arc over the lamp, one for each stroke of the clock.</summary>
    private readonly List<SpriteRenderer> sparks = [];
    private SpriteRenderer backdrop = null!, lampFace = null!;
    private Vector3 lampPosition;

    public override void SetUp()
    {
        backdrop = WorldParts.Fill(day, new Vector2(30, 30));
        lampFace = lamp.Get<SpriteRenderer>()!;
        lampPosition = lamp.LocalPosition;
        WorldParts.Fill(nightPaper, new Vector2(30, 30)).Color = night;
        Sprite spark = Content.LoadDrawing("figures/noon")!.Find("spark")!;
        for (int i = 0; i < ClockStrokeCount; i++)
        {
            (float sin, float cos) = MathF.SinCos((160 - 140f * i / (ClockStrokeCount - 1)) * Rotations.DegToRad);
            sparks.Add(WorldParts.Picture(lamp, "Spark", spark, 4, "Bg"));
            sparks[i].Transform.LocalPosition = SparkDistance * new Vector3(cos, sin, 0);
        }
    }

    public override void Update()
    {
        // Before the first press, show the light in which the song begins.
        double beat = Math.Max(0, songBeat) + startBeat;
        float onProgress = SmoothStep(beat, LampOnBeat, LampOnBeat + 0.6), plumFraction = PlumFractionAt(beat),
            nightProgress = SmoothStep(beat, NightReturnsBeat, NightReturnsBeat + 4);
        backdrop.Color = Color.Mix(Color.Mix(noon, plum, plumFraction), lastNight, nightProgress);
        rays.Color = Color.Mix(noonRays, plumRays, plumFraction).WithAlpha(0.75f * (1 - nightProgress));
        foreach (SpriteRenderer one in star) one.Color = Color.White.WithAlpha(nightProgress * 0.8f);
        foreach (SpriteRenderer one in land) one.Color = Color.Mix(Color.Mix(Color.White, plumLand, plumFraction), nightLand, nightProgress);
        TearNight(beat);
        ShowLamp(beat, onProgress);
        ShowSparks(beat);
    }

    /// <summary>The night is a sheet of paper, which tears open around the lamp.</summary>
    private void TearNight(double beat)
    {
        nightPaper.SetActive(beat < NightTornBeat);
        miasma1.Object.SetActive(beat < NightTornBeat);
        float tearProgress = (float)Math.Clamp((beat - LampOnBeat) / (NightTornBeat - LampOnBeat), 0, 1);
        miasma1.LocalScale = new Vector3(MaxTearScale * tearProgress * tearProgress);
    }

    /// <summary>
    /// The lamp is close from beat 200 to 313 of the day, unless effects are reduced, and hangs over the edge of the screen at
    /// the end.
    /// </summary>
    private void ShowLamp(double beat, float onProgress)
    {
        float up = SmoothStep(beat, NightReturnsBeat, NightReturnsBeat + 4), near = lowVfx ? 0 : SmoothStep(beat, 186, 200) * (1 - up);
        float pop = onProgress * (1 + 0.25f * MathF.Sin(onProgress * MathF.PI));
        lamp.LocalScale = new Vector3(pop * (0.7f + 1.1f * near + 0.5f * up));
        lamp.LocalPosition = (1 - near - up) * lampPosition + near * nearLampPosition + up * finalLampPosition;
        rays.Transform.LocalPosition = lamp.LocalPosition;
        lampFace.Color = Color.Mix(Color.White, dimmedColor, SmoothStep(beat, LampDimBeat, LampDimBeat + 2));
    }

    private void ShowSparks(double beat)
    {
        for (int i = 0; i < ClockStrokeCount; i++)
        {
            double stroke = FirstClockStrokeBeat + i * ClockStrokeBeats;
            sparks[i].Enabled = beat > stroke && beat < SparksFadeBeat + 2;
            if (!sparks[i].Enabled) continue;
            float growth = SmoothStep(beat, stroke, stroke + 0.6);
            sparks[i].Transform.LocalScale = new Vector3(SparkScale * growth * (1 + MathF.Sin(growth * MathF.PI)));
            sparks[i].SetAlpha(1 - SmoothStep(beat, SparksFadeBeat, SparksFadeBeat + 2));
        }
    }

    /// <summary>How far the sky has changed from noon to plum: each stroke of the clock adds a twelfth.</summary>
    private static float PlumFractionAt(double beat)
    {
        double strokes = (beat - FirstClockStrokeBeat) / ClockStrokeBeats;
        double fullStrokes = Math.Clamp(Math.Floor(strokes), -1, ClockStrokeCount - 1);
        return (float)Math.Clamp((fullStrokes + Math.Clamp((strokes - fullStrokes) * 3, 0, 1)) / ClockStrokeCount, 0, 1);
    }

    private static float SmoothStep(double beat, double from, double to)
    {
        float progress = (float)Math.Clamp((beat - from) / (to - from), 0, 1);
        return progress * progress * (3 - 2 * progress);
    }
}
