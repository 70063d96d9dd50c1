namespace Tessaroon;

/// <summary>
/// The board as numbers: which tiles have mines and which are open. Tile (x, y) has the number x + y * width; row 0 is at the
/// bottom.
/// </summary>
public sealed class MineField
{
    public static readonly (int X, int Y)[] neighbourOffsets =
        [(0, 1), (1, 0), (0, -1), (-1, 0), (-1, 1), (1, 1), (1, -1), (-1, -1)];

    /// <summary>How often a randomly chosen tile may already have a mine before some mines are left out.</summary>
    private const int MaxPlacementRetries = 1000;

    private readonly int width, height;

    public MineField(int width, int height, int bombCount)
    {
        (this.width, this.height) = (width, height);
        (hasBomb, tileValue) = (new bool[width * height], new int[width * height]);
        for (int placed = 0, retriesLeft = MaxPlacementRetries; placed < bombCount; placed++)
        {
            int index = RandomTile();
            while (hasBomb[index] && retriesLeft-- > 0) index = RandomTile();
            hasBomb[index] = true;
        }
    }

    public bool[] hasBomb { get; }
    /// <summary>0 for a hidden tile, else one more than the mines around it.</summary>
    public int[] tileValue { get; }
    public int revealedFloors { get; private set; }
    /// <summary>Whether only tiles with mines are still hidden.</summary>
    public bool IsCleared => revealedFloors == hasBomb.Count(static isBomb => !isBomb);

    public int Index(int x, int y) => x + y * width;
    public (int X, int Y) Pos(int index) => (index % width, index / width);
    public bool IsOnBoard(int x, int y) => x >= 0 && x < width && y >= 0 && y < height;

    /// <summary>Makes the first tile that is opened and its neighbours safe, by moving their mines elsewhere.</summary>
    public void MoveBombsAt(int index)
    {
        List<int> safeTiles = [.. NeighboursOf(index), index];
        foreach (int minedTile in safeTiles.FindAll(tile => hasBomb[tile]))
        {
            int freeTile = RandomTile();
            while (hasBomb[freeTile] || safeTiles.Contains(freeTile)) freeTile = RandomTile();
            (hasBomb[minedTile], hasBomb[freeTile]) = (false, true);
        }
    }

    /// <summary>Opens a safe tile. If none of its neighbours has a mine, they are opened as well, and so on.</summary>
    public void Reveal(int index, Action<int> onOpened)
    {
        if (tileValue[index] != 0 || hasBomb[index]) return;
        int count = NeighboursOf(index).Count(tile => hasBomb[tile]);
        tileValue[index] = count + 1;
        revealedFloors++;
        onOpened(index);
        if (count > 0) return;
        foreach (int tile in NeighboursOf(index)) Reveal(tile, onOpened);
    }

    private int RandomTile() => Chance.Range(0, hasBomb.Length - 1);

    private IEnumerable<int> NeighboursOf(int index)
    {
        (int x, int y) = Pos(index);
        foreach ((int dx, int dy) in neighbourOffsets)
            if (IsOnBoard(x + dx, y + dy)) yield return Index(x + dx, y + dy);
    }
}
