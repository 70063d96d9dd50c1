namespace Tessaroon.Engine;

/// <summary>What a control shows. The focus (selected) gives way to the pointer, and all others to being switched off.</summary>
public enum ControlState
{
    Normal, Selected, Highlighted, Pressed, Disabled,
}
