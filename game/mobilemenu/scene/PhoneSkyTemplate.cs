namespace Tessaroon;

/// <summary>The sky behind the phone's menu: the usual one in the colours of the row, with slow clouds of light.</summary>
internal static class PhoneSkyTemplate
{
    private static readonly Material light = new("Shapes/Glow");
    private static readonly (Vector2 Place, Vector2 Size)[] clouds =
        [(new(-5.5f, -3.4f), new(13, 6)), (new(4.6f, 3.2f), new(11, 5)), (new(7, -2.2f), new(9, 7))];

    public static void Add(MobileMenuController menu, Camera camera)
    {
        SceneObject sky = BackgroundTemplate.Make(camera);
        menu.backgroundGradient = sky.GetInChildren<SpriteRenderer>()!;
        menu.background = BackgroundTemplate.AddShape(sky.Transform, "Colour", material: null, order: -3);
        menu.background.Add<FillsView>().camera = camera;
        menu.backgrounds = [null];
        menu.backgroundClouds = new SpriteRenderer[clouds.Length];
        for (int i = 0; i < clouds.Length; i++)
        {
            SpriteRenderer cloud = BackgroundTemplate.AddShape(sky.Transform, "Cloud", light, order: -2);
            menu.backgroundClouds[i] = cloud;
            cloud.Transform.LocalPosition = new Vector3(clouds[i].Place, 0);
            cloud.Transform.LocalScale = new Vector3(clouds[i].Size, 1);
            cloud.Object.Add(new scrGfxFloat { amplitude = 0.4f, period = 5 + i, useLocalPos = true });
        }
    }
}
