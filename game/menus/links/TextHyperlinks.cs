using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>Opens links that are written as on web pages: &lt;a href="address"&gt;words&lt;/a&gt;.</summary>
public sealed partial class TextHyperlinks : QuorBase
{
    public Color color = Palette.Sky;

    public override void OnCreate()
    {
        Text text = Get<Text>()!;
        text.Content = WebLink().Replace(text.Content, $"<link=$1><color=#{color.ToHex()}>$2</color></link>");
        Object.GetOrAdd<RichTextHyperlinks>();
    }

    [GeneratedRegex("<a href[^\"]*\"([^\"]*)\"[^>]*>(.*?)</a>", RegexOptions.Singleline)]
    private static partial Regex WebLink();
}
