using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>Names the level to which "continue" leads.</summary>
public sealed partial class scrMenuContinueInfo : QuorBase
{
    private const string ExtraEnding = "EX-X";

    public override void Start()
    {
        Text text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        text.Content = NameOf(scrController.LastLevelPlayed());
    }

    /// <summary>The last level of an extra world is written as one of the world it belongs to.</summary>
    private static string NameOf(string level)
    {
        bool isExtra = level.EndsWith(ExtraEnding, StringComparison.Ordinal);
        string name = Tag().Replace(GetLocalizedLevelName(isExtra ? level[..^ExtraEnding.Length] + "-X" : level), "");
        return isExtra ? name.Replace("-X", "-EX") : name;
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();
}
