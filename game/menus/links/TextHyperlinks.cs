/*
 * Rewrites HTML anchors into the text's own link tags once, on creation, then ensures that a
 * component for clicks is present.
 */
using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>Makes HTML links in a text work: &lt;a href="address"&gt;words&lt;/a&gt;.</summary>
public sealed partial class TextHyperlinks : QuorBase
{
    public Color color = Palette.Sky;

    public override void OnCreate()
    {
        Text text = Get<Text>()!;
        text.Content = WebLink().Replace(text.Content, $"<link=$1><color=#{color.ToHex()}>$2</color></link>");
        Object.GetOrAdd<RichTextHyperlinks>();
    }

    /// <summary>
    /// The lazy group stops at the first closing tag, so neighbouring links stay separate.
    /// </summary>
    [GeneratedRegex("<a href[^\"]*\"([^\"]*)\"[^>]*>(.*?)</a>", RegexOptions.Singleline)]
    private static partial Regex WebLink();
}
