namespace Tessaroon;

/// <summary>Tiles that an edit has inserted into the path or removed from it. Later tiles only get new numbers.</summary>
/// <param name="First">The first inserted or removed tile.</param>
/// <param name="Count">Number of inserted tiles; negative for removed ones.</param>
internal readonly record struct PathEdit(int First, int Count)
{
    /// <summary>Converts a tile's old number to its new one.</summary>
    public int NewIndexOf(int tile) => tile < First ? tile : tile + Count;

    public bool Removes(int tile) => tile >= First && tile < First - Count;
}
