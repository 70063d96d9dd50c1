namespace Tessaroon;

/// <summary>The place is at fault, not what was to be written there: the disk is full, or the folder closed to the game.</summary>
public sealed class UnwritableFolderException(string path, Exception cause)
    : IOException($"\"{path}\" cannot be written: {cause.Message}", cause);
