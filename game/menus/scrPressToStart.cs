namespace Tessaroon;

/// <summary>The text that asks for the first press.</summary>
public sealed class scrPressToStart : QuorBase
{
    public void ShowText() { } // declared only
    public void HideText() { } // declared only
}
