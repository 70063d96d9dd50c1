/*
 * Carries a painted drawing from SheetPainter to the disk cache and back, with its pixels
 * zlib-compressed until ReadPixels unpacks them. Write and Read must agree on the order and types
 * of the fields, and Version comes first so that Read can reject another layout before it
 * interprets anything else.
 */
using System.IO.Compression;
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A painted drawing, as it is cached on disk. Reading it takes much less time than painting.</summary>
internal sealed record PaintedSheet(int Width, int Height, PaintedFrame[] Frames, byte[] CompressedPixels)
{
    /// <summary>Increase this when sheets are painted differently, so that cached ones are painted again.</summary>
    public const int Version = 2;

    public byte[] ReadPixels()
    {
        // Four bytes per pixel, so 2048 x 100 takes 819,200 bytes. ReadExactly throws if the data
        // unpacks to fewer.
        var pixels = new byte[Width * Height * 4];
        using var packed = new ZLibStream(new MemoryStream(CompressedPixels), CompressionMode.Decompress);
        packed.ReadExactly(pixels);
        return pixels;
    }

    public static byte[] Compress(ReadOnlySpan<byte> pixels)
    {
        using var memory = new MemoryStream();
        // The compressor must be closed before ToArray, because it writes its last bytes only
        // then.
        using (var packed = new ZLibStream(memory, CompressionLevel.Fastest)) packed.Write(pixels);
        return memory.ToArray();
    }

    public void Save(string path)
    {
        // Written beside the target and then renamed, so a half-written sheet never gets the final
        // name. The process ID keeps two running programs apart.
        string temporaryPath = $"{path}.{Environment.ProcessId}";
        try
        {
            Write(temporaryPath);
            File.Move(temporaryPath, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporaryPath);
            // DrawingCache needs the error to recognise a full disk.
            throw;
        }
    }

    private void Write(string path)
    {
        using var file = new BinaryWriter(File.Create(path));
        file.Write(Version);
        file.Write(Width);
        file.Write(Height);
        file.Write(Frames.Length);
        foreach (PaintedFrame frame in Frames)
        {
            file.Write(frame.Name);
            foreach (Vector2 vector in new[] { frame.Min, frame.Size, frame.Origin })
            {
                file.Write(vector.X);
                file.Write(vector.Y);
            }
        }
        file.Write(CompressedPixels.Length);
        file.Write(CompressedPixels);
    }

    /// <summary>Null if the file is missing, broken or of another version.</summary>
    public static PaintedSheet? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var file = new BinaryReader(File.OpenRead(path));
            if (file.ReadInt32() != Version) return null;
            (int width, int height) = (file.ReadInt32(), file.ReadInt32());
            // In a broken file, a negative count throws OverflowException here, which ends as null
            // like a missing file.
            var frames = new PaintedFrame[file.ReadInt32()];
            for (int i = 0; i < frames.Length; i++)
                frames[i] = new PaintedFrame(file.ReadString(), ReadVector(file), ReadVector(file), ReadVector(file));
            int length = file.ReadInt32();
            byte[] pixels = file.ReadBytes(length);
            // ReadBytes returns fewer bytes at the end of the file instead of throwing, so only
            // the length reveals a truncated sheet.
            return pixels.Length == length ? new PaintedSheet(width, height, frames, pixels) : null;
        }
        catch (Exception error) when (
            error is IOException or UnauthorizedAccessException or FormatException or OverflowException or OutOfMemoryException)
        {
            return null;
        }
    }

    private static Vector2 ReadVector(BinaryReader file) => new(file.ReadSingle(), file.ReadSingle());
}
