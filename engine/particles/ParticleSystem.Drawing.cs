/*
 * Turns the living particles into quads and computes the box around them. Both jobs read just the
 * first Count entries of the particle array, which the simulation keeps packed. Positions are in
 * world units if IsInWorldSpace is set, otherwise relative to the transform, so each result is
 * converted to world space only in the second case.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Writes each living particle as a turned quad.</summary>
public sealed partial class ParticleSystem
{
    public override Bounds Bounds
    {
        get
        {
            // Without particles, the first entry read below may be stale or absent.
            if (Count == 0) return new Bounds(Transform.Position, Transform.Position);
            Vector2 min = particles[0].Position, max = min;
            float largest = 0;
            for (int i = 0; i < Count; i++)
            {
                min = Vector2.Min(min, particles[i].Position);
                max = Vector2.Max(max, particles[i].Position);
                largest = MathF.Max(largest, particles[i].Size);
            }
            // Pairs the largest start size with the highest factor, so no particle exceeds it. The
            // full size also covers turned corners: at size 2 a corner is 1.41 from the centre,
            // the margin 2.
            var margin = new Vector2(largest * SizeOverLife.Highest * (IsInWorldSpace ? WorldScale : 1));
            var box = new Bounds(new Vector3(min - margin, 0), new Vector3(max + margin, 0));
            return IsInWorldSpace ? box : box.MovedBy(Transform.LocalToWorld);
        }
    }

    private float WorldScale => MathF.Abs(Transform.WorldScale.X);

    void IQuadSource.WriteQuads(QuadList quads)
    {
        Texture? texture = Sprite?.Texture.OrNull();
        Matrix4x4 toWorld = IsInWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        float depth = Transform.Position.Z, scale = IsInWorldSpace ? WorldScale : 1;
        for (int i = 0; i < Count; i++)
        {
            ref readonly Particle particle = ref particles[i];
            // Stays below 1, because the simulation removes particles whose age reaches their
            // lifetime.
            float share = particle.Age / particle.Lifetime;
            Color color = particle.Color * ColorOverLife.Evaluate(share, particle.Pick(20));
            float half = particle.Size * scale * SizeOverLife.At(share, particle.Pick(21)) / 2;
            // Must come before a quad is added, or its corners would stay unwritten.
            if (color.A <= 0 || half <= 0) continue;
            (float sin, float cos) = MathF.SinCos(particle.TurnDeg * (MathF.PI / 180));
            // Transforms without translation, as this is an offset from the middle. The matrix
            // also brings in the transform's scale and rotation.
            Vector2 right = Vector2.TransformNormal(new Vector2(cos, sin) * half, toWorld);
            Vector2 up = Vector2.TransformNormal(new Vector2(-sin, cos) * half, toWorld);
            Vector2 middle = Vector2.Transform(particle.Position, toWorld);
            Span<QuadVertex> corners = quads.Add(texture, SharedMaterial);
            (Vector2 uvMin, Vector2 uvMax, Vector4 shape, QuadKind kind) = texture == null ? Disc : Picture(texture, particle);
            corners[0] = Corner(middle - right - up, uvMin);
            corners[1] = Corner(middle + right - up, new Vector2(uvMax.X, uvMin.Y));
            corners[2] = Corner(middle + right + up, uvMax);
            corners[3] = Corner(middle - right + up, new Vector2(uvMin.X, uvMax.Y));

            QuadVertex Corner(Vector2 place, Vector2 uv) =>
                new() { Position = new Vector3(place, depth), Uv = uv, Color = color, Shape = shape, Kind = (float)kind };
        }
    }

    private static (Vector2, Vector2, Vector4, QuadKind) Disc =>
        (-Vector2.One, Vector2.One, new Vector4(1, 1, 1, 0), QuadKind.Box);

    private (Vector2, Vector2, Vector4, QuadKind) Picture(Texture texture, in Particle particle)
    {
        var size = new Vector2(texture.Width, texture.Height);
        Vector2 cell = Sprite!.PixelSize / new Vector2(Sheet.Columns, Sheet.Rows);
        int column = (int)(particle.Pick(22) * Sheet.Columns), row = (int)(particle.Pick(23) * Sheet.Rows);
        Vector2 min = Sprite.Min + cell * new Vector2(column, row);
        // Converts pixels to texture fractions: with a 256 wide texture, a sprite starting at 64
        // and cells 32 wide, column 2 spans 0.5 to 0.625.
        return (min / size, (min + cell) / size, default, QuadKind.Picture);
    }
}
