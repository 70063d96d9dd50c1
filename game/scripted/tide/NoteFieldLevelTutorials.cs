namespace Tessaroon;

/// <summary>
/// The four lessons before <see cref="NoteFieldLevel"/>, by the sea. Strips of music-box paper show which presses come; in the
/// last two lessons, it is dark during the second strip.
/// </summary>
public sealed class NoteFieldLevelTutorials(int tutLevel) : UngradedLevel("T2")
{
    protected override string PlanName => "tide";
    protected override IEnumerable<StoryPiece> Pieces =>
        [new LookAhead(), new Sea(stays: true), new TutorialStrips(), new LightsOut(tutLevel), new SeaLights(tutLevel)];
}
