namespace Tessaroon;

/// <summary>
/// The colours of particles as stored in level files. The mode determines which colours and gradients are used; the others are
/// kept in case the author changes it back.
/// </summary>
public struct SerializedMinMaxGradient
{
    public MinMaxGradientMode mode;
    /// <summary>Hexadecimal without "#", in the original case.</summary>
    public string? color1, color2;
    public SerializedGradient? gradient1, gradient2;

    public static SerializedMinMaxGradient Default => Decode("ffffff");

    /// <summary>Reads a parsed JSON value, either a colour or an object.</summary>
    public static SerializedMinMaxGradient Decode(object? json) => GradientJson.ReadMinMax(json);

    public readonly string Encode() => GradientJson.Write(this);

    public readonly MinMaxGradient ToMinMaxGradient() => mode switch
    {
        MinMaxGradientMode.Color => new MinMaxGradient(QelUtils.HexToColor(color1)),
        MinMaxGradientMode.Gradient => new MinMaxGradient(Gradient(gradient1)),
        MinMaxGradientMode.TwoColors => new MinMaxGradient(QelUtils.HexToColor(color1), QelUtils.HexToColor(color2)),
        MinMaxGradientMode.TwoGradients => new MinMaxGradient(Gradient(gradient1), Gradient(gradient2)),
        MinMaxGradientMode.RandomColor => new MinMaxGradient(Gradient(gradient1)) with { Mode = MinMaxGradientMode.RandomColor },
        _ => throw new InvalidOperationException($"There is no way to colour particles with the number {(int)mode}"),
    };

    /// <summary>Files edited by hand may lack a gradient that their mode uses. White is then used instead.</summary>
    private static Gradient Gradient(SerializedGradient? stored) => stored.GetValueOrDefault().ToGradient();
}
