/*
 * Wraps the list of a field's tiles and links it with the path tile that it belongs to, in both
 * directions.
 */
using System.Collections;

namespace Tessaroon;

/// <summary>The tiles of the free-roam field that opens on a tile of the path, row by row.</summary>
public sealed class FreeroamArea : IEnumerable<scrFloor>
{
    public readonly List<scrFloor> listFloors = [];

    public FreeroamArea(scrFloor parentFloor)
    {
        // Creating an area replaces the one that the tile referred to before.
        this.parentFloor = parentFloor;
        parentFloor.freeroamArea = this;
    }

    public scrFloor parentFloor { get; }
    public int Count => listFloors.Count;
    public scrFloor this[int index] { get => listFloors[index]; set => listFloors[index] = value; }

    public void Add(scrFloor floor) => listFloors.Add(floor);
    public void Clear() => listFloors.Clear();

    /// <summary>
    /// Lets foreach use the list's struct enumerator without boxing; adding or clearing tiles
    /// meanwhile makes the loop throw.
    /// </summary>
    public List<scrFloor>.Enumerator GetEnumerator() => listFloors.GetEnumerator();
    IEnumerator<scrFloor> IEnumerable<scrFloor>.GetEnumerator() => listFloors.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => listFloors.GetEnumerator();
}
