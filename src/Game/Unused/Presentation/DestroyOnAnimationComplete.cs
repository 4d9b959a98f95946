namespace CornerOffice.Presentation;

/// <summary>Marks an effect that plays once. It only knows its animator: a <see cref="DestroyAfterTime"/> does the removing.</summary>
public sealed class DestroyOnAnimationComplete : Behaviour
{
    public Animator? Animator { get; private set; }

    protected override void OnBegin() => Animator = GetComponent<Animator>();
}
