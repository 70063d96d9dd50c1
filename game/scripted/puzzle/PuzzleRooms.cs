namespace Tessaroon;

/// <summary>
/// The plans of the puzzle rooms: "s" is the start, "o" a tile, "~" one that holds a single step, "x" a burr, "@" a twirl that
/// turns the whole room, "P" the way on.
/// </summary>
internal static class PuzzleRooms
{
    /// <summary>Rooms of a scene.</summary>
    public const int Count = 3;

    // What makes each a puzzle: the lamp that swings must not touch a burr either.
    private static readonly Dictionary<string, string[]> plans = new()
    {
        [GCNS.sceneTP1] =
        [
            """
              ~~~
              o
            soo  oP
              o  o
              ~~~o
            """,
            """
             ooo
            soxoP
             ooo
            """,
            """
            soooo
             xoxo
            Poooo
            """,
        ],
        [GCNS.sceneTP2] =
        [
            """
               x x
            soooooooP
             @
            """,
            """
              o@
             oo
            sox
             oo
              oo~~P
            """,
            """
              oo oP
              o@o~
            s~~x
            """,
        ],
        [GCNS.sceneTP3] =
        [
            """
             o@
             o   x
            so  ~~P
             ~~o~
            """,
            """
               ~o
              oo@
            soo x
              ~x
              ~~ooP
            """,
            """
             x~@~o
              oo ~
            s~ooxo
                 o
                x~P
            """,
        ],
    };

    /// <summary>From the top; the game's own line ends.</summary>
    public static string[] PlanOf(string scene, int room) => plans[scene][room].ReplaceLineEndings("\n").Split('\n');
}
