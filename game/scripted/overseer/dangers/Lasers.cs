namespace Tessaroon;

/// <summary>
/// The beams of the level, sixteen with the story and twelve without. Most are announced by a note of the song. Beams that chase
/// the planets follow the path itself, close behind a player who keeps time.
/// </summary>
/// <param name="lesson">The beams of a lesson; without any, those of the large level.</param>
public sealed class Lasers(params LessonBeam[] lesson) : StoryPiece
{
    private const int Count = 16, Doors = 6, Climax = 12;
    private const int TilesInView = 10, TilesBehind = 24;
    private const float DeadSeconds = 1.5f, Height = 9;
    /// <summary>Distance between a chasing beam and the path ahead of it: more than a planet's swing plus half a beam.</summary>
    private const float Distance = 2.6f;

    [Part("sleepingLamp")] private List<SceneObject> sleepingLamps = null!;

    public readonly List<LaserSpawner> laserSpawners = [];
    /// <summary>Corners of the fields, measured before their first tiles come loose.</summary>
    private readonly Dictionary<int, (Vector3 Low, Vector3 High)> fields = [];
    private readonly Dictionary<int, DrivenPlanets> driven = [];
    private float deadTimer;
    private bool areSentToSleep;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        for (int i = 0; i < Count; i++)
        {
            bool killsFloors = i < Doors || lesson.Length > 0;
            laserSpawners.Add(LaserSpawner.Make(level.Transform, $"Laser {i}", killsPlanets: i < Climax, killsFloors));
        }
    }

    public override void WriteBeats()
    {
        for (int i = 0; i < lesson.Length; i++)
        {
            (int laser, LessonBeam beam) = (i, lesson[i]);
            Laser(laser, beam.Wakes, beam.Fires, beam.Ends, 2, 0.1f);
            mu(beam.Wakes, () => Drive(laser, beam), beam.Ends + 2);
        }
        if (lesson.Length > 0) return;
        Laser(0, 137, 143, 158, 2, 0.2f);
        mu(137, RiseThroughField, 160);
        for (int i = 0; i < 3; i++)
        {
            int laser = i + 1;
            Laser(laser, 201 + 16 * i, 205 + 16 * i, 217 + 16 * i, 2, 0.2f);
            mu(201 + 16 * i, () => Follow(laser, 0), 221 + 16 * i);
            SceneObject asleep = sleepingLamps[i];
            mb(158, () => Lower(asleep), 201 + 16 * i);
            mb(201 + 16 * i, () => asleep.SetActive(false), -1);
        }
        Laser(4, 434, 438, 500, 2, 0.2f);
        mu(434, SweepField, 502);
        for (int k = 0; k < 6; k++)
        {
            int door = k;
            Laser(6 + k, 502 + 4 * k, 506 + 4 * k, 508 + 4 * k, 2, 0.2f);
            mb(502 + 4 * k, () => PlaceDoor(door), 506 + 4 * k);
        }
        if (((BossLevelScript)level).isLongVersion)
            for (int i = 0; i < 4; i++)
            {
                int corner = i;
                Laser(Climax + i, 530, 534, 540, i == 0 ? 6 : 0, i == 0 ? 0.4f : 0);
                mb(530, () => PlaceCorner(corner), 534);
            }
        Laser(5, L + 584, L + 586, L + 642, 6, 0.3f);
        mu(L + 584, () => Follow(5, -35), L + 646);
    }

    /// <summary>
    /// Loosens tiles that beams touch. After a win, or shortly after a fail, it also ends the beams, because the beats that would
    /// do so may never come.
    /// </summary>
    public override void Update()
    {
        if (controller.currentState == States.Won && !areSentToSleep) SendToSleep();
        foreach (LaserSpawner laser in laserSpawners)
            if (laser is { active: true, killsFloors: true }) LoosenTiles(laser);
        if (!HasFailed) return;
        deadTimer += Time.Delta;
        if (deadTimer <= DeadSeconds) return;
        foreach (LaserSpawner laser in laserSpawners)
            if (laser.active) laser.End(beats(8));
    }

    private void SendToSleep()
    {
        areSentToSleep = true;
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

    private void Lower(SceneObject lamp)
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
    private void Follow(int laser, float leanDeg)
    {
        if (HasFailed) return;
        (float sin, float cos) = MathF.SinCos(leanDeg * Rotations.DegToRad);
        var ahead = new Vector3(cos, sin, 0);
        int first = level.TileAt(songBeat - 1.5);
        Vector3 here = lm.listFloors[first].startPos;
        float behind = 0;
        for (int tile = first; tile < Math.Min(first + TilesInView, lm.listFloors.Count); tile++)
            behind = MathF.Min(behind, Vector3.Dot(lm.listFloors[tile].startPos - here, ahead));
        Vector3 foot = here + (behind - Distance) * ahead;
        Transform beam = laserSpawners[laser].Transform;
        // The target jumps from tile to tile; the beam glides after it.
        bool isNew = !beam.Object.IsActive || beam.Position == Vector3.Zero;
        Place(laser, isNew ? foot : Vector3.Lerp(beam.Position - Height * new Vector3(-sin, cos, 0), foot, MathF.Min(1, 6 * Time.Delta)), leanDeg);
    }

    private void Drive(int laser, LessonBeam beam)
    {
        if (HasFailed) return;
        (float sin, float cos) = MathF.SinCos(beam.LeanDeg * Rotations.DegToRad);
        var ahead = new Vector3(cos, sin, 0);
        if (!driven.TryGetValue(laser, out DrivenPlanets? planets))
            driven[laser] = planets = new DrivenPlanets(level, beam.Wakes, beam.Ends, ahead);
        Vector3 here = controller.chosenPlanet.Transform.Position;
        float behind = Vector3.Dot(here, ahead) - planets.PlaceOfBeam(songBeat);
        if (laserSpawners[laser].active) behind *= 1 - DrivenPlanets.ShareOfStop(level);
        Place(laser, here - behind * ahead, beam.LeanDeg);
    }

    /// <summary>
    /// Loosens tiles that a beam touches: in a field all but the one with the planets, unless planets can't be hurt there; on the
    /// path only those that have been played.
    /// </summary>
    private void LoosenTiles(LaserSpawner laser)
    {
        scrFloor? here = controller.currFloor;
        if (here is { freeroamGenerated: true } && !controller.freeroamInvulnerability)
            foreach (scrFloor tile in lm.listFreeroam[here.freeroamRegion]) Loosen(tile);
        for (int tile = Math.Max(0, controller.currentSeqID - TilesBehind); tile < controller.currentSeqID - 1; tile++) Loosen(lm.listFloors[tile]);

        void Loosen(scrFloor tile)
        {
            if (!tile.isLandable || tile == here || !laser.Touches(tile.Transform.Position)) return;
            TileKicks.Loosen(tile, laser.Transform.EulerDeg.Z * Rotations.DegToRad, (float)conductor.crotchetAtStart / conductor.song.Pitch);
        }
    }

    private void RiseThroughField()
    {
        (Vector3 low, Vector3 high) = FieldAt(4);
        float share = (float)Math.Clamp((songBeat - 143) / 15, 0, 1);
        Transform beam = laserSpawners[0].Transform;
        beam.Position = new Vector3(high.X + 4, low.Y - 1.5f + share * 9, 0);
        beam.EulerDeg = new Vector3(0, 0, -90);
    }

    private void SweepField()
    {
        (Vector3 low, Vector3 high) = FieldAt(5);
        float beat = (float)songBeat, way = beat < 450 ? 2 * MathF.Pow(Math.Clamp((beat - 438) / 12, 0, 1), 2) : 2 + 34 * (beat - 450) / 50;
        Place(4, new Vector3(low.X - 3.5f + way, high.Y, 0), 0);
    }

    /// <summary>Places a beam behind the rearmost tile that still has to be played.</summary>
    private void PlaceDoor(int door)
    {
        float left = float.MaxValue;
        for (int tile = 411 + 6 * door; tile < 424 + 6 * door; tile++) left = MathF.Min(left, lm.listFloors[tile].startPos.X);
        Place(6 + door, new Vector3(left - Distance, lm.listFloors[411 + 6 * door].startPos.Y, 0), 0);
    }

    /// <summary>Places a beam that comes from a corner of the screen and crosses the tile where the planets will be.</summary>
    private void PlaceCorner(int corner)
    {
        Vector3 middle = lm.listFloors[OverseerScore.WaitingTile].startPos;
        // Opposite beams form one line.
        var outwards = new Vector3(corner % 2 == 0 ? -6.9f : 6.9f, corner < 2 ? 3.6f : -3.6f, 0);
        Transform beam = laserSpawners[Climax + corner].Transform;
        beam.Position = middle + outwards;
        beam.EulerDeg = new Vector3(0, 0, MathF.Atan2(outwards.Y, outwards.X) * Rotations.RadToDeg - 90);
    }

    private void Place(int laser, Vector3 foot, float leanDeg)
    {
        Transform beam = laserSpawners[laser].Transform;
        beam.EulerDeg = new Vector3(0, 0, leanDeg);
        (float sin, float cos) = MathF.SinCos(leanDeg * Rotations.DegToRad);
        beam.Position = foot + Height * new Vector3(-sin, cos, 0);
    }

    private (Vector3 Low, Vector3 High) FieldAt(int area)
    {
        if (fields.TryGetValue(area, out (Vector3, Vector3) known)) return known;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (scrFloor tile in lm.listFreeroam[area])
        {
            if (tile.freeroamRemoved) continue;
            low = Vector3.Min(low, tile.Transform.Position);
            high = Vector3.Max(high, tile.Transform.Position);
        }
        return fields[area] = (low, high);
    }
}
