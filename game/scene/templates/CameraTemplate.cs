namespace Tessaroon;

/// <summary>
/// Creates the cameras of a scene with planets. For some effects, background and path are drawn into a texture, which the last
/// camera displays. Flashes are attached to the main camera and fill its view.
/// </summary>
public static class CameraTemplate
{
    public static scrCamera Make(Transform parent)
    {
        var main = new SceneObject("Main Camera", parent);
        main.Transform.LocalPosition = new Vector3(0, 0, scrCamera.CameraZ);
        Camera camera = SetUp(main.Add<Camera>(), depth: 0, Layers.MainMask);
        var script = main.Add<scrCamera>();
        AddEffects(main);

        script.camobj = camera;
        script.Bgcamstatic = AddCamera("Static Background Camera", null, -4, Layers.StaticBackgroundMask);
        script.Bgcamstatic.Clear = ClearMode.Color;
        script.BGcam = AddCamera("BGMovingCam", main.Transform, -3, Layers.BackgroundMask);
        script.Overlaycam = AddCamera("Overlay Camera", null, 1, Layers.FinalPictureMask);
        script.quad = AddQuad("Picture", null, Layers.FinalPicture, "Default").Object;
        script.flashPlusRendererFg = AddFlash("Foreground Flash", camera, Layers.Screen, "FgFlash");
        script.flashPlusRendererBg = AddFlash("Background Flash", camera, Layers.BackgroundFlash, "Default");
        AddFlash("Flash", camera, Layers.Screen, "FgFlash").Add<scrFlash>();
        script.SetupRTCam(false);
        return script;
    }

    /// <summary>
    /// Adds most effects that events can apply to the picture, switched off. They run in this order: those that move the picture
    /// come before the filters, so that a filter's own frame and grain stay in place.
    /// </summary>
    private static void AddEffects(SceneObject camera)
    {
        camera.Add<VideoBloom>().Enabled = false;
        camera.Add<ScreenTile>().Enabled = false;
        camera.Add<ScreenScroll>().Enabled = false;
        camera.Add<CameraMotionBlur>().Enabled = false;
        camera.Add<PolarScreen>().Enabled = false;
        foreach (Filter filter in Enum.GetValues<Filter>())
            if (ScreenFilters.Find(ScreenFilters.Prefix + filter) is { } shader) ScreenFilter.AddTo(camera, shader);
        PetalsTemplate.AddTo(camera);
    }

    private static Camera AddCamera(string name, Transform? parent, int depth, int layerMask)
    {
        var owner = new SceneObject(name, parent);
        if (parent == null) owner.Transform.LocalPosition = new Vector3(0, 0, scrCamera.CameraZ);
        return SetUp(owner.Add<Camera>(), depth, layerMask);
    }

    private static Camera SetUp(Camera camera, int depth, int layerMask)
    {
        camera.Depth = depth;
        camera.LayerMask = layerMask;
        camera.Clear = ClearMode.DepthOnly;
        return camera;
    }

    private static MeshRenderer AddFlash(string name, Camera camera, int layer, string sortingLayer)
    {
        MeshRenderer flash = AddQuad(name, camera.Transform, layer, sortingLayer);
        flash.Add<FillsView>().camera = camera;
        flash.Transform.LocalPosition = new Vector3(0, 0, 1);
        flash.Material.SetColor("_Color", Color.Clear);
        return flash;
    }

    private static MeshRenderer AddQuad(string name, Transform? parent, int layer, string sortingLayer)
    {
        var quad = new SceneObject(name, parent) { Layer = layer }.Add<MeshRenderer>();
        quad.Mesh = WhiteSquare.Quad;
        quad.SortingLayerName = sortingLayer;
        return quad;
    }
}
