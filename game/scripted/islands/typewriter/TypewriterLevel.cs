namespace Tessaroon;

/// <summary>The path is a page: each step types a letter, and each line but the last ends with a bell.</summary>
public sealed class TypewriterLevel() : UngradedLevel("XT")
{
    protected override string PlanName => "typewriter";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var reading = new ReadingSchedule();
            var page = new TypedPage(reading);
            var writer = new Writer();
            return
            [
                reading, page, new PageView(page, reading), new Typewriter(reading), writer, new Lamp(writer, reading), new Reader(reading),
                new HiddenMessage(page, reading),
            ];
        }
    }
}
