namespace CornerOffice.Presentation;

/// <summary>
/// Marks an effect that plays once. Despite its name, it doesn't destroy the effect: <see cref="DestroyAfterTime"/> does.
/// </summary>
public sealed class DestroyOnAnimationComplete : Behaviour
{
    public Animator? Animator { get; private set; }

    protected override void OnBegin() => Animator = GetComponent<Animator>();
}
