namespace Tessaroon;

/// <summary>The colour picker's view of the value that it edits.</summary>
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
