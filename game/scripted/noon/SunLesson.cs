namespace Tessaroon;

/// <summary>
/// The four lessons before <see cref="SunLevel"/>, under the same lamp: two tiles for one press, tiles that bend, tiles that hop,
/// and a view that turns over.
/// </summary>
public sealed class SunLesson(int lesson) : UngradedLevel("T4")
{
    private const float SkyTurnOverBeat = 20, SkyTurnBackBeat = 44;

    private readonly PulseBars pulses = new();

    /// <summary>Four beats after the last tile, because night is still falling at the end of the fourth lesson.</summary>
    protected override double FinalBeat => 68;
    protected override string PlanName => "noon";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        lesson == 4 ? new SkyWheel(SkyTurnOverBeat, SkyTurnBackBeat) : new SkyWheel(),
        new Daylight(lesson switch { 1 => 0, 2 => 40, 3 => 190, _ => 250 }),
        new SefWalk(), pulses,
        // Only the large level shows Sef as a cloud and the clock's weights. These pieces are here to hide their objects, which
        // are in the shared scene plan.
        new SefCloud(), new Weights(),
        .. lesson switch
        {
            2 => new StoryPiece[] { new TurnedView(), new BendingRows(), new SunflowerDrill(pulses) },
            3 => [new TurnedView(), new HoppingPath()],
            4 => [new TurnedView(SkyTurnOverBeat + 4, SkyTurnBackBeat + 4)],
            _ => [new TurnedView(), new TwoHares()],
        },
    ];
}
