namespace Tessaroon;

/// <summary>On a button that shows only a picture: its name comes up when the pointer rests on it.</summary>
public sealed class PictureName : Component, IPointerTarget
{
    public required Func<string> Words { get; init; }
    public string Keys { get; init; } = "";
    public bool IsBeside { get; init; }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => NameBubble.Enter(Object.RectTransform, Words, Keys, IsBeside);
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => NameBubble.Leave(Object.RectTransform);
}
