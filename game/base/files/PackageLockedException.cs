namespace Tessaroon;

/// <summary>Thrown for encrypted packages, which can't be unpacked without their password.</summary>
public sealed class PackageLockedException() : IOException("The package is protected by a password");
