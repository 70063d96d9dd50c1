namespace Tessaroon;

/// <summary>Opens links in the text on its object when they are clicked.</summary>
public sealed class scrClickableTextmesh : Component, IPointerTarget
{
    bool IPointerTarget.OnPointerClick(PointerEvent pointer)
    {
        if (Get<Text>()?.LinkAt(new Vector3(pointer.Position, 0)) is not { } link) return false;
        Links.Open(link);
        return true;
    }
}
