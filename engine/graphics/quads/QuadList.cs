namespace Tessaroon.Engine;

/// <summary>
/// Quads in drawing order, written by canvases, lines and particles and drawn by the device. The list is reused in every frame,
/// and its buffer only grows.
/// </summary>
internal sealed class QuadList
{
    private readonly List<QuadRun> runs = [];
    private QuadVertex[] vertices = new QuadVertex[1024];
    private bool isRunOver;

    /// <summary>Size of a screen pixel at the position of the quads, for edges that fade over one pixel.</summary>
    public float PixelSize { get; set; } = 1;
    public int QuadCount { get; private set; }
    public IReadOnlyList<QuadRun> Runs => runs;
    public ReadOnlySpan<QuadVertex> Vertices => vertices.AsSpan(0, 4 * QuadCount);

    /// <summary>Adds a quad and returns its corners to be filled in: lower left, lower right, upper right, upper left.</summary>
    public Span<QuadVertex> Add(Texture? texture, Material? material = null)
    {
        if (4 * (QuadCount + 1) > vertices.Length) Array.Resize(ref vertices, 2 * vertices.Length);
        AddToRun(texture, material);
        return vertices.AsSpan(4 * QuadCount++, 4);
    }

    public Span<QuadVertex> GetQuad(int index) => vertices.AsSpan(4 * index, 4);

    /// <summary>Adds a quad with the texture and material of an existing one.</summary>
    public Span<QuadVertex> AddWithMaterialOf(int index)
    {
        int run = runs.Count - 1;
        while (runs[run].FirstQuad > index) run--;
        return Add(runs[run].Texture, runs[run].Material);
    }

    /// <summary>Ends the current draw call, because something else may be drawn before the next quads.</summary>
    public void EndRun() => isRunOver = true;

    public void Clear()
    {
        QuadCount = 0;
        runs.Clear();
    }

    /// <summary>
    /// Adds a quad to the current run if texture and material are the same. A quad without a texture fits any texture, so plain
    /// boxes don't split the text around them.
    /// </summary>
    private void AddToRun(Texture? texture, Material? material)
    {
        if (runs.Count > 0 && !isRunOver && runs[^1] is var last && last.Material == material
            && (texture == null || last.Texture == null || last.Texture == texture))
            runs[^1] = last with { Count = last.Count + 1, Texture = last.Texture ?? texture };
        else
            runs.Add(new QuadRun(QuadCount, 1, texture, material));
        isRunOver = false;
    }
}
