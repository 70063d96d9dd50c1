namespace Tessaroon;

/// <summary>The editor control of a property.</summary>
public enum ControlType
{
    NotAssigned, InputField, LongInputField, ColorPicker, Dropdown, ToggleGroup, File, FloatPair, Hidden,
    MinMaxGradient, ParticlePlayback,
}
