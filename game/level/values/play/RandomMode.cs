namespace Tessaroon;

/// <summary>How a property takes its value: as given, between two values, or one of the two.</summary>
public enum RandomMode
{
    None,
    Between,
    OneOrOther,
}
