namespace Tessaroon;

/// <summary>Like <see cref="scrButtonURL"/>, with another page for players on a Mac.</summary>
public sealed class scrButtonURL_OSBased : scrButtonURL
{
    public string macLink = "";

    public override void OpenURL() => Open(QuorBase.platform == Platform.Mac ? macLink : link);
}
