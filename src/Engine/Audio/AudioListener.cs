namespace CornerOffice.Engine;

/// <summary>The ears: sounds are near or far, left or right of this object. Put it on the main camera.</summary>
public sealed class AudioListener : Behaviour
{
}
