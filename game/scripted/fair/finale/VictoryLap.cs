/*
 * Shows the path in up to four copied views, whose places are worked out from the song's beat in
 * each frame and not added up. RegisterActions picks the full or the reduced course, and Cams2 and
 * Cams4 set how many copies are visible while VictoryLapUpdate or VictoryLapUpdateLow moves them.
 * Both begin with UpdateAngle, whose sine sets the distance between copies; it is zero every four
 * beats from 850, so patterns can change while copies lie on top of each other. Update moves the
 * scenery independently of the copies.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The lap of honour has easy steps, but shows the path in two or four copies that move in a new pattern every four beats. With
/// reduced effects, there are only two copies, which move up and down.
/// </summary>
public sealed class VictoryLap : FairPiece
{
    private const float FirstBeat = 850, QuarterTurnRad = MathF.PI / 2, FadeBeats = 8, WideZoom = 1.6f;

    [Part] private List<SpriteRenderer> lap = null!;
    [Part] private List<Transform> confetti = null!, crowd = null!;
    [Part("views")] private Transform behindViews = null!;

    public float cang, camp;
    private CopiedViews views = null!;
    private List<Vorivi_Sprite> backgroundParts = [];
    private readonly List<float> crowdY = [];

    public List<scrPlanetCopyCam> cloneCams => views.copies;

    public override void SetUp()
    {
        views = new CopiedViews(4);
        backgroundParts = HideScenery(lap);
        crowdY.AddRange(crowd.Select(static figure => figure.LocalPosition.Y));
    }

    public override void RegisterActions()
    {
        mb(842, LapFadeIn, 890);
        mb(850, VictoryLapSetup, 882);
        mu(850, lowVfx ? VictoryLapUpdateLow : VictoryLapUpdate, 882);
        if (lowVfx) mb(850, Cams2, 882);
        else
        {
            // These beats must match the cases in VictoryLapUpdate: a pattern that places only
            // copies 0 and 1 needs Cams2, or copies 2 and 3 would stay visible where the last
            // pattern left them. Beats 858 to 866 need one entry because both patterns there use
            // four copies.
            mb(850, Cams4, 854);
            mb(854, Cams2, 858);
            mb(858, Cams4, 866);
            mb(866, Cams2, 870);
            mb(870, Cams4, 874);
            mb(874, Cams2, 878);
            mb(878, Cams4, 882);
        }
        mb(882, VictoryLapEnd, -1);
        mb(890, LapFadeOut, -1);
    }

    public override void OnDestroy() => views.Show(0);

    /// <summary>Confetti falls, and figures from all over the fair hop on the beat.</summary>
    public override void Update()
    {
        // The scenery starts to fade in at 842 and is gone at 890 + 8 = 898. A longer or later
        // fade needs a later limit here, or confetti and crowd would freeze while still visible.
        if (songBeat is not (> 840 and < 900)) return;
        // If practice ends during the lap, return to a single view, because the camera usually looks back at the path then.
        if (controller.currentState == States.Won) views.Show(0);
        // The scenery is scaled with the zoom. Undo this here, because the camera that shows this part doesn't zoom.
        behindViews.LocalScale = new Vector3(1 / level.camy.zoomSize);
        foreach (Transform paper in confetti)
        {
            float height = paper.LocalPosition.Y - 1.6f * Time.Delta;
            paper.LocalPosition = paper.LocalPosition with { Y = height < -5.5f ? 5.5f : height };
            paper.LocalEulerDeg += new Vector3(0, 0, 160 * Time.Delta);
        }
        // The height starts from crowdY and not from the current position, so hops don't add up.
        // Figure 0 lands on whole beats, and each further figure 0.15 beats before the one in
        // front of it in the list.
        for (int i = 0; i < crowd.Count; i++)
            crowd[i].LocalPosition = crowd[i].LocalPosition with { Y = crowdY[i]
                + 0.5f * MathF.Abs(MathF.Sin(MathF.PI * ((float)songBeat + 0.15f * i))) };
    }

    public void LapFadeIn()
    {
        level.EnableStuff(backgroundParts);
        level.FadeStuff(backgroundParts, 1, beats(FadeBeats));
    }

    public void LapFadeOut() => level.FadeStuff(backgroundParts, 0, beats(FadeBeats));

    /// <summary>Zooms out, so that there is room for all copies of the path.</summary>
    public void VictoryLapSetup() => ZoomTo(WideZoom);

    public void VictoryLapEnd()
    {
        views.Show(0);
        ZoomTo(DefaultZoom);
    }

    public void Cams2() => views.Show(2);
    public void Cams4() => views.Show(4);

    public void VictoryLapUpdateLow()
    {
        UpdateAngle();
        PlaceCopy(0, new Vector2(0, -1.5f * camp));
        PlaceCopy(1, new Vector2(0, 1.5f * camp));
    }

    public void VictoryLapUpdate()
    {
        UpdateAngle();
        float b = (float)songBeat, c = 3 * camp;
        // The first matching case wins, so the limits must rise from case to case.
        switch (b)
        {
            case < 854: PlaceCopiesInRing(c, QuarterTurnRad, b * QuarterTurnRad); break;
            case < 858:
                PlaceCopy(0, new Vector2(0, -c));
                PlaceCopy(1, new Vector2(0, c));
                break;
            case < 862:
                for (int i = 0; i < 4; i++) PlaceCopy(i, new Vector2((i - 1.5f) * c, 0));
                break;
            case < 866: PlaceCopiesInRing(c, QuarterTurnRad, -b * QuarterTurnRad); break;
            case < 870:
                PlaceCopy(0, new Vector2(-c, c), 30 * camp);
                PlaceCopy(1, new Vector2(c, -c), 30 * camp);
                break;
            case < 874:
                // Slows down towards a whole number of turns, so that the path is upright again at
                // 874. Half-way, at 872, the factor is (-0.5)^5 + 1 = 0.97, which is already about
                // 698 of 720 degrees.
                float turn = (MathF.Pow((b - 870) / 4 - 1, 5) + 1) * (slumpo ? 360 : 720);
                for (int i = 0; i < 4; i++) PlaceCopy(i, new Vector2(i % 2 == 1 ? c : -c, i is 1 or 2 ? -c : c), turn);
                break;
            case < 878:
                // These copies stay 10 units apart instead of meeting. Copy 0 climbs from 0 to 10
                // and copy 1 from -10 to 0, so one of them is in the middle at either end; at 876
                // they are at 5 and -5.
                float height = 10 * InOutCubic((b - 874) / 4);
                PlaceCopy(0, new Vector2(0, height), -20 * camp);
                PlaceCopy(1, new Vector2(0, height - 10), -20 * camp);
                break;
            default:
                // Steps of 60 degrees spread the four copies over half a circle only. The tilt is
                // set separately because PlaceCopiesInRing leaves rotations alone.
                PlaceCopiesInRing(c, MathF.PI / 3, b * QuarterTurnRad);
                for (int i = 0; i < 4; i++) cloneCams[i].rotationOffset = (i % 2 == 0 ? 25 : -25) * camp;
                break;
        }
    }

    private void ZoomTo(float zoom)
    {
        scrCamera camera = level.camy;
        Tweens.To(() => camera.zoomSize, value => camera.zoomSize = value, zoom, beats(4)).OnPausableRealTime().WithTarget(camera);
    }

    /// <summary>
    /// Must run before a pattern reads camp. A swing takes eight beats: camp is 0 at 850, 1 at 852,
    /// 0 at 854 and -1 at 856, so the copies swap sides every four beats.
    /// </summary>
    private void UpdateAngle()
    {
        cang = ((float)songBeat - FirstBeat) * MathF.PI / 4;
        camp = MathF.Sin(cang);
    }

    /// <summary>
    /// Angle 0 points up, and larger angles go clockwise. At beat 852 the first pattern has radius
    /// 3 and has made whole turns, so copies 0 to 3 are above, right, below and left.
    /// </summary>
    private void PlaceCopiesInRing(float radius, float angleStepRad, float startAngleRad)
    {
        for (int i = 0; i < 4; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * angleStepRad + startAngleRad);
            PlaceCopy(i, radius * new Vector2(sin, cos));
        }
    }

    /// <summary>
    /// Without turnDeg, a copy keeps its last rotation, so a pattern that turns copies should end
    /// close to a whole turn.
    /// </summary>
    private void PlaceCopy(int copy, Vector2 offset, float? turnDeg = null)
    {
        cloneCams[copy].position = offset;
        if (turnDeg is { } deg) cloneCams[copy].rotationOffset = deg;
    }

    private static float InOutCubic(float u) => u < 0.5f ? 4 * u * u * u : 0.5f * (MathF.Pow(2 * u - 2, 3) + 2);
}
