using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// Buffered access to any part of a file, fastest if the parts are read in order. The readers of a song share the file, but each
/// has its own buffer.
/// </summary>
internal sealed class FileWindow(SafeFileHandle file)
{
    private const int Step = 1 << 17;

    private byte[] content = new byte[Step];
    private long start;
    private int filled;

    /// <summary>Returns the bytes at an offset, or fewer at the end of the file. They are valid until the next call.</summary>
    public ReadOnlySpan<byte> At(long offset, int count)
    {
        if (offset < start || offset + count > start + filled) Move(offset, count);
        int first = (int)(offset - start);
        return content.AsSpan(first, Math.Min(count, filled - first));
    }

    private void Move(long offset, int count)
    {
        if (count > content.Length) content = new byte[count];
        (start, filled) = (offset, 0);
        for (int read = 1; read > 0 && filled < content.Length; filled += read)
            read = RandomAccess.Read(file, content.AsSpan(filled), offset + filled);
    }
}
