namespace Tessaroon;

/// <summary>
/// The grades of the harder bars level. They last as long as the program runs: a restart at a checkpoint keeps them.
/// </summary>
public static class BarsLevel2_Stats
{
    private const int Sections = 8;

    public static int checkpointsUsed;
    public static List<int> sectionStats = [];
    public static bool init;

    public static void Reset()
    {
        init = true;
        checkpointsUsed = 0;
        sectionStats = [.. new int[Sections]];
    }
}
