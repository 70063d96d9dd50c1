namespace Tessaroon;

/// <summary>The fair's grades, and what its results count besides.</summary>
public sealed class FairStats(string world) : SectionStats(world)
{
    public int goals, hifive, coins;
    /// <summary>The fair has already said sorry in this run.</summary>
    public bool apologized;

    public override void Reset()
    {
        base.Reset();
        goals = hifive = coins = 0;
        apologized = false;
    }
}
