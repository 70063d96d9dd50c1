namespace Tessaroon.Engine;

/// <summary>How a shader's colour meets what is there already.</summary>
internal enum BlendMode
{
    Normal,
    Add,
    Multiply,
    Screen,
    Replace,
}
