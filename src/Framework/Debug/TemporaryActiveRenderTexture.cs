namespace CornerOffice.Framework;

/// <summary>Makes all drawing go to a texture until it is disposed.</summary>
public sealed class TemporaryActiveRenderTexture : IDisposable
{
    private readonly Texture? _originalRenderTexture = Graphics.Target;

    public TemporaryActiveRenderTexture(Texture? renderTexture) => Graphics.Target = renderTexture;

    public void Dispose() => Graphics.Target = _originalRenderTexture;
}
