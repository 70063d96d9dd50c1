namespace Tessaroon;

/// <summary>Cherry petals that drift down in front of the camera: a few near ones, more behind them.</summary>
public static class PetalsTemplate
{
    private const int PictureSize = 64, PictureCount = 4;
    /// <summary>The petals start above the view, over a width that is enough for wide windows.</summary>
    private const float EmitterWidth = 32, EmitterY = 6.5f;

    private static readonly Color paleColor = Color.Hex("FFE3EC"), roseColor = Color.Hex("F79DBB");
    private static readonly Texture petalTexture = new(PictureSize * PictureCount, PictureSize, DrawPetals, "Petals") { HasMipmaps = true };

    public static FallingPetals AddTo(SceneObject camera)
    {
        var petals = new FallingPetals { Enabled = false, petalsHolder = new SceneObject("Petals", camera.Transform) };
        petals.petalsHolder.SetActive(false);
        petals.petalsHolder.Transform.LocalPosition = new Vector3(0, 0, 1);
        petals.petalParticles = [AddLayer(petals.petalsHolder, 1, size: 0.2f, speed: 0.8f, 9),
            AddLayer(petals.petalsHolder, 2, size: 0.36f, speed: 1.3f, 4)];
        camera.Add(petals);
        return petals;
    }

    private static ParticleSystem AddLayer(SceneObject holder, int seed, float size, float speed, float perSecond)
    {
        var layer = new SceneObject("Layer", holder.Transform).Add<ParticleSystem>();
        layer.Transform.LocalPosition = new Vector3(0, EmitterY, 0);
        layer.Sprite = new Sprite(petalTexture, pixelsPerUnit: PictureSize);
        layer.Sheet = (PictureCount, 1);
        layer.SortingLayerName = "FgFlash";
        layer.SortingOrder = seed - 10;
        layer.PlaysOnStart = false;
        // Always create the same petals, because a fade restarts them in every frame.
        layer.Seed = seed;
        layer.Shape = EmitterShape.Rectangle;
        layer.ShapeScale = new Vector2(EmitterWidth, 1);
        layer.ParticlesPerSecond = perSecond;
        layer.StartLifetimeSeconds = 2 * EmitterY / speed;
        layer.StartSize = MinMaxCurve.Between(0.7f * size, 1.2f * size);
        layer.StartColor = new MinMaxGradient(paleColor, roseColor);
        layer.StartTurnDeg = MinMaxCurve.Between(0, 360);
        layer.TurnSpeedDeg = MinMaxCurve.Between(-70, 70);
        layer.VelocityX = MinMaxCurve.Between(-0.7f * speed, 0.2f * speed);
        layer.VelocityY = MinMaxCurve.Between(-1.3f * speed, -0.8f * speed);
        return layer;
    }

    /// <summary>Paints a petal with a notch four times: first from the front, then more and more from the side.</summary>
    private static byte[] DrawPetals()
    {
        const int width = PictureSize * PictureCount;
        var pixels = new byte[width * PictureSize * 4];
        for (int i = 0; i < width * PictureSize; i++)
        {
            int column = i % width;
            float slant = 1 - 0.2f * (column / PictureSize);
            var position = new Vector2(column % PictureSize + 0.5f, i / width + 0.5f) / PictureSize * 2 - Vector2.One;
            position.X /= slant;
            float edgeDistance = DistanceToEdge(position) * slant * PictureSize / 2;
            float shade = 0.86f + 0.14f * Numbers.Clamp01(0.5f + 0.8f * position.Y - 0.5f * MathF.Abs(position.X));
            pixels[4 * i] = 255;
            pixels[4 * i + 1] = pixels[4 * i + 2] = (byte)(255 * shade);
            pixels[4 * i + 3] = (byte)(255 * Numbers.Clamp01(0.5f - edgeDistance));
        }
        return pixels;
    }

    /// <summary>Approximate distance from the petal's edge; negative inside.</summary>
    private static float DistanceToEdge(Vector2 position)
    {
        float halfWidth = 0.62f * MathF.Sin(MathF.PI * MathF.Pow(Numbers.Clamp01((position.Y + 0.9f) / 1.9f), 0.75f));
        float notch = 0.75f + 0.5f * MathF.Abs(position.X) - position.Y;
        return MathF.Max(MathF.Abs(position.X) - halfWidth, -notch);
    }
}
