namespace Tessaroon.Engine;

/// <summary>
/// Processes the picture of the camera on the same object. Effects run in order of addition; disabled ones cost nothing.
/// </summary>
public abstract class CameraEffect : Component
{
    /// <summary>
    /// Draws the source into the destination, mostly through <see cref="Drawing.Blit"/>. Draw into the destination only once,
    /// because both can be the same texture.
    /// </summary>
    public abstract void Render(RenderTexture source, RenderTexture destination);
}
