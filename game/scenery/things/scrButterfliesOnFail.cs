namespace Tessaroon;

/// <summary>Lets butterflies in the planets' colours fly up from the tile on which a run failed.</summary>
public sealed class scrButterfliesOnFail : QuorBase
{
    private const int SortingOrder = 1000;

    public override void Update()
    {
        if (controller.currentState != States.Fail2) return;
        if (controller.currFloor.OrNull() is { } floor)
        {
            var butterflies = floor.Add<ffxButterflyCircle>();
            (butterflies.planetColors, butterflies.order) = (true, SortingOrder);
            butterflies.StartEffect();
        }
        Remove();
    }
}
