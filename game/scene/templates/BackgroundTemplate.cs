namespace Tessaroon;

/// <summary>
/// Creates the backgrounds of levels. The default one, for levels without a picture, is a dark sky with a soft light, faint
/// orbits and some stars.
/// </summary>
public static class BackgroundTemplate
{
    public const int SkyOrder = -1;
    private const int StarCount = 230;
    private static readonly Material discMaterial = new("Shapes/Disc"), orbitMaterial = new("Scenery/Orbits");
    private static readonly float[] starSizes = [0.022f, 0.022f, 0.036f, 0.053f];

    public static SceneObject Make(Camera staticCamera)
    {
        var background = new SceneObject("Default Background");
        var sky = background.Add<ParallaxSky>();
        sky.staticCamera = staticCamera;
        AddSky(background, staticCamera);
        sky.orbits = AddOrbits(background.Transform);
        sky.stars = new SceneObject("Stars", background.Transform).Transform;
        var random = new Random(4);
        for (int i = 0; i < StarCount; i++) AddStar(sky.stars, random);
        background.Add<TutorialBackground>();
        return background;
    }

    /// <summary>
    /// Creates the renderers for a level's own picture: one for the picture, and eight around it for when it loops.
    /// </summary>
    public static scrCustomBackgroundSprite MakePicture()
    {
        SceneObject picture = AddPicture("Background Picture", null).Object;
        picture.Add<scrParallax>();
        var background = picture.Add<scrCustomBackgroundSprite>();
        background.loopCoords = [new(-1, -1), new(0, -1), new(1, -1), new(-1, 0), new(1, 0), new(-1, 1), new(0, 1), new(1, 1)];
        background.loopSprites = Array.ConvertAll(background.loopCoords, _ => AddPicture("Copy", picture.Transform));
        return background;
    }

    public static StillScenery MakeStillScenery(Camera staticCamera)
    {
        SpriteRenderer picture = AddPicture("Still Scenery", null);
        picture.Object.Layer = Layers.StaticBackground;
        picture.SortingOrder = 1;
        var scenery = picture.Add<StillScenery>();
        (scenery.picture, scenery.camera) = (picture, staticCamera);
        return scenery;
    }

    /// <summary>Creates the background video. It is behind everything else, and hidden until a level has a video.</summary>
    public static VideoPlayer MakeVideo(Camera staticCamera)
    {
        var video = new SceneObject("Background Video") { Layer = Layers.StaticBackground };
        var screen = video.Add<MeshRenderer>();
        screen.Mesh = WhiteSquare.Quad;
        screen.SharedMaterial = new Material("Scenery/Video");
        screen.SortingLayerName = "Bg";
        screen.SortingOrder = -2;
        screen.Enabled = false;
        video.Add<FillsView>().camera = staticCamera;
        video.SetActive(false);
        return video.Add<VideoPlayer>();
    }

    /// <summary>Adds a picture behind the path and the background flash.</summary>
    private static SpriteRenderer AddPicture(string name, Transform? parent)
    {
        var renderer = new SceneObject(name, parent) { Layer = Layers.Background }.Add<SpriteRenderer>();
        renderer.SortingLayerName = "Bg";
        return renderer;
    }

    private static void AddSky(SceneObject background, Camera staticCamera)
    {
        SpriteRenderer sky = AddShape(background.Transform, "opt_background_tile", new Material("Scenery/Sky"), SkyOrder);
        sky.Color = Palette.Plum;
        sky.Add<FillsView>().camera = staticCamera;
        staticCamera.ClearColor = Palette.Ink;
    }

    /// <summary>
    /// Adds the orbits. Create the sky before them: both have the same sorting order, so the newer one is drawn in front.
    /// </summary>
    public static Transform AddOrbits(Transform? parent)
    {
        var orbits = new SceneObject("Orbits", parent) { Layer = Layers.StaticBackground }.Add<MeshRenderer>();
        orbits.Mesh = OrbitMesh.Mesh;
        orbits.SharedMaterial = orbitMaterial;
        orbits.SortingLayerName = "Bg";
        orbits.SortingOrder = SkyOrder;
        return orbits.Transform;
    }

    private static void AddStar(Transform stars, Random random)
    {
        SpriteRenderer star = AddShape(stars, "opt_tutorial_star", discMaterial, 0);
        var fieldPosition = new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
        star.Transform.LocalPosition = new Vector3(fieldPosition * ParallaxSky.StarFieldSize, 0);
        star.Transform.LocalScale = new Vector3(starSizes[random.Next(starSizes.Length)]);
        star.Color = Color.White.WithAlpha(0.12f + 0.33f * random.NextSingle());
    }

    /// <summary>Adds a shape for the background camera that doesn't move.</summary>
    public static SpriteRenderer AddShape(Transform parent, string name, Material? material, int order)
    {
        SpriteRenderer shape = WorldParts.Shape(parent, name, material, order, "Bg");
        shape.Object.Layer = Layers.StaticBackground;
        return shape;
    }
}
