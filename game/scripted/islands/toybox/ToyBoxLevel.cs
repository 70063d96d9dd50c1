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
            return [new ToyRoom(), new JackInTheBox(toys), toys, new Haunting(), .. IsCalm ? (StoryPiece[])[] : [new TidyingUp()]];
        }
    }

    /// <summary>Who wants few effects keeps the picture of the first chorus.</summary>
    public static bool IsCalm => Persistence.visualEffects == VisualEffects.Minimum || Persistence.visualQuality == VisualQuality.Low;
}
