namespace Tessaroon;

/// <summary>A stretch of the path: what an edit has touched, or a pass has gone over.</summary>
internal struct TrackStretch
{
    public static readonly TrackStretch None = new() { First = int.MaxValue, Last = -1 };
    public static readonly TrackStretch All = new() { First = 0, Last = int.MaxValue };

    /// <summary>Both belong to it.</summary>
    public int First, Last;

    public void Include(int tile) => (First, Last) = (Math.Min(First, tile), Math.Max(Last, tile));

    public readonly TrackStretch With(TrackStretch other) =>
        new() { First = Math.Min(First, other.First), Last = Math.Max(Last, other.Last) };
}
