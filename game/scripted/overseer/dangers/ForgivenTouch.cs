namespace Tessaroon;

/// <summary>
/// Counts a miss, instead of ending the run, for example when planets that can't be hurt touch a beam, a burr or a deadly tile.
/// </summary>
public static class ForgivenTouch
{
    private const float BlinkSeconds = 3;

    public static void CountMiss()
    {
        scrController controller = QuorBase.controller;
        scrPlanet planet = controller.chosenPlanet;
        controller.mistakesManager.AddHit(HitMargin.FailMiss);
        planet.MarkFail().BlinkForSeconds(BlinkSeconds);
        controller.ShowHitText(HitMargin.FailMiss, planet.Transform.Position + Vector3.UnitY, 0);
    }
}
