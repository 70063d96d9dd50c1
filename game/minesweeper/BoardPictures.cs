/*
 * Holds two pictures made of characters, one per language, and looks up single characters by tile.
 * The ending of the last board asks for each tile in each frame and turns "R" and "B" into planet
 * colours and anything else into white. Both pictures must therefore cover that board, which is 41
 * tiles wide and 25 high.
 */
namespace Tessaroon;

/// <summary>
/// The picture on the last board, which has no mines: praise in the colours of the two planets, "R" for red and "B" for blue.
/// </summary>
internal static class BoardPictures
{
    /// <summary>
    /// Split once, when the class is first used, because lookups are frequent. The raw string drops
    /// the indentation and the outer line breaks, which leaves exactly 25 rows.
    /// </summary>
    private static readonly string[] goodJobArt = """
        -----------------------------------------
        -------RRRR----RRR-----RRR---RRRRR-------
        ------RRRRRR--RRRRR---RRRRR--RRRRRR------
        -----RRR--RR-RRR-RRR-RRR-RRR-RR--RR------
        -----RR------RR---RR-RR---RR-RR--RR------
        -----RR-RRRR-RR---RR-RR---RR-RR--RR------
        -----RR-RRRR-RR---RR-RR---RR-RR--RR------
        -----RR---RR-RR---RR-RR---RR-RR--RR------
        -----RRR--RR-RRR-RRR-RRR-RRR-RR--RR------
        ------RRRRRR--RRRRR---RRRRR--RRRRRR------
        -------RRRR----RRR-----RRR---RRRRR-------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        ---------BB---BBB---BBBBB--BB-BB-BB------
        ---------BB--BBBBB--BBBBBB-BB-BB-BB------
        ---------BB-BBB-BBB-BB--BB-BB-BB-BB------
        ---------BB-BB---BB-BB--BB-BB-BB-BB------
        ---------BB-BB---BB-BBBBB--BB-BB-BB------
        ---------BB-BB---BB-BBBBB--BB-BB-BB------
        -----BB--BB-BB---BB-BB--BB---------------
        -----BB--BB-BBB-BBB-BB--BB---------------
        -----BBBBBB--BBBBB--BBBBBB-BB-BB-BB------
        ------BBBB----BBB---BBBBB--BB-BB-BB------
        -----------------------------------------
        """.Split('\n');

    /// <summary>
    /// Seven empty rows above and below the eleven drawn ones bring this picture to the same 25
    /// rows as the other, so either can be used with the same coordinates.
    /// </summary>
    private static readonly string[] goodJobArtCN = """
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        ---------R---------B----B---------R------
        -----RRRRRRRRRR----B--BBBBBB-----RRR-----
        ---------R-------BBBBB--B--------RRR-----
        -------RRRRRR------B--BBBBB------RRR-----
        -------R----R-----BBB--B---------RRR-----
        -------RRRR-R-----BB-BBBBBBB------R------
        -------R-RRRR----B-B--B-B-B-------R------
        -------R----R----B-B-B-BBB-B------R------
        -----RRRRRRRRRR----B----B----------------
        --------R--R-------B-BBBBBBB------R------
        ------RR----RR-----B----B---------R------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        -----------------------------------------
        """.Split('\n');

    /// <summary>Row 0 is the bottom one.</summary>
    public static char CharacterAt(int x, int y)
    {
        string[] art = QelString.isChinese ? goodJobArtCN : goodJobArt;
        // The text starts with the top row while boards count from the bottom, so y is taken from
        // the end: y = 0 reads the last row and y = 24 the first. For example, (6, 1) in
        // goodJobArt gives "B". Coordinates outside the picture throw.
        return art[^(y + 1)][x];
    }
}
