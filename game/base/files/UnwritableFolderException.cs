namespace Tessaroon;

/// <summary>Thrown if the destination is the problem, such as a full disk or a write-protected folder.</summary>
public sealed class UnwritableFolderException(string path, Exception cause)
    : IOException($"\"{path}\" cannot be written: {cause.Message}", cause);
