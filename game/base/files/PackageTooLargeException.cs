namespace Tessaroon;

/// <summary>A package that would fill the disk with what no level needs.</summary>
public sealed class PackageTooLargeException(string holds) : IOException($"The package unpacks to {holds}");
