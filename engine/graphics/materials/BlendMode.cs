namespace Tessaroon.Engine;

/// <summary>How a shader's colour is combined with what has been drawn before.</summary>
internal enum BlendMode
{
    Normal,
    Add,
    Multiply,
    Screen,
    Replace,
}
