namespace Tessaroon;

/// <summary>A touch of a beam, burr or deadly tile by somebody who can't be hurt: it counts as a miss, and the run goes on.</summary>
public static class ForgivenTouch
{
    private const float MarkSeconds = 3;

    public static void Mark()
    {
        scrController controller = QuorBase.controller;
        scrPlanet planet = controller.chosenPlanet;
        controller.mistakesManager.AddHit(HitMargin.FailMiss);
        planet.MarkFail().BlinkForSeconds(MarkSeconds);
        controller.ShowHitText(HitMargin.FailMiss, planet.Transform.Position + Vector3.UnitY, 0);
    }
}
