/*
 * Turns renderers, interface quads or a single picture into shader records and the ordered batches
 * that point at them by offset. Add goes through a view's renderers in order, settles the mask and
 * the background copy for each, and passes it on to the code for sprites, meshes or quads. A batch
 * takes its offset from recordCount, so it must be made before WriteRecord moves that count on.
 * The device clears a list, fills it, uploads the records and offsets, and then draws batch by
 * batch. Clear keeps the arrays, so a reused list rarely has to allocate.
 */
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
    private int[] meshRecordOffsets = new int[256];
    private int meshRecordOffsetCount;
    /// <summary>
    /// Bounds of the latest renderers that mix with the picture behind them. Others beside them can use the same copy of it.
    /// </summary>
    private Bounds? backgroundReaderBounds;
    private bool mustCopyBackground;
    private bool hasPerspective;
    private MaskUse maskUse;
    /// <summary>
    /// The first visible part of the mask drawn last, which stands for its whole chain.
    /// </summary>
    private SpriteRenderer? lastMask;
    private byte lastMaskNumber;

    public List<Batch> Batches => batches;
    /// <summary>
    /// Covers only the part in use. Adding more can move the records to a larger array, so take
    /// this span when the list is complete.
    /// </summary>
    public ReadOnlySpan<Vector4> Records => records.AsSpan(0, recordCount);
    /// <summary>The offset of each mesh's record, by the mesh's number.</summary>
    public ReadOnlySpan<int> MeshRecordOffsets => meshRecordOffsets.AsSpan(0, meshRecordOffsetCount);
    public QuadList Quads { get; } = new();
    public List<MeshCopy> Meshes { get; } = [];

    public void Clear()
    {
        batches.Clear();
        Quads.Clear();
        Meshes.Clear();
        recordCount = meshRecordOffsetCount = 0;
        backgroundReaderBounds = null;
        hasPerspective = false;
        maskUse = default;
        lastMask = null;
        // The next mask gets number 1 again, for which DeviceState clears the stencil buffer.
        // Otherwise numbers left there by an earlier list could pass for masks of this one.
        lastMaskNumber = 0;
    }

    /// <param name="pixelSize">Size of a pixel in world units; with perspective, at the camera's focus distance.</param>
    public void Add(CameraView view, float pixelSize)
    {
        // Must be known before the first record is written, because perspective makes each record
        // one vector longer.
        hasPerspective = view.Camera.HasPerspective;
        foreach (Renderer renderer in view.Renderers)
        {
            if (!renderer.IsAwake) continue;
            // Checked before the mask is prepared, so that no mask is drawn for a sprite that
            // won't appear.
            if (renderer is SpriteRenderer { IsTooFaint: true } or SpriteRenderer { Sprite: not { Texture.IsDestroyed: false } }) continue;
            if (renderer.Mask == null) maskUse = default;
            else if (!PrepareMask(renderer.Mask, renderer.IsOutsideMask)) continue;
            // Decided after PrepareMask, because drawing mask parts goes through AddToBatch, which
            // resets this flag.
            mustCopyBackground = NeedsBackgroundCopy(renderer);
            switch (renderer)
            {
                case SpriteRenderer sprite:
                    AddSprite(sprite, sprite.DrawnMaterial);
                    break;
                case MeshRenderer mesh:
                    AddMesh(mesh);
                    break;
                case IQuadSource source:
                    int firstRun = BeginQuads();
                    Quads.PixelSize = pixelSize * view.Camera.ShrinkFactorAt(renderer.Transform.Position);
                    source.WriteQuads(Quads);
                    EndQuads(firstRun, renderer.DrawnMaterial);
                    break;
            }
        }
    }

    /// <summary>Adds the canvases on the screen, with positions in pixels.</summary>
    public void AddInterface()
    {
        Quads.PixelSize = 1;
        int firstRun = BeginQuads();
        Interface.WriteQuads(Quads);
        EndQuads(firstRun, interfaceMaterial);
    }

    /// <summary>Adds a picture that covers the whole target, for copying and image effects.</summary>
    public void AddBlit(Texture picture, Material material)
    {
        MaterialValues values = material.PackedValues;
        // The first item stays 0 because sprites are found by their record offset alone.
        AddToBatch(BatchKind.Sprites, material.Shader, values, picture, isRepeated: false, first: 0);
        WriteRecord(Matrix4x4.Identity, Color.White, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 1), values);
    }

    /// <summary>Sets up the mask of a renderer, and draws the mask unless it was the latest one drawn.</summary>
    /// <returns>False if the renderer is only visible inside the mask, and nothing of the mask is shown.</returns>
    private bool PrepareMask(SpriteRenderer mask, bool keepsOutside)
    {
        // If no part of the mask is visible, this setting remains: everything is outside then, so
        // a renderer that keeps outside is drawn without a stencil test.
        maskUse = default;
        if (FindVisibleMask(mask) is not { } firstPart) return keepsOutside;
        // Only the latest mask can be reused. In the order A, B, A, the parts of B may have
        // overwritten A's number where they overlap, so A is drawn again with a new number.
        if (firstPart != lastMask)
        {
            lastMask = firstPart;
            // Counts 1 to 255 and skips 0, the value of a cleared stencil buffer: 254 gives 255,
            // and 255 gives 255 % 255 + 1 = 1.
            lastMaskNumber = (byte)(lastMaskNumber % byte.MaxValue + 1);
            maskUse = new MaskUse(MaskMode.Draw, lastMaskNumber);
            // All parts write the same number, so together they act as one mask with their joined
            // area.
            for (SpriteRenderer? part = firstPart; part != null; part = FindVisibleMask(part.NextMask)) AddSprite(part, maskMaterial);
        }
        maskUse = new MaskUse(keepsOutside ? MaskMode.KeepOutside : MaskMode.KeepInside, lastMaskNumber);
        return true;
    }

    /// <summary>
    /// Follows the chain to the first part that is awake and has a sprite. Null matches neither
    /// pattern, so the loop also stops at the end of the chain.
    /// </summary>
    private static SpriteRenderer? FindVisibleMask(SpriteRenderer? mask)
    {
        while (mask is { IsAwake: false } or { Sprite: null }) mask = mask.NextMask;
        return mask;
    }

    /// <summary>
    /// Decides whether the latest copy of the background is still good for this renderer, and
    /// updates the bounds that the next decision rests on, so call it once for each renderer in
    /// drawing order.
    /// </summary>
    private bool NeedsBackgroundCopy(Renderer renderer)
    {
        if (!renderer.DrawnMaterial.Shader.Source.ReadsBackground)
        {
            // This renderer changes the picture, so the next one that reads it needs a new copy.
            backgroundReaderBounds = null;
            return false;
        }
        Bounds box = renderer.Bounds;
        // With perspective, things may overlap on screen although they are side by side in the world.
        bool needsCopy = hasPerspective || backgroundReaderBounds is not { } others || others.OverlapsXY(box);
        // A shared copy grows the box. After readers at x 0 to 1 and 4 to 5, it spans 0 to 5, so
        // one at 2 to 3 with the same height copies again although it touches neither. That costs
        // a copy but never shows an outdated picture.
        backgroundReaderBounds = needsCopy ? box
            : new Bounds(Vector3.Min(backgroundReaderBounds!.Value.Min, box.Min), Vector3.Max(backgroundReaderBounds.Value.Max, box.Max));
        return needsCopy;
    }

    private void AddSprite(SpriteRenderer renderer, Material material)
    {
        // Mask parts come here without the check in Add, so a destroyed texture must be caught
        // here too.
        if (renderer.Sprite is not { Texture.IsDestroyed: false } sprite) return;
        MaterialValues values = material.PackedValues;
        Texture texture = sprite.Texture;
        var textureSize = new Vector2(texture.Width, texture.Height);
        Vector2 uvMin = sprite.Min / textureSize, uvSize = sprite.SizeInPixels / textureSize;
        (Vector2 min, Vector2 max) = renderer.LocalRect;
        Vector2 size = max - min;
        bool isRepeated = renderer.Fill == SpriteFill.Repeated;
        if (isRepeated && uvSize != Vector2.One)
        {
            AddRepeatedRegion(renderer, sprite, uvMin, uvSize, material);
            return;
        }
        if (renderer.IsNineSliced)
        {
            AddNineSlice(renderer, sprite, material);
            return;
        }
        // Coordinates above 1 make the sampler repeat the texture: a rectangle 3 units wide with a
        // sprite 1 unit wide gives a width of 3, so three copies.
        if (isRepeated) uvSize = size / sprite.Size;
        // Mirrors by reading backwards from the far edge: start 0.25 and size 0.5 become 0.75 and
        // -0.5. The rectangle itself stays in place.
        if (renderer.FlipX) (uvMin.X, uvSize.X) = (uvMin.X + uvSize.X, -uvSize.X);
        if (renderer.FlipY) (uvMin.Y, uvSize.Y) = (uvMin.Y + uvSize.Y, -uvSize.Y);
        AddToBatch(BatchKind.Sprites, material.Shader, values, texture, isRepeated, first: 0);
        WriteRecord(renderer.Transform.LocalToWorld, renderer.Color, new Vector4(uvMin, uvSize.X, uvSize.Y),
            new Vector4(min, size.X, size.Y), values);
    }

    /// <summary>Repeats a part of a texture piece by piece, because the device can only repeat whole textures.</summary>
    private void AddRepeatedRegion(SpriteRenderer renderer, Sprite sprite, Vector2 uvMin, Vector2 uvSize, Material material)
    {
        MaterialValues values = material.PackedValues;
        (Vector2 min, Vector2 max) = renderer.LocalRect;
        Matrix4x4 localToWorld = renderer.Transform.LocalToWorld;
        for (float y = min.Y; y < max.Y; y += sprite.Size.Y)
        {
            for (float x = min.X; x < max.X; x += sprite.Size.X)
            {
                // Crops the last tile in each direction. With tiles 1 wide in a rectangle from 0
                // to 2.5, the third is 0.5 wide, and the next line halves its share of the texture
                // as well.
                Vector2 size = Vector2.Min(sprite.Size, max - new Vector2(x, y));
                Vector2 tileUvSize = uvSize * size / sprite.Size;
                AddToBatch(BatchKind.Sprites, material.Shader, values, sprite.Texture, isRepeated: false, first: 0);
                WriteRecord(localToWorld, renderer.Color, new Vector4(uvMin, tileUvSize.X, tileUvSize.Y),
                    new Vector4(x, y, size.X, size.Y), values);
            }
        }
    }

    private void AddNineSlice(SpriteRenderer renderer, Sprite sprite, Material material)
    {
        MaterialValues values = material.PackedValues;
        (Vector2 min, Vector2 max) = renderer.LocalRect;
        // Here middle is the sum of both edges, twice the centre, so that middle - x mirrors x.
        // From -1 to 3 it is 2, and a part from -1 to 0 moves to 2 to 3.
        Vector2 textureSize = new(sprite.Texture.Width, sprite.Texture.Height), middle = min + max;
        var slices = new NineSlice(sprite, min, max, 1 / sprite.PixelsPerUnit);
        Matrix4x4 localToWorld = renderer.Transform.LocalToWorld;
        for (int part = 0; part < 9; part++)
        {
            // Parts run row by row between four cuts on each axis: part 5 is column 2, row 1, so
            // it lies between x cuts 2 and 3 and y cuts 1 and 2.
            int column = part % 3, row = part / 3;
            Vector2 from = new(slices.PositionOfCut(column).X, slices.PositionOfCut(row).Y);
            Vector2 to = new(slices.PositionOfCut(column + 1).X, slices.PositionOfCut(row + 1).Y);
            // Leaves out parts without area, such as those of a border of width 0.
            if (from.X >= to.X || from.Y >= to.Y) continue;
            Vector2 uv = new Vector2(slices.PixelOfCut(column).X, slices.PixelOfCut(row).Y) / textureSize;
            Vector2 uvSize = new Vector2(slices.PixelOfCut(column + 1).X, slices.PixelOfCut(row + 1).Y) / textureSize - uv;
            // The right side is evaluated in full before anything is assigned, so both edges can
            // trade places without a temporary copy.
            if (renderer.FlipX) (from.X, to.X, uv.X, uvSize.X) = (middle.X - to.X, middle.X - from.X, uv.X + uvSize.X, -uvSize.X);
            if (renderer.FlipY) (from.Y, to.Y, uv.Y, uvSize.Y) = (middle.Y - to.Y, middle.Y - from.Y, uv.Y + uvSize.Y, -uvSize.Y);
            AddToBatch(BatchKind.Sprites, material.Shader, values, sprite.Texture, isRepeated: false, first: 0);
            WriteRecord(localToWorld, renderer.Color, new Vector4(uv, uvSize.X, uvSize.Y),
                new Vector4(from, to.X - from.X, to.Y - from.Y), values);
        }
    }

    private void AddMesh(MeshRenderer renderer)
    {
        if (renderer.Mesh is not { IsDestroyed: false, Triangles.Length: > 0 }) return;
        Material material = renderer.DrawnMaterial;
        MaterialValues values = material.PackedValues;
        MeshCopy meshCopy = meshes.Get(renderer);
        if (meshRecordOffsets.Length < meshes.NumberCount) Array.Resize(ref meshRecordOffsets, 2 * meshes.NumberCount);
        // The table must reach the highest number used: meshes 2 and 7 need 8 entries. Those
        // between may hold old offsets, which no mesh in this list looks up.
        meshRecordOffsetCount = Math.Max(meshRecordOffsetCount, meshCopy.Number + 1);
        meshRecordOffsets[meshCopy.Number] = recordCount;
        // Meshes.Count is read before the mesh is added, so it is this mesh's index. A batch then
        // covers consecutive entries from there.
        AddToBatch(BatchKind.Meshes, material.Shader, values, null, isRepeated: false, Meshes.Count);
        Meshes.Add(meshCopy);
        WriteRecord(renderer.Transform.LocalToWorld, Color.White, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 1), values);
    }

    /// <summary>
    /// Returns the index at which the caller's own runs start, for EndQuads.
    /// </summary>
    private int BeginQuads()
    {
        Quads.EndRun();
        return Quads.Runs.Count;
    }

    private void EndQuads(int firstRun, Material defaultMaterial)
    {
        for (int i = firstRun; i < Quads.Runs.Count; i++)
        {
            QuadRun run = Quads.Runs[i];
            Material material = run.Material ?? defaultMaterial;
            MaterialValues values = material.PackedValues;
            // Each run has one record that all its quads share, with an identity matrix because
            // their positions need no further transform.
            batches.Add(new Batch(BatchKind.Quads, material.Shader, values, run.Texture, false, recordCount, run.FirstQuad,
                run.Count, maskUse));
            WriteRecord(Matrix4x4.Identity, Color.White, new Vector4(0, 0, 1, 1), new Vector4(0, 0, 1, 1), values);
        }
    }

    /// <summary>
    /// Extends the last batch by one if the settings match, or starts a new one. Tints and material
    /// vectors may differ, because they are in the records. A background copy forces a new batch,
    /// since it can only happen between draw calls.
    /// </summary>
    private void AddToBatch(BatchKind kind, Shader shader, MaterialValues values, Texture? picture, bool isRepeated, int first)
    {
        if (!mustCopyBackground && batches.Count > 0 && batches[^1] is var last
            && last.CanInclude(kind, shader, values, picture, isRepeated, maskUse))
            batches[^1] = last with { Count = last.Count + 1 };
        else
            batches.Add(new Batch(kind, shader, values, picture, isRepeated, recordCount, first, 1, maskUse, mustCopyBackground));
        // Only the first piece of a renderer asks for the copy, so the other parts of a nine-slice
        // can join its batch.
        mustCopyBackground = false;
    }

    /// <summary>Writes a record in the order in which the programs of <see cref="ShaderWriter"/> read it.</summary>
    private void WriteRecord(in Matrix4x4 localToWorld, Color tint, Vector4 uvRect, Vector4 rect, MaterialValues values)
    {
        int length = ShaderWriter.RecordHeaderLength + values.Vectors.Length;
        // With >=, one vector stays free after the record for the extra row that perspective adds
        // below. Resizing replaces the array, so the span is taken afterwards.
        if (recordCount + length >= records.Length) Array.Resize(ref records, 2 * records.Length);
        Span<Vector4> record = records.AsSpan(recordCount, length);
        // System.Numerics keeps the translation in the fourth row, so each vector here gathers a
        // column: its dot product with (x, y, z, 1) is one world coordinate.
        record[0] = new Vector4(localToWorld.M11, localToWorld.M21, localToWorld.M31, localToWorld.M41);
        record[1] = new Vector4(localToWorld.M12, localToWorld.M22, localToWorld.M32, localToWorld.M42);
        record[2] = tint.ToVector4();
        record[3] = uvRect;
        record[4] = rect;
        values.Vectors.CopyTo(record[ShaderWriter.RecordHeaderLength..]);
        recordCount += length;
        // The row for world z comes last, so that the material's vectors keep their place with and
        // without perspective. The device adds 1 to the record length to match.
        if (hasPerspective) records[recordCount++] = new Vector4(localToWorld.M13, localToWorld.M23, localToWorld.M33, localToWorld.M43);
    }
}
