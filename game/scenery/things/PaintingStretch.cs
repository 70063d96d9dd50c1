namespace Tessaroon;

/// <summary>Enlarges a painting if the window has a wider aspect ratio.</summary>
public sealed class PaintingStretch : Component
{
    private const float DefaultScale = 10;

    public override void OnCreate()
    {
        if (Get<SpriteRenderer>()?.Sprite is not { } picture) return;
        float widthFactor = Window.Aspect / picture.SizeInPixels.GetRatio();
        if (widthFactor > 1) Transform.LocalScale = Transform.LocalScale with { X = DefaultScale * widthFactor, Y = DefaultScale * widthFactor };
    }
}
