namespace Tessaroon;

/// <summary>Makes the button on its object open a web page, and pauses the game.</summary>
public class scrButtonURL : Component
{
    public string link = "";
    /// <summary>Whether the link is a localization key, because there are pages in several languages.</summary>
    public bool localized;
    protected Button button = null!;

    public override void OnCreate()
    {
        button = Get<Button>()!;
        button.Clicked += OpenURL;
    }

    public virtual void OpenURL() => Open(link);

    protected void Open(string address)
    {
        if (address.Length == 0) return;
        QuorBase.controller.OrNull()?.TogglePauseGame();
        Links.Open(localized ? QelString.Get(address) : address);
    }
}
