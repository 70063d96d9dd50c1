namespace Tessaroon;

/// <summary>A statistic and how it grew.</summary>
public sealed class StatsData(string globalStatField)
{
    public readonly string globalStatField = globalStatField;
    public double[] value = [];
}
