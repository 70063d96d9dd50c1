namespace Tessaroon;

/// <summary>Makes the button beside it open a page; the game pauses meanwhile.</summary>
public class scrButtonURL : Component
{
    public string link = "";
    /// <summary>The link is the key of a text, as pages differ by language.</summary>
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
