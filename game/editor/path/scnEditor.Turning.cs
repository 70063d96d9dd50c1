/*
 * Turns tiles by rewriting their stored directions in the level data and then rebuilding the path
 * from it. The public methods only choose the turn, as one function for letters and one for
 * angles, and ChangeDirection applies the one that fits the level's format. Selection methods run
 * the single-tile ones with remakePath off, so the path is rebuilt once, after the last tile.
 */
namespace Tessaroon;

/// <summary>Mirrors and rotates tiles. Only their directions change, not their events and decorations.</summary>
public sealed partial class scnEditor
{
    public void FlipFloor(scrFloor floor, bool horizontal, bool remakePath = true) => ChangeDirection(floor, remakePath,
        letter => horizontal ? scrLevelMaker.GetHFlippedDirection(letter) : scrLevelMaker.GetVFlippedDirection(letter),
        angle => horizontal ? scrLevelMaker.GetHFlippedDirection(angle) : scrLevelMaker.GetVFlippedDirection(angle));

    public void RotateFloor(scrFloor floor, bool CW, bool remakePath = true)
    {
        if (!lockPathEditing)
            ChangeDirection(floor, remakePath, letter => scrLevelMaker.GetRotDirection(letter, CW),
                angle => scrLevelMaker.GetRotDirection(angle, CW));
    }

    /// <summary>
    /// Applies the clockwise step twice, to the letter or to the angle.
    /// </summary>
    public void RotateFloor180(scrFloor floor, bool remakePath = true) => ChangeDirection(floor, remakePath,
        static letter => scrLevelMaker.GetRotDirection(scrLevelMaker.GetRotDirection(letter, true), true),
        static angle => scrLevelMaker.GetRotDirection(scrLevelMaker.GetRotDirection(angle, true), true));

    public void FlipSelection(bool horizontal) => ChangeDirectionsOfSelection(floor => FlipFloor(floor, horizontal, remakePath: false));
    public void RotateSelection(bool CW) => ChangeDirectionsOfSelection(floor => RotateFloor(floor, CW, remakePath: false));
    public void RotateSelection180() => ChangeDirectionsOfSelection(floor => RotateFloor180(floor, remakePath: false));

    /// <summary>
    /// Directions are stored from the second tile on: tile 3 has its direction at index 2, and tile
    /// 0 has none, so it is skipped before an undo step is recorded.
    /// </summary>
    private void ChangeDirection(scrFloor floor, bool remakePath, Func<char, char> turnLetter, Func<float, float> turnAngle)
    {
        int tile = floor.seqID;
        if (tile == 0) return;
        using var scope = new SaveStateScope(this);
        if (isOldLevel)
        {
            char letter = turnLetter(levelData.pathData[tile - 1]);
            levelData.pathData = levelData.pathData.Remove(tile - 1, 1).Insert(tile - 1, letter.ToString());
        }
        else levelData.angleData[tile - 1] = turnAngle(levelData.angleData[tile - 1]);
        if (!remakePath) return;
        RemakePath();
        SelectFloor(floors[tile], true);
    }

    /// <summary>
    /// The scope opened here is the outer one, so those opened for each tile record nothing and the
    /// whole selection is undone in one step.
    /// </summary>
    private void ChangeDirectionsOfSelection(Action<scrFloor> changeDirection)
    {
        if (SelectionIsEmpty() || selectedFirstFloor) return;
        // Keep indices, not tiles, so that the selection can be looked up in floors again after
        // the path is remade.
        int first = selectedFloors[0].seqID, last = selectedFloors[^1].seqID, anchor = Anchor.seqID;
        using var scope = new SaveStateScope(this);
        foreach (scrFloor floor in selectedFloors) changeDirection(floor);
        RemakePath();
        MultiSelectFloors(floors[first], floors[last]);
        multiSelectPoint = floors[anchor];
    }
}
