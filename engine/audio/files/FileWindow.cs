using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// Buffered access to any part of a file, fastest if the parts are read in order. The readers of a song share the file, but each
/// has its own buffer.
/// </summary>
internal sealed class FileWindow(SafeFileHandle file)
{
    private const int BufferSize = 1 << 17;

    private byte[] buffer = new byte[BufferSize];
    private long bufferStart;
    private int bufferLength;

    /// <summary>Returns the bytes at an offset, or fewer at the end of the file. They are valid until the next call.</summary>
    public ReadOnlySpan<byte> Read(long offset, int count)
    {
        if (offset < bufferStart || offset + count > bufferStart + bufferLength) FillBuffer(offset, count);
        int first = (int)(offset - bufferStart);
        return buffer.AsSpan(first, Math.Min(count, bufferLength - first));
    }

    private void FillBuffer(long offset, int count)
    {
        if (count > buffer.Length) buffer = new byte[count];
        (bufferStart, bufferLength) = (offset, 0);
        for (int read = 1; read > 0 && bufferLength < buffer.Length; bufferLength += read)
            read = RandomAccess.Read(file, buffer.AsSpan(bufferLength), offset + bufferLength);
    }
}
