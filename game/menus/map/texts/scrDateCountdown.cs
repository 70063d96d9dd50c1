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

    internal static string Write(TimeSpan left) => $"{(int)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}";
}
