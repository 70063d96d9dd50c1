namespace Tessaroon;

/// <summary>Adds a ring of tiles with equal turns after the selected tile.</summary>
internal static class RegularShape
{
    /// <param name="letter">Letter for the turn, in levels with a path of letters.</param>
    public static void AddTiles(scnEditor editor, int corners, float turnDeg, char letter)
    {
        if (!editor.SelectionIsSingle()) return;
        using var scope = new SaveStateScope(editor);
        // Remove full turns. Otherwise, after many tiles, the sum could be the number that means a midspin.
        for (int i = 0; i < corners; i++)
            editor.CreateFloorWithCharOrAngle(scnEditor.EntryDirectionDeg(editor.selectedFloors[0]) % 360 + turnDeg, letter);
    }
}
