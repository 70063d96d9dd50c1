using System.Numerics;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Allocates ranges of one large buffer. Sizes are powers of two, so that freed ranges can be reused.</summary>
internal sealed class RangeAllocator
{
    private readonly Stack<int>[] freeRanges = Enumerable.Range(0, 31).Select(static _ => new Stack<int>()).ToArray();

    /// <summary>The end of the highest range allocated so far.</summary>
    public int End { get; private set; }

    public static int CapacityFor(int count) => (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(count, 4));

    public int Allocate(int size)
    {
        Stack<int> sameSize = freeRanges[BitOperations.Log2((uint)size)];
        if (sameSize.Count > 0) return sameSize.Pop();
        int start = End;
        End += size;
        return start;
    }

    public void Free(int start, int size) => freeRanges[BitOperations.Log2((uint)size)].Push(start);
}
