namespace Tessaroon;

/// <summary>
/// A level's song, which plays while it is read: it is there with its first seconds, however long it is. MP3 files gain the most, since
/// they take the longest to decode.
/// </summary>
public sealed class QelMP3Stream(string path, string name) : AudioClipData(path, name, part: null, playsMeanwhile: true);
