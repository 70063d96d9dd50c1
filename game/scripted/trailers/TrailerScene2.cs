namespace Tessaroon;

/// <summary>A straight road curls up into a spiral.</summary>
public sealed class TrailerScene2 : TrailerScene
{
    private protected override string Plan => "trailer-road";

    private protected override void WriteBeats()
    {
        var road = new CurlingRoad(this);
        mb(2, road.Curl, -1);
        mpf(-1, road.Lay, 999);
    }
}
