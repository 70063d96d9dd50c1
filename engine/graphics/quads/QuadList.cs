namespace Tessaroon.Engine;

/// <summary>
/// Quads in the order in which they are drawn, as canvases and particles write them and the device takes them. It is
/// reused from frame to frame and only ever grows.
/// </summary>
internal sealed class QuadList
{
    private readonly List<QuadRun> runs = [];
    private QuadVertex[] vertices = new QuadVertex[1024];
    private bool isRunOver;

    /// <summary>How large a pixel of the screen is where the quads lie, for edges that fade over one.</summary>
    public float PixelSize { get; set; } = 1;
    public int QuadCount { get; private set; }
    public IReadOnlyList<QuadRun> Runs => runs;
    public ReadOnlySpan<QuadVertex> Vertices => vertices.AsSpan(0, 4 * QuadCount);

    /// <summary>Four corners to fill: lower left, lower right, upper right, upper left.</summary>
    public Span<QuadVertex> Add(Texture? texture, Material? material = null)
    {
        if (4 * (QuadCount + 1) > vertices.Length) Array.Resize(ref vertices, 2 * vertices.Length);
        Extend(texture, material);
        return vertices.AsSpan(4 * QuadCount++, 4);
    }

    public Span<QuadVertex> Quad(int index) => vertices.AsSpan(4 * index, 4);

    /// <summary>Another one with the texture and material of a quad that is there already.</summary>
    public Span<QuadVertex> AddLike(int index)
    {
        int run = runs.Count - 1;
        while (runs[run].FirstQuad > index) run--;
        return Add(runs[run].Texture, runs[run].Material);
    }

    /// <summary>Something else is drawn before what comes next, so they cannot share a call.</summary>
    public void BeginRun() => isRunOver = true;

    public void Clear()
    {
        QuadCount = 0;
        runs.Clear();
    }

    /// <summary>Quads without a texture fit into any run, so plain boxes do not part the text around them.</summary>
    private void Extend(Texture? texture, Material? material)
    {
        if (runs.Count > 0 && !isRunOver && runs[^1] is var last && last.Material == material
            && (texture == null || last.Texture == null || last.Texture == texture))
            runs[^1] = last with { Count = last.Count + 1, Texture = last.Texture ?? texture };
        else
            runs.Add(new QuadRun(QuadCount, 1, texture, material));
        isRunOver = false;
    }
}
