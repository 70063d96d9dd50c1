namespace Tessaroon;

/// <summary>A tile or planet that stands in a level as a decoration.</summary>
public abstract class scrObjectDecoration : scrDecoration
{
    public ObjectDecorationType objectType;
    public scrFloor? floor;
}
