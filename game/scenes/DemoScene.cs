/*
 * Builds a small scene entirely in code: a camera, a row of twelve dots, a zigzag line through
 * them and a turning star. `Build` is the entry point; it calls `Dot` for a texture computed pixel
 * by pixel and `Star` for a mesh computed corner by corner, so no asset is loaded for either.
 */
namespace Tessaroon;

/// <summary>A first look at the engine: sprites, a mesh made at run time, lines and tweens. `./probe shot DemoScene 1=demo.png` shows it.</summary>
public static class DemoScene
{
    public const string Name = "DemoScene";

    public static void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.ClearColor = Color.Hex("#12142a");
        camera.Size = 4.6f;

        Sprite dot = new(Dot(), 100);
        for (int i = 0; i < 12; i++)
        {
            var sprite = new SceneObject("Dot").Add<SpriteRenderer>();
            sprite.Sprite = dot;
            sprite.Color = Color.FromHsv(i / 12f, 0.6f, 1);
            // Subtracting 5.5 centres the row: the twelve dots run from x = -5.5 to 5.5.
            sprite.Transform.Position = new Vector3(i - 5.5f, 0, 0);
        }
        var line = new SceneObject("Line").Add<LineRenderer>();
        line.SortingOrder = -1;
        line.StartWidth = line.EndWidth = 0.2f;
        // The height alternates between 0 and 1, so the line meets the dots with an even index and
        // passes above the others.
        for (int i = 0; i < 12; i++) line.Points.Add(new Vector3(i - 5.5f, i % 2, 0));
        var star = new SceneObject("Star").Add<MeshRenderer>();
        star.Mesh = Star();
        star.Transform.Position = new Vector3(0, 2.5f, 0);
        Tweens.To(() => star.Transform.LocalEulerDeg, v => star.Transform.LocalEulerDeg = v, new Vector3(0, 0, 90), 1);
    }

    private static Mesh Star()
    {
        // Vertex 0 is the centre and 1 to 10 are the rim. Ten triangles share the centre, hence 30
        // indices; the last is (0, 10, 1), which closes the outline.
        var mesh = new Mesh("Star") { Positions = new Vector3[11], Colors = new Color[11], Triangles = new int[30] };
        mesh.Colors[0] = Color.White;
        for (int i = 0; i < 10; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 5);
            // Even steps are tips at 1.2, odd ones notches at 0.5. Sine goes into x, so step 0 is
            // the tip pointing straight up.
            mesh.Positions[i + 1] = new Vector3(sin, cos, 0) * (i % 2 == 0 ? 1.2f : 0.5f);
            mesh.Colors[i + 1] = Color.Hex("#ffc857");
            (mesh.Triangles[3 * i], mesh.Triangles[3 * i + 1], mesh.Triangles[3 * i + 2]) = (0, i + 1, (i + 1) % 10 + 1);
        }
        mesh.FitBounds();
        mesh.Upload();
        return mesh;
    }

    private static Texture Dot()
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                // Measured from the middle of the pixel: x = 0 gives -31.5 and x = 63 gives 31.5,
                // so the disc is symmetrical.
                float distance = new Vector2(x - size / 2f + 0.5f, y - size / 2f + 0.5f).Length();
                int at = (y * size + x) * 4;
                pixels[at] = pixels[at + 1] = pixels[at + 2] = 255;
                // Opaque up to a distance of 30 and clear from 31; between them the edge is soft,
                // for example 127 at 30.5.
                pixels[at + 3] = (byte)(255 * Math.Clamp(31 - distance, 0, 1));
            }
        return new Texture(size, size, pixels, "Dot") { HasMipmaps = true };
    }
}
