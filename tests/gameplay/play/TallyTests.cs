/*
 * Checks how scrMistakesManager counts judgements, works out the accuracy, and returns to a
 * checkpoint or a saved run. Judgements are written as the numbers of HitMargin, which Add passes
 * to the tally one by one. The recorded hits and the number of used checkpoints are static, so the
 * constructor clears them before each case.
 */
using Tessaroon.Tests.Save;

namespace Tessaroon.Tests.Gameplay;

public class TallyTests : SaveTest
{
    private readonly scrMistakesManager tally = new(null!, null);

    public TallyTests()
    {
        scrController.checkpointsUsed = 0;
        tally.Reset();
    }

    /// <summary>
    /// Each 3 adds a bonus of 0.0001 to the first accuracy, so ten of them give 1.001, while the
    /// second one stays at 1. A run without hits counts as 1.
    /// </summary>
    [Theory]
    [InlineData("", 0, 1, 1)]
    [InlineData("3 3 3 3 3 3 3 3 3 3", 0, 1.001, 1)]
    [InlineData("3 2 5 0", 1, 0.5001, 0.5802)]
    [InlineData("3 8", 0, 0.3334, 0.5)]
    public void Accuracy_depends_on_judgements_and_used_checkpoints(string hits, int checkpoints, double accuracy, double xAccuracy)
    {
        scrController.checkpointsUsed = checkpoints;
        Add(hits);
        tally.CalculatePercentAcc();
        Assert.Equal(accuracy, tally.percentAcc, 1e-4);
        Assert.Equal(xAccuracy, tally.percentXAcc, 1e-4);
    }

    /// <summary>A press that came too early (0) didn't move the planets, and belongs to the tile after the checkpoint.</summary>
    [Theory]
    [InlineData("3 0 0", 0, 1)]
    [InlineData("3 3 0", -1, 1)]
    [InlineData("3 3 3", 2, 3)]
    [InlineData("0", -5, 0)]
    public void A_restart_from_a_checkpoint_keeps_the_judgements_before_it(string hits, int offset, int kept)
    {
        Add(hits);
        // Early presses at the end are dropped first, then the offset is added and the result is
        // kept between 0 and the number of hits. "3 3 0" with -1 gives 2 - 1 = 1, and "3 3 3" with
        // 2 gives 3 instead of 5.
        tally.MarkCheckpoint(offset);
        tally.RevertToLastCheckpoint();
        Assert.Equal(kept, scrMistakesManager.hitMargins.Count);
        Assert.Equal(kept, scrMistakesManager.hitMarginsCount.Sum());
    }

    [Fact]
    public void A_new_run_forgets_the_difficulty_of_the_last_one()
    {
        Difficulty usual = GCS.difficulty;
        GCS.difficulty = Difficulty.Lenient;
        Add("3");
        // Put back before the assertions, so that a failing one does not change the difficulty for
        // other tests.
        GCS.difficulty = usual;
        Assert.Equal(Difficulty.Lenient, scrMistakesManager.hardestDifficulty);
        tally.RevertToLastCheckpoint();
        Assert.Equal(Difficulty.Strict, scrMistakesManager.hardestDifficulty);
    }

    /// <summary>
    /// Null means that the save is refused: for a text that is no number, an unknown judgement, a
    /// mark beyond the hits, a negative checkpoint, or no hits.
    /// </summary>
    [Theory]
    [InlineData("3", 1, 1, 1)]
    [InlineData("3,3,0", 2, 2, 3)]
    [InlineData("3,x", 1, 1, null)]
    [InlineData("3,99", 1, 1, null)]
    [InlineData("3,-1", 1, 1, null)]
    [InlineData("3", 1, 7, null)]
    [InlineData("3", -4, 1, null)]
    [InlineData("", 1, 0, null)]
    public void A_saved_run_is_restored_completely_or_not_at_all(string hits, int checkpoint, int mark, int? read)
    {
        GCS.checkpointNum = 0;
        Persistence.SetSavedProgress(new Dictionary<string, object?>
        {
            ["hitMargins"] = hits, ["checkpointNum"] = checkpoint, ["lastHitMarginsSize"] = mark, ["checkpointsUsed"] = 2,
        });
        scrMistakesManager.LoadProgress();
        Assert.Equal(read ?? 0, scrMistakesManager.hitMargins.Count);
        Assert.Equal(read == null ? 0 : checkpoint, GCS.checkpointNum);
        // Continuing a saved run counts as the use of another checkpoint, so the saved 2 becomes
        // 3.
        Assert.Equal(read == null ? 0 : 3, scrController.checkpointsUsed);
        GCS.checkpointNum = 0;
    }

    private void Add(string hits)
    {
        foreach (string hit in hits.Split(' ', StringSplitOptions.RemoveEmptyEntries)) tally.AddHit((HitMargin)int.Parse(hit));
    }
}
