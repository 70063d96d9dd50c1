namespace Tessaroon;

/// <summary>Turns the part of a text that is in brackets into a link.</summary>
public class scrTextWithLink : QuorBase
{
    public Color color = Palette.Sky;
    public Text text = null!;
    public string url = "";
    /// <summary>Whether the text comes from <see cref="localizationKey"/>, and its link is in double brackets.</summary>
    public bool localized;
    public string localizationKey = "";

    public override void Start()
    {
        text ??= Get<Text>()!;
        (string begin, string end) = localized ? ("[[", "]]") : ("[", "]");
        string content = localized ? QelString.Get(localizationKey) : text.Content;
        text.Content = content.Replace(begin, $"<link={url}><b><color=#{color.ToHex()}>").Replace(end, "</color></b></link>");
        text.Object.GetOrAdd<RichTextHyperlinks>();
    }
}
