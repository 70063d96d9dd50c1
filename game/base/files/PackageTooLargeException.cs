namespace Tessaroon;

/// <summary>Thrown for packages that contain far more than a level needs, before they fill the disk.</summary>
public sealed class PackageTooLargeException(string content) : IOException($"The package unpacks to {content}");
