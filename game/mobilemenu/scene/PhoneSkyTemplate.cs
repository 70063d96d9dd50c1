namespace Tessaroon;

/// <summary>The sky behind the phone menu: the usual one in the colours of the selected row, with slow clouds of light.</summary>
internal static class PhoneSkyTemplate
{
    private const float SkylineAspect = 16f / 9;
    private static readonly Material glowMaterial = new("Shapes/Glow");
    private static readonly (Vector2 Position, Vector2 Size)[] clouds =
        [(new(-5.5f, -3.4f), new(13, 6)), (new(4.6f, 3.2f), new(11, 5)), (new(7, -2.2f), new(9, 7))];

    public static void Add(MobileMenuController menu, Camera camera)
    {
        SceneObject sky = BackgroundTemplate.Make(camera);
        menu.backgroundGradient = sky.GetInChildren<SpriteRenderer>()!;
        menu.background = BackgroundTemplate.AddShape(sky.Transform, "Colour", material: null, order: -3);
        menu.background.Add<FillsView>().camera = camera;
        menu.backgrounds = [null, AddSkyline(sky.Transform, camera, "roofs"), AddSkyline(sky.Transform, camera, "waves")];
        menu.backgroundClouds = new SpriteRenderer[clouds.Length];
        for (int i = 0; i < clouds.Length; i++)
        {
            SpriteRenderer cloud = BackgroundTemplate.AddShape(sky.Transform, "Cloud", glowMaterial, order: -2);
            menu.backgroundClouds[i] = cloud;
            cloud.Transform.LocalPosition = new Vector3(clouds[i].Position, 0);
            cloud.Transform.LocalScale = new Vector3(clouds[i].Size, 1);
            cloud.Object.Add(new scrGfxFloat { amplitude = 0.4f, period = 5 + i, useLocalPos = true });
        }
    }

    /// <summary>Adds a skyline along the lower edge of the view. It is only visible in rows whose theme asks for it.</summary>
    private static SpriteRenderer AddSkyline(Transform sky, Camera camera, string picture)
    {
        var view = new SceneObject("Skyline", sky);
        view.Add<FillsView>().camera = camera;
        SpriteRenderer skyline = BackgroundTemplate.AddShape(view.Transform, picture, material: null, order: 1);
        skyline.Sprite = Content.FindSprite($"figures/phone-skies/{picture}")!;
        // The pictures are cropped above the skyline, so calculate the height of the whole drawing from its width.
        float height = skyline.Sprite.Size.X / SkylineAspect;
        skyline.Transform.LocalScale = new Vector3(1 / skyline.Sprite.Size.X, 1 / height, 1);
        skyline.Color = Color.Clear;
        return skyline;
    }
}
