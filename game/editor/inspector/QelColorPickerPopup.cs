namespace Tessaroon;

/// <summary>The editor's one colour picker, opened beside a colour field.</summary>
public sealed class QelColorPickerPopup : QuorBase
{
    public void Hide() { }
}
