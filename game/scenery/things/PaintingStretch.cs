namespace Tessaroon;

/// <summary>Enlarges a painting if the window has a wider aspect ratio.</summary>
public sealed class PaintingStretch : Component
{
    private const float Scale = 10;

    public override void OnCreate()
    {
        if (Get<SpriteRenderer>()?.Sprite is not { } picture) return;
        float wider = Window.Aspect / picture.PixelSize.GetRatio();
        if (wider > 1) Transform.LocalScale = Transform.LocalScale with { X = Scale * wider, Y = Scale * wider };
    }
}
