/*
 * Render sends the size of the picture to the shader, lets the subclass add its own values through
 * SetValues, and then draws the source through the material.
 */
namespace Tessaroon;

/// <summary>Redraws the picture of a camera through one shader.</summary>
public abstract class ScreenShader(string shaderName) : CameraEffect
{
    private static readonly int screenResolutionId = Shader.PropertyId("_ScreenResolution");

    public readonly Shader SCShader = Shader.Find(shaderName);
    private Material? SCMaterial;

    /// <summary>
    /// Created on first use and dropped by OnDisable. Values set on it are lost then, which is why
    /// subclasses send theirs again in SetValues at each Render.
    /// </summary>
    public Material material => SCMaterial ??= new Material(SCShader);

    public override void OnDisable() => SCMaterial = null;

    public override void Render(RenderTexture source, RenderTexture destination)
    {
        material.SetVector(screenResolutionId, new Vector4(source.Width, source.Height, 0, 0));
        SetValues(material);
        Drawing.Blit(source, destination, material);
    }

    protected virtual void SetValues(Material material) { }
}
