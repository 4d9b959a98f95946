using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>
/// Draws over the finished picture, so that its colours stay exact. The framebuffer still knows how far the scene's things
/// are: what stands in the world can test against it with the main camera's <see cref="Camera.ViewProjection"/>.
/// </summary>
internal interface IOverlay
{
    void Draw(GL gl, Images images, int width, int height);
}
