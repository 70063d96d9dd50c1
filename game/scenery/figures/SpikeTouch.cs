namespace Tessaroon;

/// <summary>
/// Detects when a planet touches a burr. This ends the run or, if the player is invulnerable, knocks the burr away. For story
/// levels and puzzle rooms.
/// </summary>
/// <param name="touchRadius">Distance to the middle of the burr that counts as a touch, in units of the world.</param>
/// <param name="graceSeconds">Shorter touches are ignored.</param>
public sealed class SpikeTouch(float touchRadius, float graceSeconds = 0) : QuorClass
{
    private const float KnockDistance = 2, KnockSpread = 0.5f;
    private static readonly Color whiteClear = new(1, 1, 1, 0);

    /// <summary>Called when a planet has knocked a burr away.</summary>
    public event Action<scrSpike, scrPlanet>? KnockedAway;

    public void Check(List<scrSpike> spikes)
    {
        if (controller.currentState != States.PlayerControl) return;
        foreach (scrSpike spike in spikes) Check(spike);
    }

    private void Check(scrSpike spike)
    {
        List<scrPlanet> planets = controller.planetarySystem.planetList;
        for (int i = 0; i < planets.Count; i++)
        {
            if (!IsTouching(spike, planets[i])) spike.hitTime[i] = 0;
            else if (spike.hitTime[i] < graceSeconds) spike.hitTime[i] += Time.Delta;
            else HandleHit(spike, planets[i]);
        }
    }

    private bool IsTouching(scrSpike spike, scrPlanet planet) => !spike.hit && spike.hittable && !QelC.auto && planet.iFrames <= 0
        && Vector3.Distance(planet.Transform.Position, spike.pos) < touchRadius;

    private void HandleHit(scrSpike spike, scrPlanet planet)
    {
        spike.hit = true;
        if (controller.freeroamInvulnerability) KnockAway(spike, planet);
        else Kill(spike, planet);
    }

    private void Kill(scrSpike spike, scrPlanet planet)
    {
        planet.Die();
        controller.FailByHitbox("");
        Transform transform = spike.Transform;
        transform.LocalScale += new Vector3(0.2f);
        transform.ScaleTo(transform.LocalScale - new Vector3(0.2f), 0.5f, Ease.OutCubic);
    }

    /// <summary>The burr flies away, turns and fades.</summary>
    private void KnockAway(scrSpike spike, scrPlanet planet)
    {
        spike.Die();
        float heading = (float)planet.angle - (controller.isCW ? 1 : -1) * MathF.PI / 2;
        Vector3 offset = -KnockDistance * new Vector3(MathF.Sin(heading), MathF.Cos(heading), 0)
            + new Vector3(Chance.Range(-KnockSpread, KnockSpread), Chance.Range(-KnockSpread, KnockSpread), 0);
        float beatSeconds = (float)conductor.crotchetAtStart / conductor.song.Pitch;
        spike.ballSprite.FadeMaterial(whiteClear, beatSeconds).WithEase(Ease.Linear);
        spike.Transform.MoveTo(spike.pos + offset, beatSeconds, Ease.OutCubic);
        spike.Transform.TurnBy(Chance.Range(-90f, 90f), beatSeconds, Ease.Linear);
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.ModifierActivate, MixerGroup.InterfaceParent, 0.8f);
        KnockedAway?.Invoke(spike, planet);
    }
}
