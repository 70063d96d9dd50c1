namespace Tessaroon;

/// <summary>
/// Counts how often the player fails in a run, except in the song's first 49 beats, and apologises once if it happens in a mean
/// stall.
/// </summary>
public sealed class Apologies : FairPiece
{
    private const double FirstCountedBeat = 49;

    public bool playerDead;

    private bool IsInMeanStall => slumpo
        ? songBeat is > 359 and < 395 or > 785 and < 832 or > 848 and < 881 : songBeat is > 455 and < 499 or > 743 and < 787;

    public override void Update()
    {
        if (playerDead || !HasRunFailed) return;
        playerDead = true;
        if (!fair.Stats.apologized && IsInMeanStall) Apologize();
        if (songBeat > FirstCountedBeat) fair.Stats.checkpointsUsed++;
    }

    private void Apologize()
    {
        fair.Stats.apologized = true;
        controller.ShowHint(QelString.Get("vorivi.sorry"));
    }
}
