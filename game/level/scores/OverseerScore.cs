namespace Tessaroon;

/// <summary>
/// T5: the Overseer hasn't slept either. When the story is told, usually until the level has been won, the climax has a dialogue
/// and lasts eight beats longer. Otherwise the level uses a shorter song.
/// </summary>
public static class OverseerScore
{
    /// <summary>How many beats longer the climax is in the version with the dialogue.</summary>
    public const double ClimaxExtensionBeats = 8;
    /// <summary>The tile on which the planets wait during the climax.</summary>
    public const int WaitingTile = 456;

    /// <summary>
    /// The field of the time trial, top row first: ">" is the entrance, "F" the finish, "*" a tile with a burr, and a space is a
    /// hole.
    /// </summary>
    public static readonly string[] TimeTrialField =
    [
        " .. . .. ......... .. *.",
        "......*. ...* ..*. .....",
        "... .... .... .... .....",
        ">.. .... . .. . .......F",
        ". * ......... .*.... ...",
    ];

    public static readonly LevelScore Long = Make(ClimaxExtensionBeats), Short = Make(0);

    /// <summary>
    /// Column and row of all cells of <see cref="TimeTrialField"/> with the given character. Rows are counted from the bottom.
    /// </summary>
    public static IEnumerable<(int X, int Y)> TimeTrialCells(char character) =>
        from row in Enumerable.Range(0, TimeTrialField.Length)
        from column in Enumerable.Range(0, TimeTrialField[row].Length)
        where TimeTrialField[row][column] == character
        select (column, TimeTrialField.Length - 1 - row);

    private static LevelScore Make(double extraBeats) => new()
    {
        Tempo = new TempoMap((0, 200), (329, 180), (341, 220), (353, 180), (365, 220), (378, 200), (558, 37.5), (extraBeats + 566, 75),
            (extraBeats + 578, 150), (extraBeats + 650, 18.75), (extraBeats + 658.5, 150)),
        Sections = [(17, 92), (104, 149), (150, 178), (179, 256), (257, 337), (338, 404), (405, 405), (412, 456), (491, 641), (646, 680)],
        Tiles =
        [
            new(1) { Beat = 0 }, new(17) { Beat = 32 }, new(92) { Beat = 91 }, new(93) { Beat = 92, MinFreeRoamSize = (4, 4) },
            new(95) { Beat = 105, MinFreeRoamSize = (4, 4) }, new(97) { Beat = 117, MinFreeRoamSize = (4, 4) },
            new(99) { Beat = 129, MinFreeRoamSize = (4, 4) }, new(101) { Beat = 141, MinFreeRoamSize = (4, 8) }, new(104) { Beat = 160 },
            new(149) { Beat = 238 }, new(179) { Beat = 264 }, new(256) { Beat = 324 }, new(257) { Beat = 329 },
            new(337) { Beat = 378 }, new(404) { Beat = 432 }, new(405) { Beat = 433, MinFreeRoamSize = (24, 2) }, new(406) { Beat = 502 },
            new(412) { Beat = 506 }, new(430) { Beat = 518 }, new(437) { Beat = 522 }, new(444) { Beat = 526 },
            new(WaitingTile) { Beat = 534 }, new(WaitingTile + 1) { Beat = extraBeats + 558 },
            new(469) { Beat = extraBeats + 566, Planets = 3 }, new(491) { Beat = extraBeats + 578 }, new(641) { Beat = extraBeats + 650 },
            new(680) { Beat = extraBeats + 657 },
        ],
    };
}
