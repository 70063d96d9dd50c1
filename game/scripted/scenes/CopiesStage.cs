namespace Tessaroon;

/// <summary>Shows the path three, four and six times at once, in up to two rows that drift in opposite directions.</summary>
public sealed class CopiesStage : PemmelBGScript
{
    public const string SceneName = "CopiesTest";
    private const float CopyDistance = 5, RowHeight = 2.75f, TiltDeg = 4.5f;

    private CopiedViews views = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        views = new CopiedViews(6);
        bpms = [(0, conductor.bpm)];
        mb(2, () => views.Show(3), -1);
        mb(6, () => views.Show(4), -1);
        mb(10, () => views.Show(6), -1);
        mu(2, Move, 14);
        mu(2, ShowOnlyNearTiles, 14);
        mb(14, HideCopies, 9999);
        SortTables();
    }

    private void Move()
    {
        for (int i = 0; i < views.copies.Count; i++)
        {
            int direction = i < 3 ? 1 : -1;
            float drift = direction * ((float)songBeat % 4 / 2 - 1);
            views.copies[i].position = new Vector2((i % 3 - 1) * CopyDistance + drift, direction * RowHeight);
            views.copies[i].rotationOffset = direction * TiltDeg;
        }
    }

    /// <summary>Shows only the tiles next to the planets, so that the copies don't overlap.</summary>
    private static void ShowOnlyNearTiles()
    {
        foreach (scrFloor tile in lm.listFloors)
            tile.Object.SetActive(tile.seqID >= controller.currentSeqID - 1 && tile.seqID <= controller.currentSeqID + 1);
    }

    private void HideCopies()
    {
        views.Show(0);
        foreach (scrFloor tile in lm.listFloors) tile.Object.SetActive(true);
    }
}
