namespace Tessaroon;

/// <summary>Opens links in the text on its object when they are clicked.</summary>
public sealed class RichTextHyperlinks : Component, IPointerTarget
{
    private Text _text = null!;

    public override void OnCreate()
    {
        _text = Get<Text>()!;
        _text.TakesPointer = _text.IsHitOnlyAtLinks = true;
    }

    public bool OnPointerClick(PointerEvent pointer)
    {
        string? address = _text.LinkAt(new Vector3(pointer.WorldPosition, 0));
        Links.Open(address);
        return address != null;
    }
}
