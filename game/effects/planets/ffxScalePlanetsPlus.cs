/*
 * Tweens the planetScale of one planet, or of all three, to the size that an event sets. Decode
 * reads the event, then StartEffect adjusts the duration and hands over to TweenPlanet. The
 * running tween is kept on the planet, not in this effect, so a later effect for the same planet
 * finds and replaces it there.
 */
namespace Tessaroon;

/// <summary>Changes the size of the planets (ScalePlanets events).</summary>
public sealed class ffxScalePlanetsPlus : ffxPlusBase
{
    /// <summary>What <see cref="TargetPlanet.All"/> stands for.</summary>
    public static readonly List<TargetPlanet> targetPlanetValues =
        [TargetPlanet.RedPlanet, TargetPlanet.BluePlanet, TargetPlanet.GreenPlanet];

    /// <summary>
    /// A factor: an event scale of 150 percent becomes 1.5.
    /// </summary>
    public float targetScale = 1;
    public TargetPlanet targetPlanet;

    protected override IReadOnlyList<Tween?>? eventTweens =>
        [ctrl.planetRed.scaleTween, ctrl.planetBlue.scaleTween, ctrl.planetGreen.OrNull()?.scaleTween];

    public override void Decode(LevelEvent evnt)
    {
        targetPlanet = evnt.Get<TargetPlanet>("targetPlanet");
        targetScale = evnt.GetFloat("scale") / 100;
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        TweenPlanet(targetPlanet);
    }

    public void TweenPlanet(TargetPlanet target)
    {
        if (target == TargetPlanet.All)
        {
            foreach (TargetPlanet each in targetPlanetValues) TweenPlanet(each);
            return;
        }
        scrPlanet planet = target switch
        {
            TargetPlanet.RedPlanet => ctrl.planetRed,
            TargetPlanet.BluePlanet => ctrl.planetBlue,
            _ => ctrl.planetGreen,
        };
        if (!planet.Exists()) return;
        vfx.seekSimulation.CatchUp(planet.scaleTween);
        // Two live tweens would both write planetScale. Killed without completing, the old one
        // leaves its present size as the new start.
        planet.scaleTween?.Kill();
        planet.scaleTween = Tweens.To(() => planet.planetScale, value => planet.planetScale = value, targetScale, duration)
            .WithEase(ease).WithTarget(planet).OnComplete(() => planet.planetScale = targetScale).StartNow();
    }
}
