namespace CornerOffice.Meta;

/// <summary>Presents newly unlocked archetypes.</summary>
public sealed class UnlockScreen : SingletonBehaviour<UnlockScreen>
{
    public bool IsActive { get; private set; }
}
