namespace Tessaroon;

/// <summary>
/// The light behind the path: night until somebody switches the lamp on, noon until the clock strikes twelve, then plum, and
/// night again. It only depends on the beat, so it is also right for runs that start in the middle.
/// </summary>
/// <param name="startsAt">The beat of this day on which the song begins. Later lessons begin later in the day.</param>
public sealed class Daylight(float startsAt = 0) : StoryPiece
{
    private const double Switch = 17, Torn = 23, FirstStroke = 222, StrokeBeats = 4.0 / 3, SparksGo = 238, TurnsBack = 313, DimsAt = 397;
    private const int Strokes = 12;
    /// <summary>Large enough that the tear reaches beyond the farthest corner of a wide screen.</summary>
    private const float TornSize = 9;
    private const float SparkDistance = 2.6f, SparkSize = 0.55f;

    private static readonly Color night = Color.Hex("12183a"), noon = Color.Hex("1a67a6"), plum = Color.Hex("4e2250"),
        lastNight = Color.Hex("141d4a"), noonRays = Color.Hex("2676b2"), plumRays = Color.Hex("7c3058"),
        nightLand = Color.Hex("4a4a8c"), plumLand = Color.Hex("b070a0"), dimmed = Color.Hex("a8683a");

    private static readonly Vector3 nearPlace = new(0, 6.2f, 0), upPlace = new(0, 5, 0);

    [Part] private SceneObject day = null!, nightPaper = null!;
    [Part] private Transform lamp = null!, miasma1 = null!;
    [Part] private SpriteRenderer rays = null!;
    [Part] private List<SpriteRenderer> star = null!, land = null!;

    /// <summary>Sparks in an arc over the lamp, one for each stroke of the clock.</summary>
    private readonly List<SpriteRenderer> sparks = [];
    private SpriteRenderer backdrop = null!, lampFace = null!;
    private Vector3 lampPlace;

    public override void SetUp()
    {
        backdrop = WorldParts.Fill(day, new Vector2(30, 30));
        lampFace = lamp.Get<SpriteRenderer>()!;
        lampPlace = lamp.LocalPosition;
        WorldParts.Fill(nightPaper, new Vector2(30, 30)).Color = night;
        Sprite spark = Content.LoadDrawing("figures/noon")!.Find("spark")!;
        for (int i = 0; i < Strokes; i++)
        {
            (float sin, float cos) = MathF.SinCos((160 - 140f * i / (Strokes - 1)) * Rotations.DegToRad);
            sparks.Add(WorldParts.Picture(lamp, "Spark", spark, 4, "Bg"));
            sparks[i].Transform.LocalPosition = SparkDistance * new Vector3(cos, sin, 0);
        }
    }

    public override void Update()
    {
        // Before the first press, show the light in which the song begins.
        double beat = Math.Max(0, songBeat) + startsAt;
        float isOn = Share(beat, Switch, Switch + 0.6), struck = Struck(beat), back = Share(beat, TurnsBack, TurnsBack + 4);
        backdrop.Color = Color.Mix(Color.Mix(noon, plum, struck), lastNight, back);
        rays.Color = Color.Mix(noonRays, plumRays, struck).WithAlpha(0.75f * (1 - back));
        foreach (SpriteRenderer one in star) one.Color = Color.White.WithAlpha(back * 0.8f);
        foreach (SpriteRenderer one in land) one.Color = Color.Mix(Color.Mix(Color.White, plumLand, struck), nightLand, back);
        TearNight(beat);
        ShowLamp(beat, isOn);
        ShowSparks(beat);
    }

    /// <summary>The night is a sheet of paper, which tears open around the lamp.</summary>
    private void TearNight(double beat)
    {
        nightPaper.SetActive(beat < Torn);
        miasma1.Object.SetActive(beat < Torn);
        float torn = (float)Math.Clamp((beat - Switch) / (Torn - Switch), 0, 1);
        miasma1.LocalScale = new Vector3(TornSize * torn * torn);
    }

    /// <summary>
    /// The lamp is close from beat 200 to 313 of the day, unless effects are reduced, and hangs over the edge of the screen at
    /// the end.
    /// </summary>
    private void ShowLamp(double beat, float isOn)
    {
        float up = Share(beat, TurnsBack, TurnsBack + 4), near = lowVfx ? 0 : Share(beat, 186, 200) * (1 - up);
        float pop = isOn * (1 + 0.25f * MathF.Sin(isOn * MathF.PI));
        lamp.LocalScale = new Vector3(pop * (0.7f + 1.1f * near + 0.5f * up));
        lamp.LocalPosition = (1 - near - up) * lampPlace + near * nearPlace + up * upPlace;
        rays.Transform.LocalPosition = lamp.LocalPosition;
        lampFace.Color = Color.Mix(Color.White, dimmed, Share(beat, DimsAt, DimsAt + 2));
    }

    private void ShowSparks(double beat)
    {
        for (int i = 0; i < Strokes; i++)
        {
            double stroke = FirstStroke + i * StrokeBeats;
            sparks[i].Enabled = beat > stroke && beat < SparksGo + 2;
            if (!sparks[i].Enabled) continue;
            float grown = Share(beat, stroke, stroke + 0.6);
            sparks[i].Transform.LocalScale = new Vector3(SparkSize * grown * (1 + MathF.Sin(grown * MathF.PI)));
            sparks[i].SetAlpha(1 - Share(beat, SparksGo, SparksGo + 2));
        }
    }

    /// <summary>How far the sky has changed from noon to plum: each stroke of the clock adds a twelfth.</summary>
    private static float Struck(double beat)
    {
        double strokes = (beat - FirstStroke) / StrokeBeats;
        double whole = Math.Clamp(Math.Floor(strokes), -1, Strokes - 1);
        return (float)Math.Clamp((whole + Math.Clamp((strokes - whole) * 3, 0, 1)) / Strokes, 0, 1);
    }

    private static float Share(double beat, double from, double to)
    {
        float share = (float)Math.Clamp((beat - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
