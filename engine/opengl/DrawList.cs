using System.Numerics;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// Everything that a camera, the interface or an image effect is about to draw: records for the shaders, and batches that use
/// these in order.
/// </summary>
internal sealed class DrawList(MeshStore meshes)
{
    private static readonly Material interfaceMaterial = new("Interface/Quads"), maskMaterial = new("Sprites/Mask");

    private readonly List<Batch> batches = [];
    private Vector4[] records = new Vector4[4096];
    private int recordCount;
    private int[] uses = new int[256];
    private int useCount;
    /// <summary>
    /// Bounds of the latest renderers that mix with the picture behind them. Others beside them can use the same copy of it.
    /// </summary>
    private Bounds? mixed;
    private bool mustLookBehind;
    private bool hasDepth;
    private MaskUse maskUse;
    private SpriteRenderer? lastMask;
    private byte lastMaskNumber;

    public List<Batch> Batches => batches;
    public ReadOnlySpan<Vector4> Records => records.AsSpan(0, recordCount);
    /// <summary>The offset of each mesh's record, by the mesh's number.</summary>
    public ReadOnlySpan<int> Uses => uses.AsSpan(0, useCount);
    public QuadList Quads { get; } = new();
    public List<MeshUse> Meshes { get; } = [];

    public void Clear()
    {
        batches.Clear();
        Quads.Clear();
        Meshes.Clear();
        recordCount = useCount = 0;
        mixed = null;
        hasDepth = false;
        maskUse = default;
        lastMask = null;
        lastMaskNumber = 0;
    }

    /// <param name="pixelSize">Size of a pixel in world units; with perspective, at the camera's focus distance.</param>
    public void Add(CameraView view, float pixelSize)
    {
        hasDepth = view.Camera.HasPerspective;
        foreach (Renderer renderer in view.Renderers)
        {
            if (!renderer.IsAwake) continue;
            if (renderer.Mask == null) maskUse = default;
            else if (!Prepare(renderer.Mask, renderer.IsOutsideMask)) continue;
            mustLookBehind = FindsNewBehind(renderer);
            switch (renderer)
            {
                case SpriteRenderer sprite:
                    AddSprite(sprite, sprite.DrawnMaterial);
                    break;
                case MeshRenderer mesh:
                    AddMesh(mesh);
                    break;
                case IQuadSource source:
                    int before = BeginQuads();
                    Quads.PixelSize = pixelSize * view.Camera.WidthAt(renderer.Transform.Position);
                    source.WriteQuads(Quads);
                    EndQuads(before, renderer.DrawnMaterial);
                    break;
            }
        }
    }

    /// <summary>Adds the canvases on the screen, with positions in pixels.</summary>
    public void AddInterface()
    {
        Quads.PixelSize = 1;
        int before = BeginQuads();
        Interface.WriteQuads(Quads);
        EndQuads(before, interfaceMaterial);
    }

    /// <summary>Adds a picture that covers the whole target, for copying and image effects.</summary>
    public void AddPicture(Texture picture, Material material)
    {
        MaterialValues values = material.Packed;
        Extend(BatchKind.Sprites, material.Shader, values, picture, isRepeated: false, first: 0);
        WriteRecord(Matrix4x4.Identity, Color.White, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 1), values);
    }

    /// <summary>Sets up the mask of a renderer, and draws the mask unless it was the latest one drawn.</summary>
    /// <returns>False if the renderer is only visible inside the mask, and nothing of the mask is shown.</returns>
    private bool Prepare(SpriteRenderer mask, bool keepsOutside)
    {
        maskUse = default;
        if (ShownFrom(mask) is not { } first) return keepsOutside;
        if (first != lastMask)
        {
            lastMask = first;
            lastMaskNumber = (byte)(lastMaskNumber % byte.MaxValue + 1);
            maskUse = new MaskUse(MaskStep.Draw, lastMaskNumber);
            for (SpriteRenderer? part = first; part != null; part = ShownFrom(part.NextMask)) AddSprite(part, maskMaterial);
        }
        maskUse = new MaskUse(keepsOutside ? MaskStep.KeepOutside : MaskStep.KeepInside, lastMaskNumber);
        return true;
    }

    private static SpriteRenderer? ShownFrom(SpriteRenderer? mask)
    {
        while (mask is { IsAwake: false } or { Sprite: null }) mask = mask.NextMask;
        return mask;
    }

    private bool FindsNewBehind(Renderer renderer)
    {
        if (!renderer.DrawnMaterial.Shader.Text.ReadsBehind)
        {
            mixed = null;
            return false;
        }
        Bounds box = renderer.Bounds;
        // With perspective, things may overlap on screen although they are side by side in the world.
        bool isNew = hasDepth || mixed is not { } others || others.Overlaps(box);
        mixed = isNew ? box : new Bounds(Vector3.Min(mixed!.Value.Min, box.Min), Vector3.Max(mixed.Value.Max, box.Max));
        return isNew;
    }

    private void AddSprite(SpriteRenderer renderer, Material material)
    {
        if (renderer.Sprite is not { Texture.IsDestroyed: false } sprite) return;
        MaterialValues values = material.Packed;
        Texture texture = sprite.Texture;
        var textureSize = new Vector2(texture.Width, texture.Height);
        Vector2 partMin = sprite.Min / textureSize, partSize = sprite.PixelSize / textureSize;
        (Vector2 min, Vector2 max) = renderer.LocalRect;
        Vector2 size = max - min;
        bool isRepeated = renderer.Fill == SpriteFill.Repeated;
        if (isRepeated && partSize != Vector2.One)
        {
            AddRepeatedPart(renderer, sprite, partMin, partSize, material);
            return;
        }
        if (renderer.IsInNineParts)
        {
            AddNineParts(renderer, sprite, material);
            return;
        }
        if (isRepeated) partSize = size / sprite.Size;
        if (renderer.FlipX) (partMin.X, partSize.X) = (partMin.X + partSize.X, -partSize.X);
        if (renderer.FlipY) (partMin.Y, partSize.Y) = (partMin.Y + partSize.Y, -partSize.Y);
        Extend(BatchKind.Sprites, material.Shader, values, texture, isRepeated, first: 0);
        WriteRecord(renderer.Transform.LocalToWorld, renderer.Color, new Vector4(partMin, partSize.X, partSize.Y),
            new Vector4(min, size.X, size.Y), values);
    }

    /// <summary>Repeats a part of a texture piece by piece, because the device can only repeat whole textures.</summary>
    private void AddRepeatedPart(SpriteRenderer renderer, Sprite sprite, Vector2 partMin, Vector2 partSize, Material material)
    {
        MaterialValues values = material.Packed;
        (Vector2 min, Vector2 max) = renderer.LocalRect;
        Matrix4x4 place = renderer.Transform.LocalToWorld;
        for (float y = min.Y; y < max.Y; y += sprite.Size.Y)
        {
            for (float x = min.X; x < max.X; x += sprite.Size.X)
            {
                Vector2 size = Vector2.Min(sprite.Size, max - new Vector2(x, y));
                Vector2 share = partSize * size / sprite.Size;
                Extend(BatchKind.Sprites, material.Shader, values, sprite.Texture, isRepeated: false, first: 0);
                WriteRecord(place, renderer.Color, new Vector4(partMin, share.X, share.Y), new Vector4(x, y, size.X, size.Y),
                    values);
            }
        }
    }

    private void AddNineParts(SpriteRenderer renderer, Sprite sprite, Material material)
    {
        MaterialValues values = material.Packed;
        (Vector2 min, Vector2 max) = renderer.LocalRect;
        Vector2 textureSize = new(sprite.Texture.Width, sprite.Texture.Height), middle = min + max;
        var parts = new NineParts(sprite, min, max, 1 / sprite.PixelsPerUnit);
        Matrix4x4 place = renderer.Transform.LocalToWorld;
        for (int part = 0; part < 9; part++)
        {
            int column = part % 3, row = part / 3;
            Vector2 from = new(parts.Place(column).X, parts.Place(row).Y);
            Vector2 to = new(parts.Place(column + 1).X, parts.Place(row + 1).Y);
            if (from.X >= to.X || from.Y >= to.Y) continue;
            Vector2 uv = new Vector2(parts.Pixel(column).X, parts.Pixel(row).Y) / textureSize;
            Vector2 uvSize = new Vector2(parts.Pixel(column + 1).X, parts.Pixel(row + 1).Y) / textureSize - uv;
            if (renderer.FlipX) (from.X, to.X, uv.X, uvSize.X) = (middle.X - to.X, middle.X - from.X, uv.X + uvSize.X, -uvSize.X);
            if (renderer.FlipY) (from.Y, to.Y, uv.Y, uvSize.Y) = (middle.Y - to.Y, middle.Y - from.Y, uv.Y + uvSize.Y, -uvSize.Y);
            Extend(BatchKind.Sprites, material.Shader, values, sprite.Texture, isRepeated: false, first: 0);
            WriteRecord(place, renderer.Color, new Vector4(uv, uvSize.X, uvSize.Y),
                new Vector4(from, to.X - from.X, to.Y - from.Y), values);
        }
    }

    private void AddMesh(MeshRenderer renderer)
    {
        if (renderer.Mesh is not { IsDestroyed: false, Triangles.Length: > 0 }) return;
        Material material = renderer.DrawnMaterial;
        MaterialValues values = material.Packed;
        MeshUse use = meshes.Get(renderer);
        if (uses.Length < meshes.NumberCount) Array.Resize(ref uses, 2 * meshes.NumberCount);
        useCount = Math.Max(useCount, use.Number + 1);
        uses[use.Number] = recordCount;
        Extend(BatchKind.Meshes, material.Shader, values, null, isRepeated: false, Meshes.Count);
        Meshes.Add(use);
        WriteRecord(renderer.Transform.LocalToWorld, Color.White, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 1), values);
    }

    private int BeginQuads()
    {
        Quads.BeginRun();
        return Quads.Runs.Count;
    }

    private void EndQuads(int firstRun, Material usual)
    {
        for (int i = firstRun; i < Quads.Runs.Count; i++)
        {
            QuadRun run = Quads.Runs[i];
            Material material = run.Material ?? usual;
            MaterialValues values = material.Packed;
            batches.Add(new Batch(BatchKind.Quads, material.Shader, values, run.Texture, false, recordCount, run.FirstQuad,
                run.Count, maskUse));
            WriteRecord(Matrix4x4.Identity, Color.White, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 1), values);
        }
    }

    private void Extend(BatchKind kind, Shader shader, MaterialValues values, Texture? picture, bool isRepeated, int first)
    {
        if (!mustLookBehind && batches.Count > 0 && batches[^1] is var last
            && last.Takes(kind, shader, values, picture, isRepeated, maskUse))
            batches[^1] = last with { Count = last.Count + 1 };
        else
            batches.Add(new Batch(kind, shader, values, picture, isRepeated, recordCount, first, 1, maskUse, mustLookBehind));
        mustLookBehind = false;
    }

    /// <summary>Writes a record in the order in which the programs of <see cref="ShaderWriter"/> read it.</summary>
    private void WriteRecord(in Matrix4x4 place, Color tint, Vector4 part, Vector4 rect, MaterialValues values)
    {
        int length = ShaderWriter.RecordHead + values.Numbers.Length;
        if (recordCount + length >= records.Length) Array.Resize(ref records, 2 * records.Length);
        Span<Vector4> record = records.AsSpan(recordCount, length);
        record[0] = new Vector4(place.M11, place.M21, place.M31, place.M41);
        record[1] = new Vector4(place.M12, place.M22, place.M32, place.M42);
        record[2] = tint.ToVector4();
        record[3] = part;
        record[4] = rect;
        values.Numbers.CopyTo(record[ShaderWriter.RecordHead..]);
        recordCount += length;
        if (hasDepth) records[recordCount++] = new Vector4(place.M13, place.M23, place.M33, place.M43);
    }
}
