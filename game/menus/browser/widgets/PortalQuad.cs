namespace Tessaroon;

/// <summary>A level's picture in the round window of a portal. It fills the window and keeps its aspect ratio.</summary>
public sealed class PortalQuad : QuorBase
{
    /// <summary>
    /// Render queue of the picture. It is below the usual 3000, so that the picture is drawn before others in the same sorting
    /// layer and order.
    /// </summary>
    private const int PictureRenderQueue = 2001;

    public bool keepRenderQueue;
    public MeshRenderer meshRenderer => field ??= Get<MeshRenderer>()!;
    public Material material => meshRenderer.Material;

    public override void OnCreate()
    {
        if (!keepRenderQueue) material.RenderQueue = PictureRenderQueue;
    }

    public void SetTexture(Texture? texture)
    {
        if (texture == null)
        {
            Log.Error("texture is null");
            return;
        }
        material.SetTexture("_MainTex", texture);
        Vector3 size = Transform.LocalScale;
        material.SetFloat("_Ratio", (float)texture.Width / texture.Height / (size.X / size.Y));
    }

    public void RemoveTexture() => material.SetTexture("_MainTex", null);
    public Texture? GetTexture() => material.GetTexture("_MainTex");

    /// <summary>Works in real time, so also while the game is paused.</summary>
    public Tween Fade(float alpha, float duration)
    {
        Tweens.Kill(material);
        return material.ColorTo("_Color", Color.White.WithAlpha(alpha), duration).OnRealTime();
    }
}
