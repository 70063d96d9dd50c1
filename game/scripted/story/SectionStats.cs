namespace Tessaroon;

/// <summary>
/// The grades of a story level's sections: 0 not graded, 1 OK, 2 Perfect, 3 Pure Perfect. They begin with the medals that were won
/// before, last as long as the program runs, and a section that is played again replaces its own. A level that counts more derives its
/// own.
/// </summary>
public class SectionStats(string world)
{
    public virtual int checkpointsUsed { get; set; }
    public List<int> sectionStats = [];
    /// <summary>False again once the story has begun anew.</summary>
    public bool init { get => begunIn == GCS.storyBeginnings; set => begunIn = value ? GCS.storyBeginnings : null; }
    private int? begunIn;

    public virtual void Reset()
    {
        init = true;
        checkpointsUsed = 0;
        sectionStats = [.. Persistence.GetMedalsForDLCLevel(world)];
    }
}
