namespace Tessaroon;

/// <summary>What an object decoration looks like.</summary>
public enum ObjectDecorationType
{
    Floor,
    Planet,
}
