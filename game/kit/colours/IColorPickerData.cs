namespace Tessaroon;

/// <summary>The value that a colour picker edits.</summary>
public interface IColorPickerData
{
    /// <summary>Hexadecimal, without "#".</summary>
    string text { get; set; }
    bool usesAlpha { get; }
    /// <summary>Shows the colour while it is picked.</summary>
    Image sample { get; }
    void SetPickerPosition(QelColorPickerPopup popup);
    void OnHide(string value);
}
