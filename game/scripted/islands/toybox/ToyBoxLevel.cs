namespace Tessaroon;

/// <summary>A toy box wants to be tidied up, and throws everything out first.</summary>
public sealed class ToyBoxLevel() : UngradedLevel("MO")
{
    protected override string Plan => "toybox";
    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var toys = new ThrownToys();
            return [new ToyRoom(), new JackInTheBox(toys), toys, new Haunting(), .. Persistence.wantsCalm ? (StoryPiece[])[] : [new TidyingUp()]];
        }
    }
}
