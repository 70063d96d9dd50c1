namespace Tessaroon;

/// <summary>A plain white square one unit wide, as sprite and as mesh, for everything that a shader or a colour fills.</summary>
public static class WhiteSquare
{
    private static readonly Texture texture = new(1, 1, [255, 255, 255, 255], "White");

    public static Sprite Sprite { get; } = new(texture, pixelsPerUnit: 1);

    public static Mesh Quad { get; } = MakeQuad();

    private static Mesh MakeQuad()
    {
        var quad = new Mesh("Quad")
        {
            Positions = [new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0), new(0.5f, 0.5f, 0), new(-0.5f, 0.5f, 0)],
            Uv = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        quad.RecalculateBounds();
        quad.Upload();
        return quad;
    }
}
