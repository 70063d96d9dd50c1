namespace Tessaroon.Engine;

/// <summary>
/// A file under a decoder that may not know when to stop: one that asks on and on behind the end is told that the file is
/// damaged, and whoever no longer wants the sound gets through between two reads.
/// </summary>
internal sealed class PatientStream(string path, CancellationToken stop) : Stream
{
    /// <summary>More than any decoder needs to be sure, which is two or three.</summary>
    private const int MostEmptyReads = 100;

    private readonly FileStream file = File.OpenRead(path);
    private int emptyReads;

    public override bool CanRead => true;
    public override bool CanSeek => true;
    public override bool CanWrite => false;
    public override long Length => file.Length;
    public override long Position { get => file.Position; set => file.Position = value; }

    public override int Read(byte[] buffer, int offset, int count)
    {
        stop.ThrowIfCancellationRequested();
        int read = file.Read(buffer, offset, count);
        emptyReads = read > 0 || count == 0 ? 0 : emptyReads + 1;
        if (emptyReads > MostEmptyReads) throw new InvalidDataException("it breaks off where more should follow");
        return read;
    }

    public override long Seek(long offset, SeekOrigin origin) => file.Seek(offset, origin);
    public override void Flush() { }
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        if (disposing) file.Dispose();
        base.Dispose(disposing);
    }
}
