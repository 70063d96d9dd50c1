namespace Tessaroon;

/// <summary>
/// A room to be solved: tiles of which some hold only one step, and burrs that nobody should touch. Made after its tiles.
/// </summary>
public sealed class PuzzleRoom : QuorBase
{
    private const float Reach = 0.6f, KnockDistance = 2, KnockSpread = 0.5f;
    private static readonly Color wobblyFloor = new(1, 0.9f, 0.8f), whiteClear = new(1, 1, 1, 0);

    private static PuzzleRoom? found;

    public List<scrFloor> listFloors = [];
    public List<scrSpike> listSpikes = [];
    private readonly HashSet<scrFloor> landedOn = [];

    public static PuzzleRoom? instance => found = found.OrNull() ?? World.Find<PuzzleRoom>();

    public override void OnCreate()
    {
        listFloors = World.FindAll<scrFloor>(includeInactive: true);
        listSpikes = World.FindAll<scrSpike>(includeInactive: true);
        foreach (scrFloor floor in listFloors)
        {
            if (!floor.unstable) continue;
            floor.SetColor(wobblyFloor);
            floor.MoveToBack();
        }
    }

    /// <summary>The map opens at the room again.</summary>
    public override void Start() => GCS.puzzle = true;

    public override void Update()
    {
        if (controller.currentState == States.PlayerControl)
            foreach (scrSpike spike in listSpikes) Touch(spike);
        if (controller.currFloor.OrNull() is { } current && landedOn.Add(current) && current.unstable) Dip(current);
        foreach (scrFloor floor in listFloors)
        {
            floor.stickToFloor = true;
            if (floor.unstable && !landedOn.Contains(floor)) Wobble(floor);
        }
    }

    private void Touch(scrSpike spike)
    {
        if (spike.hit || !spike.hittable || QelC.auto) return;
        foreach (scrPlanet planet in controller.planetarySystem.planetList)
        {
            if (planet.iFrames > 0 || Vector3.Distance(planet.Transform.Position, spike.pos) >= Reach) continue;
            spike.hit = true;
            if (controller.freeroamInvulnerability) KnockAway(spike, planet);
            else Kill(spike, planet);
            return;
        }
    }

    private static void Kill(scrSpike spike, scrPlanet planet)
    {
        planet.Die();
        controller.FailByHitbox("");
        Transform place = spike.Transform;
        place.LocalScale += new Vector3(0.2f);
        place.ScaleTo(place.LocalScale - new Vector3(0.2f), 0.5f, Ease.OutCubic);
    }

    /// <summary>On along the planet's way.</summary>
    private static void KnockAway(scrSpike spike, scrPlanet planet)
    {
        spike.Die();
        float heading = (float)planet.angle - (controller.isCW ? 1 : -1) * MathF.PI / 2;
        Vector3 way = -KnockDistance * new Vector3(MathF.Sin(heading), MathF.Cos(heading), 0)
            + new Vector3(Chance.Range(-KnockSpread, KnockSpread), Chance.Range(-KnockSpread, KnockSpread), 0);
        float beat = (float)conductor.crotchetAtStart / conductor.song.Pitch;
        spike.ballSprite.FadeMaterial(whiteClear, beat).WithEase(Ease.Linear);
        spike.Transform.MoveTo(spike.pos + way, beat, Ease.OutCubic);
        spike.Transform.TurnBy(Chance.Range(-90f, 90f), beat, Ease.Linear);
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.ModifierActivate, MixerGroup.InterfaceParent, 0.8f);
    }

    private static void Dip(scrFloor floor)
    {
        const float depth = 0.3f, size = 0.9f;
        Transform tile = floor.Transform;
        tile.LocalPosition = tile.LocalPosition with { Y = floor.startPos.Y - depth };
        tile.MoveLocalYTo(floor.startPos.Y, 1, Ease.OutElastic);
        tile.LocalScale = new Vector3(size);
        tile.ScaleTo(Vector3.One, 1, Ease.OutElastic);
    }

    /// <summary>Still most of the time; a dip runs along the room every other second.</summary>
    private static void Wobble(scrFloor floor)
    {
        float dip = MathF.Min(0.5f * (float)Math.Sin(Math.PI * (Time.Now - 0.25 * floor.Transform.Position.X)) + 0.47f, 0);
        floor.Transform.LocalPosition = floor.startPos + new Vector3(0, 2 * dip, 0);
        floor.Transform.LocalScale = new Vector3(1 + dip);
    }
}
