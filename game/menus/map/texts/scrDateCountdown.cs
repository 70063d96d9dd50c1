using System.Globalization;

namespace Tessaroon;

/// <summary>The time until an evening in June 2020; since then it counts on below zero.</summary>
public sealed class scrDateCountdown : QuorBase
{
    private static readonly DateTime end = new(2020, 6, 28, 17, 0, 0, DateTimeKind.Utc);

    public Text text = null!;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        text.Content = "";
    }

    public override void Update() => text.Content = Write(end - DateTime.UtcNow);

    /// <summary>A minus takes the place of the zero.</summary>
    internal static string Write(TimeSpan left) => $"{(int)left.TotalHours}:{Pad(left.Minutes)}:{Pad(left.Seconds)}";

    private static string Pad(int number) => number.ToString(CultureInfo.InvariantCulture).PadLeft(2, '0');
}
