namespace Tessaroon;

/// <summary>A text of which one part, in brackets, leads to a page.</summary>
public class scrTextWithLink : QuorBase
{
    public Color color = Palette.Sky;
    public Text text = null!;
    public string url = "";
    /// <summary>The text comes from a key, and its link stands in double brackets.</summary>
    public bool localized;
    public string localizationKey = "";

    public override void Start()
    {
        text ??= Get<Text>()!;
        (string begin, string end) = localized ? ("[[", "]]") : ("[", "]");
        string words = localized ? QelString.Get(localizationKey) : text.Content;
        text.Content = words.Replace(begin, $"<link={url}><b><color=#{color.ToHex()}>").Replace(end, "</color></b></link>");
        text.Object.GetOrAdd<RichTextHyperlinks>();
    }
}
