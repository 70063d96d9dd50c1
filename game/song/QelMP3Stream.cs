namespace Tessaroon;

/// <summary>
/// A level's song. If it is very long, it can play as soon as its beginning has been read. MP3 files gain the most, because they
/// take the longest to decode.
/// </summary>
public sealed class QelMP3Stream(string path, string name) : AudioClipData(path, name, part: null, playsMeanwhile: true);
