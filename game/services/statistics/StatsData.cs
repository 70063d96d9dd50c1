namespace Tessaroon;

/// <summary>A statistic and its values over time.</summary>
public sealed class StatsData(string globalStatField)
{
    public readonly string globalStatField = globalStatField;
    public double[] value = [];
}
