namespace Tessaroon;

/// <summary>Zooms the view and moves it to selected tiles and decorations. The editor uses the game's camera.</summary>
public sealed partial class scnEditor
{
    private const float MinZoom = 0.5f, MaxZoom = 15, ZoomSeconds = 0.1f, JumpSeconds = 0.4f, SelectSeconds = 0.3f;
    /// <summary>Change of the zoom factor per step of the mouse wheel.</summary>
    private const float ScrollSpeed = 0.3f;

    public Camera camera = null!;
    /// <summary>The zoom factor that the camera is approaching.</summary>
    public float camUserSizeMultiplier = 1;
    private Tween? anchorZoomTween;

    /// <param name="anchorAtPointer">Whether the point under the pointer stays in place. Ignored during play.</param>
    public void ZoomCamera(float delta, bool anchorAtPointer, bool instant)
    {
        camUserSizeMultiplier = Math.Clamp(camUserSizeMultiplier - ScrollSpeed * delta, MinZoom, MaxZoom);
        if (playMode || !anchorAtPointer) ZoomPlainly(instant);
        else ZoomAtPointer(instant);
    }

    public void DoCameraJump(Vector3 targetPos)
    {
        Tweens.Kill(camera.Transform);
        MoveCamera(targetPos, JumpSeconds, Ease.OutCubic);
    }

    public void MoveCameraToFloor(scrFloor floor) =>
        MoveCamera(floor.Transform.Position.xy().WithZ(scrCamera.CameraZ), SelectSeconds, Ease.OutQuad);

    public void GoToDecoration(LevelEvent levelEvent) => MoveCameraToDecoration(levelEvent);

    /// <summary>Centres the decoration, whatever its parallax, unless it is fixed to the screen.</summary>
    public void MoveCameraToDecoration(LevelEvent levelEvent)
    {
        if (scrDecorationManager.GetDecoration(levelEvent).OrNull() is not { IsOnScreen: false } decoration) return;
        // The positions of invisible decorations aren't updated when the view moves.
        decoration.UpdatePosition();
        Vector2 way = (camera.Transform.Position - decoration.parallax.posCamAtStart).xy() * decoration.ShareOfCameraWay;
        DoCameraJump((decoration.Transform.Position.xy() - way).WithZ(scrCamera.CameraZ));
    }

    private void MoveCamera(Vector3 place, float seconds, Ease ease)
    {
        Transform view = camera.Transform;
        Tweens.To(() => view.Position, value => view.Position = value, place, seconds)
            .WithTarget(view).WithEase(ease).OnRealTime();
    }

    private void ZoomPlainly(bool instant)
    {
        scrCamera view = controller.camy;
        if (instant) view.userSizeMultiplier = camUserSizeMultiplier;
        else
            Tweens.To(() => view.userSizeMultiplier, value => view.userSizeMultiplier = value, camUserSizeMultiplier, ZoomSeconds)
                .WithEase(Ease.OutQuad).OnRealTime();
    }

    private void ZoomAtPointer(bool instant)
    {
        scrCamera view = controller.camy;
        float start = view.userSizeMultiplier, progress = 0;
        anchorZoomTween?.Kill();
        if (instant)
        {
            progress = 1;
            Step();
            return;
        }
        anchorZoomTween = Tweens.To(() => progress, value => progress = value, 1f, ZoomSeconds)
            .WithEase(Ease.OutQuad).OnRealTime().OnStep(Step);

        void Step()
        {
            Vector3 before = camera.ScreenToWorld(Input.MousePosition);
            view.userSizeMultiplier = start + (camUserSizeMultiplier - start) * progress;
            view.UpdateSize();
            camera.Transform.Position += before - camera.ScreenToWorld(Input.MousePosition);
        }
    }
}
