namespace Tessaroon;

/// <summary>Numbers of the tiles that the fair's stalls refer to, for each variant of the level.</summary>
public sealed record FairTiles
{
    public required int[] Soccer { get; init; }
    public required int[] HighFives { get; init; }
    /// <summary>The tile after the free-roam field, where the collected coins are counted.</summary>
    public required int Coins { get; init; }
    /// <summary>The tiles on which the path forks, one for each question.</summary>
    public required int[] Sums { get; init; }
    public required (int First, int Last) Hardstyle { get; init; }
    public required (int First, int Last) Drift { get; init; }
    public required (int First, int Last) Drunk { get; init; }
    public required (int First, int Last) Psytrance { get; init; }
    public required int Defend { get; init; }
    public required int Defend2 { get; init; }
    public required int[] Goats { get; init; }
    /// <summary>The first tile of each group of four that Dedezod throws.</summary>
    public required int[] ThrownGroupStarts { get; init; }

    public static readonly FairTiles Normal = new()
    {
        Soccer = [89, 101], HighFives = [140, 144, 146, 150, 152, 156, 160, 162], Coins = 168, Sums = [248, 260, 555, 567],
        Hardstyle = (275, 309), Drift = (312, 339), Drunk = (341, 367), Psytrance = (508, 545), Defend = 370, Defend2 = 754,
        Goats = [593, 599, 605, 611], ThrownGroupStarts = [812, 818, 824, 830],
    };

    public static readonly FairTiles Extra = new()
    {
        Soccer = [99, 105, 117, 120],
        HighFives =
        [
            159, 161, 163, 167, 169, 171, 173, 177, 179, 181, 183, 187, 189, 191, 193, 195, 199, 201, 203, 205, 207, 209,
        ],
        Coins = 215, Sums = [319, 331, 727, 739],
        Hardstyle = (346, 403), Drift = (405, 450), Drunk = (452, 481), Psytrance = (680, 717), Defend = 484, Defend2 = 951,
        Goats = [765, 771, 777, 783], ThrownGroupStarts = [1023, 1029, 1035, 1041],
    };
}
