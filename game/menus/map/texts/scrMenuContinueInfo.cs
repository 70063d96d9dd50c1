/*
 * Looks up the last played level's localized name once, in Start, and strips anything in angle
 * brackets, so "<b>Name</b>" becomes "Name".
 */
using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>Names the level to which "continue" leads.</summary>
public sealed partial class scrMenuContinueInfo : QuorBase
{
    public override void Start()
    {
        Text text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        text.Content = Tag().Replace(GetLocalizedLevelName(scrController.LastLevelPlayed()), "");
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();
}
