namespace Tessaroon;

/// <summary>Only who knows the password can unpack it.</summary>
public sealed class PackageLockedException() : IOException("The package is protected by a password");
