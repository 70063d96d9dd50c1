namespace Tessaroon;

/// <summary>
/// The three lessons before <see cref="BossLevelScript"/>: beams that flare up behind the planets, shut eyes and deadly tiles in
/// fields, and two beams that keep chasing the planets.
/// </summary>
public sealed class OverseerLesson(int lesson) : UngradedLevel("T5")
{
    private static readonly LessonBeam[] firstLessonBeams =
    [
        new(8, 12, 16), new(16, 20, 24), new(24, 28, 32), new(32, 36, 40, -20), new(40, 44, 48, 20), new(48, 52, 56, -20), new(56, 60, 63),
    ];

    /// <summary>Four beats after the last tile.</summary>
    protected override double FinalBeat => 68;
    protected override string PlanName => "overseer";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new LookAhead(), new BossNights(), new BossSkies(), new EmptyStage(hasWorlds: lesson < 3), new FaceInSky(lesson),
        .. lesson switch
        {
            1 => new StoryPiece[] { new Lasers(firstLessonBeams), new BeamBathers(firstLessonBeams) },
            // At first only two corners become deadly, not the tile on which the planets enter the field.
            2 =>
            [
                new AreaBlockers(new(0, 18, 30, 12, 13, 14, 15), new(1, 42, 54, 14, 15)),
                new KillFloors(new(0, 19, 0, 3), new(1, 43, 0, 1, 4, 5, 8, 9, 12, 13)), new CountedSheep(),
            ],
            _ => [new Lasers(new LessonBeam(8, 16, 32), new LessonBeam(36, 40, 62, LeanDeg: -20)), new LongShadow()],
        },
    ];
}
