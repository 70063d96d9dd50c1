namespace Tessaroon;

/// <summary>
/// The beams of the level, sixteen with the story and twelve without. Most are announced by a note of the song. Beams that chase
/// the planets follow the path itself, close behind a player who keeps time.
/// </summary>
/// <param name="lessonBeams">The beams of a lesson; without any, those of the large level.</param>
public sealed class Lasers(params LessonBeam[] lessonBeams) : StoryPiece
{
    private const int BeamCount = 16, FirstRearBeamIndex = 6, FirstClimaxIndex = 12;
    private const int TilesInView = 10, TilesBehind = 24;
    private const float EndDelayAfterFailSeconds = 1.5f, BeamHeight = 9;
    /// <summary>Distance between a chasing beam and the path ahead of it: more than a planet's swing plus half a beam.</summary>
    private const float FollowDistance = 2.6f;

    [Part("sleepingLamp")] private List<SceneObject> sleepingLamps = null!;

    public readonly List<LaserSpawner> laserSpawners = [];
    /// <summary>Corners of the fields, measured before their first tiles come loose.</summary>
    private readonly Dictionary<int, (Vector3 Low, Vector3 High)> fieldCorners = [];
    private readonly Dictionary<int, ChasingBeamPath> beamPaths = [];
    private float deadTimer;
    private bool hasEndedBeams;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        for (int i = 0; i < BeamCount; i++)
        {
            bool killsFloors = i < FirstRearBeamIndex || lessonBeams.Length > 0;
            laserSpawners.Add(LaserSpawner.Make(level.Transform, $"Laser {i}", killsPlanets: i < FirstClimaxIndex, killsFloors));
        }
    }

    public override void RegisterActions()
    {
        for (int i = 0; i < lessonBeams.Length; i++)
        {
            (int laser, LessonBeam beam) = (i, lessonBeams[i]);
            Laser(laser, beam.WakeBeat, beam.FireBeat, beam.EndBeat, 2, 0.1f);
            mu(beam.WakeBeat, () => ChasePlanets(laser, beam), beam.EndBeat + 2);
        }
        if (lessonBeams.Length > 0) return;
        Laser(0, 137, 143, 158, 2, 0.2f);
        mu(137, RiseThroughField, 160);
        for (int i = 0; i < 3; i++)
        {
            int laser = i + 1;
            Laser(laser, 201 + 16 * i, 205 + 16 * i, 217 + 16 * i, 2, 0.2f);
            mu(201 + 16 * i, () => FollowPath(laser, 0), 221 + 16 * i);
            SceneObject asleep = sleepingLamps[i];
            mb(158, () => LowerLamp(asleep), 201 + 16 * i);
            mb(201 + 16 * i, () => asleep.SetActive(false), -1);
        }
        Laser(4, 434, 438, 500, 2, 0.2f);
        mu(434, SweepField, 502);
        for (int k = 0; k < 6; k++)
        {
            int rearBeam = k;
            Laser(6 + k, 502 + 4 * k, 506 + 4 * k, 508 + 4 * k, 2, 0.2f);
            mb(502 + 4 * k, () => PlaceRearBeam(rearBeam), 506 + 4 * k);
        }
        if (((BossLevelScript)level).isLongVersion)
            for (int i = 0; i < 4; i++)
            {
                int corner = i;
                Laser(FirstClimaxIndex + i, 530, 534, 540, i == 0 ? 6 : 0, i == 0 ? 0.4f : 0);
                mb(530, () => PlaceCornerBeam(corner), 534);
            }
        Laser(5, L + 584, L + 586, L + 642, 6, 0.3f);
        mu(L + 584, () => FollowPath(5, -35), L + 646);
    }

    /// <summary>
    /// Detaches tiles that beams touch. After a win, or shortly after a fail, it also ends the beams, because the beats that
    /// would do so may never come.
    /// </summary>
    public override void Update()
    {
        if (controller.currentState == States.Won && !hasEndedBeams) EndAllBeams();
        foreach (LaserSpawner laser in laserSpawners)
            if (laser is { active: true, killsFloors: true }) DetachTiles(laser);
        if (!HasRunFailed) return;
        deadTimer += Time.Delta;
        if (deadTimer <= EndDelayAfterFailSeconds) return;
        foreach (LaserSpawner laser in laserSpawners)
            if (laser.active) laser.End(beats(8));
    }

    private void EndAllBeams()
    {
        hasEndedBeams = true;
        foreach (LaserSpawner laser in laserSpawners)
            if (laser.Object.IsActive) laser.End(beats(8));
    }

    public void PrepareLaser(List<float> w) => laserSpawners[(int)w[0]].Prepare(beats(w.Count > 1 ? w[1] : 4));

    public void FireLaser(List<float> w)
    {
        if (!lowVfx && w[1] > 0 && w[2] > 0) controller.ScreenShake(beats(w[1]), w[2]);
        laserSpawners[(int)w[0]].Fire();
    }

    public void EndLaser(List<float> w) => laserSpawners[(int)w[0]].End(beats(8));

    private void LowerLamp(SceneObject lamp)
    {
        const float height = 3;
        lamp.SetActive(true);
        lamp.Transform.LocalPosition += new Vector3(0, height, 0);
        lamp.Transform.MoveLocalYTo(-height, beats(4), Ease.OutBack).Relative();
    }

    private void Laser(int w, float p, float f, float e, float shakeDur, float shakeAmt)
    {
        mba(p, PrepareLaser, [w, f - p], f);
        mba(f, FireLaser, [w, shakeDur, shakeAmt], -1);
        mba(e, EndLaser, [w], -1);
    }

    /// <summary>Keeps a beam close behind a player who keeps time, and off the tiles that come next.</summary>
    private void FollowPath(int laser, float leanDeg)
    {
        if (HasRunFailed) return;
        (float sin, float cos) = MathF.SinCos(leanDeg * Rotations.DegToRad);
        var direction = new Vector3(cos, sin, 0);
        int first = level.TileAt(songBeat - 1.5);
        Vector3 tilePosition = lm.listFloors[first].startPos;
        float rearOffset = 0;
        for (int tile = first; tile < Math.Min(first + TilesInView, lm.listFloors.Count); tile++)
            rearOffset = MathF.Min(rearOffset, Vector3.Dot(lm.listFloors[tile].startPos - tilePosition, direction));
        Vector3 basePosition = tilePosition + (rearOffset - FollowDistance) * direction;
        Transform beam = laserSpawners[laser].Transform;
        // The target jumps from tile to tile; the beam glides after it.
        bool isNew = !beam.Object.IsActive || beam.Position == Vector3.Zero;
        PlaceBeam(laser, isNew ? basePosition
            : Vector3.Lerp(beam.Position - BeamHeight * new Vector3(-sin, cos, 0), basePosition, MathF.Min(1, 6 * Time.Delta)), leanDeg);
    }

    private void ChasePlanets(int laser, LessonBeam beam)
    {
        if (HasRunFailed) return;
        (float sin, float cos) = MathF.SinCos(beam.LeanDeg * Rotations.DegToRad);
        var direction = new Vector3(cos, sin, 0);
        if (!beamPaths.TryGetValue(laser, out ChasingBeamPath? beamPath))
            beamPaths[laser] = beamPath = new ChasingBeamPath(level, beam.WakeBeat, beam.EndBeat, direction);
        Vector3 planetPosition = controller.chosenPlanet.Transform.Position;
        float distanceBehind = Vector3.Dot(planetPosition, direction) - beamPath.BeamPositionAt(songBeat);
        if (laserSpawners[laser].active) distanceBehind *= 1 - ChasingBeamPath.CatchUpProgress(level);
        PlaceBeam(laser, planetPosition - distanceBehind * direction, beam.LeanDeg);
    }

    /// <summary>
    /// Detaches tiles that a beam touches: in a field all but the one with the planets, unless planets can't be hurt there; on
    /// the path only those that have been played.
    /// </summary>
    private void DetachTiles(LaserSpawner laser)
    {
        scrFloor? currentTile = controller.currFloor;
        if (currentTile is { freeroamGenerated: true } && !controller.freeroamInvulnerability)
            foreach (scrFloor tile in lm.listFreeroam[currentTile.freeroamRegion]) DetachIfTouched(tile);
        for (int tile = Math.Max(0, controller.currentSeqID - TilesBehind); tile < controller.currentSeqID - 1; tile++)
            DetachIfTouched(lm.listFloors[tile]);

        void DetachIfTouched(scrFloor tile)
        {
            if (!tile.isLandable || tile == currentTile || !laser.Touches(tile.Transform.Position)) return;
            TileKicks.Detach(tile, laser.Transform.EulerDeg.Z * Rotations.DegToRad, (float)conductor.crotchetAtStart / conductor.song.Pitch);
        }
    }

    private void RiseThroughField()
    {
        (Vector3 low, Vector3 high) = FieldAt(4);
        float progress = (float)Math.Clamp((songBeat - 143) / 15, 0, 1);
        Transform beam = laserSpawners[0].Transform;
        beam.Position = new Vector3(high.X + 4, low.Y - 1.5f + progress * 9, 0);
        beam.EulerDeg = new Vector3(0, 0, -90);
    }

    private void SweepField()
    {
        (Vector3 low, Vector3 high) = FieldAt(5);
        float beat = (float)songBeat, distance = beat < 450 ? 2 * MathF.Pow(Math.Clamp((beat - 438) / 12, 0, 1), 2) : 2 + 34 * (beat - 450) / 50;
        PlaceBeam(4, new Vector3(low.X - 3.5f + distance, high.Y, 0), 0);
    }

    /// <summary>Places a beam behind the rearmost tile that still has to be played.</summary>
    private void PlaceRearBeam(int rearBeam)
    {
        float minX = float.MaxValue;
        for (int tile = 411 + 6 * rearBeam; tile < 424 + 6 * rearBeam; tile++) minX = MathF.Min(minX, lm.listFloors[tile].startPos.X);
        PlaceBeam(6 + rearBeam, new Vector3(minX - FollowDistance, lm.listFloors[411 + 6 * rearBeam].startPos.Y, 0), 0);
    }

    /// <summary>Places a beam that comes from a corner of the screen and crosses the tile where the planets will be.</summary>
    private void PlaceCornerBeam(int corner)
    {
        Vector3 centre = lm.listFloors[OverseerScore.WaitingTile].startPos;
        // Opposite beams form one line.
        var outwards = new Vector3(corner % 2 == 0 ? -6.9f : 6.9f, corner < 2 ? 3.6f : -3.6f, 0);
        Transform beam = laserSpawners[FirstClimaxIndex + corner].Transform;
        beam.Position = centre + outwards;
        beam.EulerDeg = new Vector3(0, 0, MathF.Atan2(outwards.Y, outwards.X) * Rotations.RadToDeg - 90);
    }

    private void PlaceBeam(int laser, Vector3 basePosition, float leanDeg)
    {
        Transform beam = laserSpawners[laser].Transform;
        beam.EulerDeg = new Vector3(0, 0, leanDeg);
        (float sin, float cos) = MathF.SinCos(leanDeg * Rotations.DegToRad);
        beam.Position = basePosition + BeamHeight * new Vector3(-sin, cos, 0);
    }

    private (Vector3 Low, Vector3 High) FieldAt(int area)
    {
        if (fieldCorners.TryGetValue(area, out (Vector3, Vector3) cached)) return cached;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (scrFloor tile in lm.listFreeroam[area])
        {
            if (tile.freeroamRemoved) continue;
            low = Vector3.Min(low, tile.Transform.Position);
            high = Vector3.Max(high, tile.Transform.Position);
        }
        return fieldCorners[area] = (low, high);
    }
}
