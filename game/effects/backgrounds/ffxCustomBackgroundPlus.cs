namespace Tessaroon;

/// <summary>Changes the background's colour and picture (CustomBackground events). The picture is not drawn yet.</summary>
public sealed class ffxCustomBackgroundPlus : ffxPlusBase
{
    public Color color = Color.Clear;
    public Color imageColor = Color.Clear;
    /// <summary>The picture's name in the level's image cache; empty for none.</summary>
    public string? filePath;
    /// <summary>1 moves along with the camera.</summary>
    public Vector2 parallax;
    public bool tiled;
    public bool looping = true;
    public bool fitScreen = true;
    public bool lockRot;
    public bool imageSmoothing = true;
    public float scalingRatio;

    public override void Decode(LevelEvent evnt) => color = QelUtils.HexToColor(evnt.GetString("color"));

    /// <summary>For the effect that brings the event's picture.</summary>
    public void TakeImage(LevelEvent evnt)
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
        cam.Bgcamstatic.ClearColor = color;
        scnGame scene = scnGame.instance;
        bool isBare = string.IsNullOrEmpty(filePath) && scene.videoBG.OrNull() is not { Object.IsActive: true };
        scene.editorBG.OrNull()?.SetActive(isBare && scene.levelData.bgShowDefaultBGIfNoImage);
    }
}
