namespace Tessaroon;

/// <summary>Petals that fall across the picture. They are attached to the camera, so they stay in view.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class FallingPetals : Component
{
    public List<ParticleSystem> petalParticles = [];
    /// <summary>Parent of the particle systems, scaled with the size of the camera's view.</summary>
    public SceneObject? petalsHolder;

    /// <param name="startTime">Seconds for which the petals have already been falling.</param>
    public void TogglePetals(bool enabled, float startTime)
    {
        if (!petalsHolder.Exists()) return;
        petalsHolder.SetActive(enabled);
        if (!enabled) return;
        FitView(petalsHolder);
        foreach (ParticleSystem petals in petalParticles)
        {
            petals.RestartHierarchyAt(startTime);
            petals.Play();
        }
    }

    public void UpdatePetalGravity()
    {
        foreach (ParticleSystem petals in petalParticles) petals.Gravity = petalsHolder!.Transform.LocalScale.X / 10;
    }

    public override void LateUpdate()
    {
        if (petalsHolder is { IsDestroyed: false, ActiveSelf: true } holder) FitView(holder);
    }

    public override void OnDisable() => petalsHolder.OrNull()?.SetActive(false);

    private void FitView(SceneObject holder)
    {
        float scale = Get<Camera>()!.Size / scrCamera.DefaultCameraOrthoSize;
        holder.Transform.LocalScale = new Vector3(scale, scale, 1);
        UpdatePetalGravity();
    }
}
