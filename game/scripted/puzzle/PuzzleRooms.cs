namespace Tessaroon;

/// <summary>
/// Plans of the puzzle rooms: "s" is the start, "o" a tile, "~" a tile that holds a single step, "x" a burr, "@" a twirl, which
/// reverses the planets' direction in the whole room, and "P" the exit.
/// </summary>
internal static class PuzzleRooms
{
    /// <summary>Number of rooms in each scene.</summary>
    public const int Count = 3;

    // What makes most of these rooms difficult is that the orbiting planet must not touch a burr either.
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

    /// <summary>The rows of a room, from top to bottom. Source files may have Windows line endings.</summary>
    public static string[] PlanOf(string scene, int room) => plans[scene][room].ReplaceLineEndings("\n").Split('\n');
}
