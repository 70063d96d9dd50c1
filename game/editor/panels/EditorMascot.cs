namespace Tessaroon;

/// <summary>Watches while a level plays by itself, and turns autoplay on and off when it is clicked.</summary>
public sealed class EditorMascot : QuorBase
{
    /// <summary>Autoplay was switched: shows it and sounds.</summary>
    public void ShowAuto() { }
    /// <summary>Looks to the other side for half a beat.</summary>
    public void Blink() { }
}
