namespace Tessaroon;

/// <summary>A marching band crosses the road in step with it.</summary>
public sealed class FanfareLevel() : UngradedLevel("XF")
{
    protected override string Plan => "fanfare";
    protected override IEnumerable<StoryPiece> Pieces => [new PaleRim(Color.Hex("fff8e0")), new Street(), new Pigeons(), new Parade()];
}
