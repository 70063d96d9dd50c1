namespace Tessaroon;

/// <summary>Lights up the offset read-out once its keys are used.</summary>
public sealed class scrOffsetText : Component
{
}
