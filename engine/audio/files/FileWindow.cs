using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// Shows any stretch of a file, and reads it in large steps as long as one follows the other. The song's readers share the file,
/// each through a window of its own.
/// </summary>
internal sealed class FileWindow(SafeFileHandle file)
{
    private const int Step = 1 << 17;

    private byte[] content = new byte[Step];
    private long start;
    private int filled;

    /// <summary>Fewer bytes where the file ends. They hold until the next call.</summary>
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
