namespace Tessaroon;

/// <summary>Changes the background's colour and picture (CustomBackground events).</summary>
public sealed class ffxCustomBackgroundPlus : ffxPlusBase
{
    public scrCustomBackgroundSprite custBG = null!;
    public Camera bgCam = null!;
    public TextureManager imgHolder = null!;
    public Color color = Color.Clear;
    public Color imageColor = Color.Clear;
    /// <summary>The picture's name in the level's image cache; empty for none.</summary>
    public string? filePath;
    /// <summary>0 keeps the picture still in the world, 1 moves it with the camera.</summary>
    public Vector2 parallax;
    public bool tiled;
    public bool looping = true;
    public bool fitScreen = true;
    public bool lockRot;
    public bool imageSmoothing = true;
    public float scalingRatio;

    public override void OnCreate()
    {
        base.OnCreate();
        custBG = scnGame.instance.custBG;
        imgHolder = scnGame.instance.imgHolder;
        bgCam = cam.Bgcamstatic;
    }

    public override void Decode(LevelEvent evnt) => color = QelUtils.HexToColor(evnt.GetString("color"));

    /// <summary>
    /// Reads the picture as well as the colour. An event with a picture has two effects, and only the second one shows the
    /// picture.
    /// </summary>
    public void DecodeWithImage(LevelEvent evnt)
    {
        Decode(evnt);
        imageColor = QelUtils.HexToColor(evnt.GetString("imageColor"));
        filePath = evnt.GetString("bgImage");
        bool hasParallax = evnt.info.propertiesInfo["parallax"].CheckIfEnabled(evnt, null);
        parallax = hasParallax ? evnt.GetVector2("parallax") / 100 : Vector2.One;
        var mode = evnt.Get<BgDisplayMode>("bgDisplayMode");
        tiled = mode == BgDisplayMode.Tiled;
        fitScreen = mode != BgDisplayMode.Unscaled;
        scalingRatio = evnt.GetInt("scalingRatio") / 100f;
        looping = evnt.GetBool("loopBG");
        lockRot = evnt.GetBool("lockRot");
        imageSmoothing = evnt.GetBool("imageSmoothing");
    }

    public override void StartEffect()
    {
        bgCam.ClearColor = color.WithAlpha(1);
        if (string.IsNullOrEmpty(filePath)) ClearImage();
        else if (imgHolder.customSprites.TryGetValue(filePath, out TextureManager.CustomSprite? sprite)) ShowImage(sprite);
    }

    private void ClearImage()
    {
        custBG.ClearCustomBG();
        scnGame scene = scnGame.instance;
        bool hasVideo = scene.videoBG is { IsDestroyed: false, Object.IsActive: true };
        scene.editorBG.OrNull()?.SetActive(!hasVideo && scene.levelData.bgShowDefaultBGIfNoImage);
    }

    private void ShowImage(TextureManager.CustomSprite sprite)
    {
        custBG.SetCustomBG(sprite, imageColor, tiled, looping, fitScreen, scalingRatio, lockRot, imageSmoothing);
        custBG.parallax.multiplier = parallax;
        scnGame.instance.editorBG.OrNull()?.SetActive(false);
    }
}
