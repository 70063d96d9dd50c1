namespace Tessaroon;

/// <summary>Zooms the view and moves it to selected tiles and decorations. The editor uses the game's camera.</summary>
public sealed partial class scnEditor
{
    private const float MinZoom = 0.5f, MaxZoom = 15, ZoomSeconds = 0.1f, JumpSeconds = 0.4f, SelectSeconds = 0.3f;
    private const float ZoomPerWheelStep = 0.3f;

    public Camera camera = null!;
    /// <summary>The zoom factor that the camera is approaching.</summary>
    public float camUserSizeMultiplier = 1;
    private Tween? anchorZoomTween;

    /// <param name="anchorAtPointer">Whether the point under the pointer stays in place. Ignored during play.</param>
    public void ZoomCamera(float delta, bool anchorAtPointer, bool instant)
    {
        camUserSizeMultiplier = Math.Clamp(camUserSizeMultiplier - ZoomPerWheelStep * delta, MinZoom, MaxZoom);
        if (playMode || !anchorAtPointer) ZoomAtCentre(instant);
        else ZoomAtPointer(instant);
    }

    private void DoCameraJump(Vector3 targetPos)
    {
        Tweens.Kill(camera.Transform);
        MoveCamera(targetPos, JumpSeconds, Ease.OutCubic);
    }

    private void MoveCameraToFloor(scrFloor floor) =>
        MoveCamera(floor.Transform.Position.xy().WithZ(scrCamera.CameraZ), SelectSeconds, Ease.OutQuad);

    public void GoToDecoration(LevelEvent levelEvent) => MoveCameraToDecoration(levelEvent);

    /// <summary>Centres the decoration, whatever its parallax, unless it is fixed to the screen.</summary>
    private void MoveCameraToDecoration(LevelEvent levelEvent)
    {
        if (scrDecorationManager.GetDecoration(levelEvent).OrNull() is not { IsPlacedOnScreen: false } decoration) return;
        // The positions of invisible decorations aren't updated when the view moves.
        decoration.UpdatePosition();
        Vector2 parallaxOffset = (camera.Transform.Position - decoration.parallax.posCamAtStart).xy() * decoration.ParallaxFactor;
        DoCameraJump((decoration.Transform.Position.xy() - parallaxOffset).WithZ(scrCamera.CameraZ));
    }

    private void MoveCamera(Vector3 position, float seconds, Ease ease)
    {
        Transform view = camera.Transform;
        Tweens.To(() => view.Position, value => view.Position = value, position, seconds)
            .WithTarget(view).WithEase(ease).OnRealTime();
    }

    private void ZoomAtCentre(bool instant)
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
            UpdateZoom();
            return;
        }
        // Begin with this frame's time: a touchpad replaces the tween in each frame, so it would otherwise stay at its start.
        anchorZoomTween = Tweens.To(() => progress, value => progress = value, 1f, ZoomSeconds)
            .WithEase(Ease.OutQuad).OnRealTime().OnStep(UpdateZoom).Seek(Time.RealDelta);

        void UpdateZoom()
        {
            Vector3 pointerBefore = camera.ScreenToWorld(Input.MousePosition);
            view.userSizeMultiplier = start + (camUserSizeMultiplier - start) * progress;
            view.UpdateSize();
            camera.Transform.Position += pointerBefore - camera.ScreenToWorld(Input.MousePosition);
        }
    }
}
