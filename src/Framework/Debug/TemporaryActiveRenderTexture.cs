namespace CornerOffice.Framework;

/// <summary>Redirects all drawing to a texture until this object is disposed.</summary>
public sealed class TemporaryActiveRenderTexture : IDisposable
{
    private readonly Texture? _originalRenderTexture = Graphics.Target;

    public TemporaryActiveRenderTexture(Texture? renderTexture) => Graphics.Target = renderTexture;

    public void Dispose() => Graphics.Target = _originalRenderTexture;
}
