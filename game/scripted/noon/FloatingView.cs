namespace Tessaroon;

/// <summary>
/// The camera: it looks ahead along the path, floats while Sef dreams, is upside down from beat 174 to 317, and rolls on accents.
/// While it is upside down, the path mostly leads to the left, which is still the right of the screen. With reduced effects, it
/// only looks ahead.
/// </summary>
public sealed class FloatingView : StoryPiece
{
    private const float LookAheadDistance = 2.25f, UpsideDownLookAhead = -1.5f;
    private const int TilesAhead = 12;

    public float slummult = 0.5f, slummult2 = 0.5f;
    public float amp, amp2, osc, rot, xpos, ypos;
    public Transform camParent = null!;
    private float localTimer;

    private Transform Camera => level.camy.Transform;

    public override void Start() => camParent = Camera.Parent!;

    public override void RegisterActions()
    {
        mb(-101, LookAhead, 122);
        if (lowVfx)
        {
            mb(122, TurnUpright, 999);
            return;
        }
        mb(186, TurnUpsideDown, 317);
        mb(317, TurnUpright, 999);
        mb(98.97f, CameraPipes1, 104);
        mb(102.97f, CameraPipes1, 104);
        mb(109.94f, CameraPipes1b, 111);
        mb(221, CameraOyOyOy, 223);
        mb(270.5f, CameraPipes2, 272);
        mb(286.5f, CameraPipes2, 288);
        mb(384.75f, CameraEndStab, 386);
    }

    public override void Update()
    {
        localTimer += Time.Delta;
        if (songBeat is > 122 and < 186 && !lowVfx) FloatyCam();
        if (songBeat > (lowVfx ? 122 : 317)) LookAlongPath();
    }

    public void FloatyCam()
    {
        float beat = (float)songBeat;
        (slummult, slummult2) = slumpo ? (0.6f, 0.2f) : (0.3f, 0);
        float wave = MathF.Sin(beat * MathF.PI / 2);
        osc = MathF.CopySign(MathF.Sqrt(MathF.Abs(wave)), wave);
        float strength = FloatStrength(beat);
        (amp, amp2) = (slummult * strength, slummult2 * strength);
        float t = localTimer * 2.5f * MathF.PI * 0.25f;
        rot = amp2 * 5 * MathF.Sin(t) - (beat >= 174 ? 180 : 0);
        ypos = osc * amp * 0.5f + amp * 0.5f * (MathF.Sin(0.4f * t) + MathF.Sin(0.6f * t)) + (beat < 170 ? 1.5f * amp : 0);
        xpos = amp * 0.5f * (MathF.Sin(0.7f * t) + MathF.Sin(0.3f * t)) + (beat < 174 ? LookAheadDistance : UpsideDownLookAhead);
        if (beat is >= 170 and <= 174) return;
        SetCamera(xpos, ypos, rot);
    }

    public void LookAhead() => SetCamera(LookAheadDistance, 0, 0);
    /// <summary>
    /// Keeps the view upside down when it has stopped floating, and turns it over in runs that start after that.
    /// </summary>
    public void TurnUpsideDown() => SetCamera(UpsideDownLookAhead, 0, -180);
    public void TurnUpright() => SetCamera(LookAheadOffsetX(), 0, 0);

    public void CameraPipes1() => RollTwice(0.03f, 0.47f, 0);
    public void CameraPipes1b() => RollTwice(0.06f, 0.94f, 0);
    public void CameraPipes2() => RollTwice(0.05f, 1.2f, 0.25f);
    public void CameraOyOyOy() => Roll((10, 0.333f, Ease.OutExpo), (-20, 0.333f, Ease.OutExpo), (20, 0.333f, Ease.OutExpo),
        (-10, 1, Ease.OutCubic));
    public void CameraEndStab() => Roll((10, 0, Ease.Linear), (-10, 0.5f, Ease.OutCubic), (-10, 0, Ease.Linear),
        (10, 0.5f, Ease.OutCubic));

    private void RollTwice(float inBeats, float outBeats, float restBeats) => Roll((10, inBeats, Ease.Linear),
        (-10, outBeats, Ease.OutCubic), (0, restBeats, Ease.Linear), (-10, inBeats, Ease.Linear), (10, outBeats, Ease.OutCubic));

    /// <summary>Rolls the camera in steps, each relative to the one before.</summary>
    private void Roll(params ReadOnlySpan<(float Deg, float Beats, Ease Ease)> steps)
    {
        TweenGroup rolls = Tweens.Group();
        foreach ((float deg, float durationBeats, Ease ease) in steps) rolls.Append(Camera.TurnBy(deg, beats(durationBeats), ease));
        rolls.OnPausableRealTime().WithTarget(Camera);
    }

    /// <summary>
    /// Looks ahead in the direction of the path. With reduced effects, this includes the part where the path leads to the left.
    /// When the path turns round, the view glides to the other side.
    /// </summary>
    private void LookAlongPath()
    {
        Vector3 position = camParent.Position;
        camParent.Position = position with { X = float.Lerp(position.X, LookAheadOffsetX(), MathF.Min(1, 1.5f * Time.Delta)) };
    }

    private float LookAheadOffsetX()
    {
        List<scrFloor> path = lm.listFloors;
        int currentTile = controller.currentSeqID, targetTile = Math.Min(currentTile + TilesAhead, path.Count - 1);
        // Look less far ahead near the end, so that the last tile is in the middle, under the lamp.
        float ahead = LookAheadDistance * (targetTile - currentTile) / TilesAhead;
        return path[targetTile].startPos.X < path[currentTile].startPos.X ? -ahead : ahead;
    }

    private void SetCamera(float x, float y, float rollDeg)
    {
        camParent.Position = new Vector3(x, y, 0);
        Camera.EulerDeg = new Vector3(0, 0, rollDeg);
    }

    /// <summary>How much the view floats, from 0 to 1. It does so twice, before and after the sky turns over.</summary>
    private static float FloatStrength(float beat) => beat switch
    {
        < 126 => 0,
        < 138 => 1 + MathF.Pow((beat - 126) / 12 - 1, 3),
        < 166 => 1,
        < 170 => 1 - (beat - 166) / 4,
        < 174 => 0,
        < 178 => 1 + MathF.Pow((beat - 174) / 4 - 1, 3),
        < 182 => 1,
        _ => 1 - (beat - 182) / 4,
    };
}
