namespace Tessaroon;

/// <summary>
/// In the harder variant, the light flickers out every six beats, and when it is back, the same path is shown three, four and
/// then six times. Only the tiles near the planets are visible meanwhile. With reduced effects, it only gets dim for a while.
/// </summary>
public sealed class ManyViews : StoryPiece
{
    private const int FirstTile = 69, LastTile = 179;
    private const float DimAlpha = 0.65f;
    /// <summary>How many tiles behind and ahead of the planets are visible. With more, the copies would overlap.</summary>
    private const int TilesBehind = 2, TilesAhead = 4;

    [Part] private SceneObject lightsOut = null!;

    private CopiedViews? views;
    private SpriteRenderer darkOverlay = null!;

    public override void SetUp()
    {
        darkOverlay = WorldParts.Fill(lightsOut, new Vector2(40, 30));
        lightsOut.SetActive(true);
        if (slumpo && !lowVfx) views = new CopiedViews(6);
    }

    public override void RegisterActions()
    {
        if (!slumpo) return;
        mb(34, RemoveNonCubicleFloors, 76);
        mb(76, ReturnNonCubicleFloors, -1);
        if (lowVfx)
        {
            mb(55, LightsOffSlowLow, 73);
            mb(73, LightsOnSlowLow, -1);
            return;
        }
        foreach (int beat in (ReadOnlySpan<int>)[55, 61, 67, 73]) mb(beat, LightsOffSlow, -1);
        mb(58, ThreeCams, 64);
        mb(64, FourCams, 70);
        mb(70, SixCams, 76);
        mb(76, NormalCam, 999);
    }

    public override void Update()
    {
        if (views != null && songBeat is >= 58 and < 76)
        {
            // A practice run that ends here shows its path as usual.
            if (controller.currentState == States.Won) NormalCam();
            else CubicleMemes();
        }
        if (!IsRunOver) return;
        Tweens.Kill(darkOverlay);
        darkOverlay.SetAlpha(0);
    }

    public override void OnDestroy() => views?.Show(0);

    public void ThreeCams() => views!.Show(3);
    public void FourCams() => views!.Show(4);
    public void SixCams() => views!.Show(6);

    public void NormalCam()
    {
        views!.Show(0);
        for (int tile = FirstTile; tile <= LastTile; tile++) lm.listFloors[tile].Object.SetActive(true);
    }

    public void RemoveNonCubicleFloors() => ShowTilesOutsideSection(false);
    public void ReturnNonCubicleFloors() => ShowTilesOutsideSection(true);

    public void LightsOffSlow() => Darken((0, 0), (0.4f, 0.9f), (0.3f, 0.1f), (0.7f, 0.9f), (0.6f, 0.1f), (1, 1), (1, 0.1f), (0, 0.5f));
    /// <summary>
    /// With reduced effects, it stays dark for eighteen beats. It only gets dim, because players have to see where the path
    /// leads.
    /// </summary>
    public void LightsOffSlowLow() => Darken((0, 0), (0.4f, 0.9f), (0.3f, 0.1f), (0.7f, 0.9f), (0.6f, 0.1f), (DimAlpha, 1));
    public void LightsOnSlowLow() => Darken((DimAlpha, 0), (DimAlpha, 3.1f), (0, 0.5f));

    /// <summary>
    /// Moves the copies by half a unit each beat: on one tilted line, then in two rows in opposite directions, then in three
    /// columns.
    /// </summary>
    public void CubicleMemes()
    {
        float beat = (float)songBeat;
        for (int tile = FirstTile; tile <= LastTile; tile++)
            lm.listFloors[tile].Object.SetActive(
                tile >= controller.currentSeqID - TilesBehind && tile <= controller.currentSeqID + TilesAhead);
        for (int i = 0; i < 6; i++)
        {
            int row = i / 2;
            float direction = row % 2 == 0 ? -1 : 1, column = i % 2 - 0.5f;
            if (beat < 64) PlaceCopy(i, (i - 1) * 6 + 1.5f - (beat - 58) / 2, 10, 0, Vector2.Zero);
            else if (beat < 70) PlaceCopy(i, column * 7 - direction * (1.5f - (beat - 64) / 2), -15, 4.5f, new Vector2(0, -2.75f * direction));
            else PlaceCopy(i, column * 6 - direction * (1.5f - (beat - 70) / 2), 75, -9, new Vector2((row - 1) * 6, 0));
        }
    }

    private void PlaceCopy(int copy, float distance, float directionDeg, float turnDeg, Vector2 offset)
    {
        (float sin, float cos) = MathF.SinCos(directionDeg * Rotations.DegToRad);
        scrPlanetCopyCam view = views!.copies[copy];
        view.position = distance * new Vector2(cos, sin) + offset;
        view.rotationOffset = turnDeg;
    }

    private void ShowTilesOutsideSection(bool isShown)
    {
        lm.holdContainer?.SetActive(isShown);
        foreach (scrFloor floor in lm.listFloors)
            if (floor.seqID is < FirstTile or > LastTile) floor.Object.SetActive(isShown);
    }

    private void Darken(params ReadOnlySpan<(float Alpha, float Beats)> steps)
    {
        Tweens.Kill(darkOverlay);
        TweenGroup group = Tweens.Group();
        foreach ((float alpha, float durationBeats) in steps)
            group.Append(darkOverlay.ColorTo(Color.Black.WithAlpha(alpha), beats(durationBeats), Ease.Linear));
        group.OnPausableRealTime().WithTarget(darkOverlay);
    }
}
