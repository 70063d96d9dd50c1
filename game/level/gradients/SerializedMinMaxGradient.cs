namespace Tessaroon;

/// <summary>The colours of particles as level files hold them: up to two colours and two gradients, of which the mode uses some.</summary>
public struct SerializedMinMaxGradient
{
    public MinMaxGradientMode mode;
    public string? color1;
    public string? color2;
    public SerializedGradient? gradient1;
    public SerializedGradient? gradient2;

    public static SerializedMinMaxGradient Default => new() { color1 = "ffffff" };

    /// <summary>Takes a parsed JSON value: a colour text or an object.</summary>
    public static SerializedMinMaxGradient Decode(object? json) => Default; // declared only

    public readonly string Encode() => ""; // declared only

    public readonly MinMaxGradient ToMinMaxGradient() => default; // declared only
}
