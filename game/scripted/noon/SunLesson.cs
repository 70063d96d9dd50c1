namespace Tessaroon;

/// <summary>
/// The four lessons before <see cref="SunLevel"/>, under the same lamp: two tiles for one press, tiles that bend, tiles that hop,
/// and a view that turns over.
/// </summary>
public sealed class SunLesson(int number) : UngradedLevel("T4")
{
    private const float TurnsOver = 20, TurnsBack = 44;

    private readonly PulseBars pulses = new();

    /// <summary>Four beats after the last tile, because night is still falling at the end of the fourth lesson.</summary>
    protected override double FinalBeat => 68;
    protected override string Plan => "noon";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        number == 4 ? new SkyWheel(TurnsOver, TurnsBack) : new SkyWheel(),
        new Daylight(number switch { 1 => 0, 2 => 40, 3 => 190, _ => 250 }),
        new SefWalk(), pulses,
        // Only the large level shows Sef as a cloud and the clock's weights. These pieces are here to hide their objects, which
        // are in the shared scene plan.
        new SefCloud(), new Weights(),
        .. number switch
        {
            2 => new StoryPiece[] { new TurnedView(), new BendingRows(), new SunflowerDrill(pulses) },
            3 => [new TurnedView(), new HoppingRoad()],
            4 => [new TurnedView(TurnsOver + 4, TurnsBack + 4)],
            _ => [new TurnedView(), new TwoHares()],
        },
    ];
}
