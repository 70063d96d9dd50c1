using System.Numerics;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Allocates ranges of one large buffer. Sizes are powers of two, so that freed ranges can be reused.</summary>
internal sealed class RoomList
{
    private readonly Stack<int>[] free = Enumerable.Range(0, 31).Select(static _ => new Stack<int>()).ToArray();

    /// <summary>The end of the highest range allocated so far.</summary>
    public int End { get; private set; }

    public static int SizeFor(int count) => (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(count, 4));

    public int Take(int size)
    {
        Stack<int> fitting = free[BitOperations.Log2((uint)size)];
        if (fitting.Count > 0) return fitting.Pop();
        int start = End;
        End += size;
        return start;
    }

    public void GiveBack(int start, int size) => free[BitOperations.Log2((uint)size)].Push(start);
}
