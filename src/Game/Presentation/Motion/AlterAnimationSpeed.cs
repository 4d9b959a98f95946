namespace CornerOffice.Presentation;

/// <summary>Keeps its animator at a fixed speed, even if other code sets another.</summary>
public sealed class AlterAnimationSpeed : Behaviour
{
    [Authored] private float _newAnimationSpeed = 1.2f;

    private Animator _animator = null!;

    protected override void OnBegin() => _animator = RequireComponent<Animator>();
    protected override void OnFrame() => _animator.Speed = _newAnimationSpeed;
}
