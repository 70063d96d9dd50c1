namespace Tessaroon;

/// <summary>
/// The grades of a story level's sections: 0 not graded, 1 OK, 2 Perfect, 3 Pure Perfect. They begin with the saved medals and
/// are usually kept until the program ends. Playing a section again replaces its grade. Levels that count other things too derive
/// a class from this one.
/// </summary>
public class SectionStats(string world)
{
    public virtual int checkpointsUsed { get; set; }
    public List<int> sectionStats = [];
    /// <summary>Whether the grades have been initialised. False again after the player has restarted the story.</summary>
    public bool init { get => storyResetCountAtInit == GCS.storyResetCount; set => storyResetCountAtInit = value ? GCS.storyResetCount : null; }
    private int? storyResetCountAtInit;

    public virtual void Reset()
    {
        init = true;
        checkpointsUsed = 0;
        sectionStats = [.. Persistence.GetMedalsForDLCLevel(world)];
    }
}
