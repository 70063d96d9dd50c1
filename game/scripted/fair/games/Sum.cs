namespace Tessaroon;

/// <summary>A question that fits on a card, its right answer, and a plausible wrong one.</summary>
public readonly record struct Sum(string Question, string Right, string Wrong)
{
    // Sets from which the questions are drawn. The higher the number, the longer players have to think.
    private static readonly Sum[] first = [new("1 + 1", "2", "3"), new("2 + 1", "3", "4"), new("2 + 2", "4", "5"), new("3 + 2", "5", "6")],
        second = [new("5 - 2", "3", "2"), new("4 + 3", "7", "6"), new("6 - 1", "5", "4"), new("3 + 3", "6", "9")],
        third = [new("3 × 2", "6", "5"), new("8 - 3", "5", "6"), new("2 × 4", "8", "6"), new("7 + 2", "9", "8")],
        set1b = [new("9 - 4", "5", "6"), new("6 + 5", "11", "10"), new("8 + 4", "12", "13"), new("7 + 6", "13", "14")],
        set1c = [new("5 + 4", "9", "8"), new("10 - 3", "7", "6"), new("6 + 6", "12", "11"), new("9 - 2", "7", "8")],
        set1d = [new("4 + 5", "9", "10"), new("8 - 2", "6", "5"), new("5 + 5", "10", "15"), new("7 - 4", "3", "4")],
        set2 = [new("3 × 3", "9", "6"), new("12 - 5", "7", "8"), new("4 × 3", "12", "14"), new("15 - 7", "8", "9")],
        set2b = [new("5 × 2", "10", "12"), new("11 - 4", "7", "6"), new("3 × 5", "15", "12"), new("14 - 6", "8", "7")],
        set3 = [new("12 + 9", "21", "22"), new("6 × 4", "24", "26"), new("20 - 7", "13", "14"), new("5 × 5", "25", "20")],
        set3b = [new("7 × 3", "21", "24"), new("18 + 6", "24", "23"), new("6 × 6", "36", "32"), new("30 - 12", "18", "22")],
        set3c = [new("3 × 4", "12", "14"), new("16 - 9", "7", "8"), new("4 × 4", "16", "14"), new("17 + 5", "22", "21")],
        set4 = [new("7 × 8", "56", "54"), new("42 - 17", "25", "35"), new("6 × 9", "54", "56"), new("81 : 9", "9", "8")];

    /// <summary>
    /// Returns the sums from which a question is drawn. In the easier variant, all but the first question also depend on the
    /// song's speed. They get harder from speed 1.3 or 1.6 on. But as there is less time to think, the third gets easier again at
    /// double speed, and the fourth from speed 1.6 on.
    /// </summary>
    /// <param name="question">0 to 3, in the order of the level.</param>
    /// <param name="pitch">Pitch of the song; only matters in the easier variant.</param>
    public static Sum[] SumsFor(int question, bool isExtra, float pitch) => question switch
    {
        0 => isExtra ? set3 : first,
        1 => isExtra ? set3c : (double)pitch >= 1.6 ? set1b : second,
        2 => isExtra ? set4 : pitch >= 2 ? set1c : (double)pitch >= 1.6 ? set2 : (double)pitch >= 1.3 ? set2b : third,
        _ => isExtra ? set3b : pitch >= 2 ? set1d : (double)pitch >= 1.6 ? set2b : (double)pitch >= 1.3 ? set3 : set3c,
    };
}
