namespace CornerOffice.Engine;

/// <summary>What one camera sees in one frame, gathered from the renderers.</summary>
internal sealed class FrameData
{
}
