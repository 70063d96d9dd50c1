namespace Tessaroon.Engine;

/// <summary>What a control shows. Highlighted and Pressed take precedence over Selected (focused), Disabled over all.</summary>
public enum ControlState
{
    Normal, Selected, Highlighted, Pressed, Disabled,
}
