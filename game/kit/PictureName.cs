namespace Tessaroon;

/// <summary>Shows the name of an icon button when the pointer rests on it.</summary>
public sealed class PictureName : Component, IPointerTarget
{
    public required Func<string> Words { get; init; }
    public string Keys { get; init; } = "";
    public bool IsBeside { get; init; }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => NameBubble.Enter(Object.RectTransform, Words, Keys, IsBeside);
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => NameBubble.Leave(Object.RectTransform);
}
