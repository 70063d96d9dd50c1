using System.Globalization;

namespace Tessaroon;

/// <summary>The fair's grades, and the other counts that its results show.</summary>
public sealed class FairStats(string world) : SectionStats(world)
{
    /// <summary>Goals, high fives, coins and fails. They are saved with an unfinished run.</summary>
    public readonly int[] counts = new int[4];
    /// <summary>Whether the fair has already apologised in this run.</summary>
    public bool apologized;

    public int goals { get => counts[0]; set => counts[0] = value; }
    public int hifive { get => counts[1]; set => counts[1] = value; }
    public int coins { get => counts[2]; set => counts[2] = value; }
    public override int checkpointsUsed { get => counts[3]; set => counts[3] = value; }

    /// <summary>
    /// Clears the counts. If the level starts from a checkpoint, as when a run continues after a restart of the game, restores
    /// the saved ones.
    /// </summary>
    public override void Reset()
    {
        base.Reset();
        apologized = false;
        Array.Clear(counts);
        if (GCS.checkpointNum == 0) return;
        string[] saved = scrMistakesManager.SavedStoryCounters.Split(',');
        for (int i = 0; i < Math.Min(saved.Length, counts.Length); i++)
            if (int.TryParse(saved[i], NumberStyles.None, CultureInfo.InvariantCulture, out int count)) counts[i] = count;
    }
}
