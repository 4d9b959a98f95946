namespace CornerOffice.Presentation;

/// <summary>Holds its animator at one speed, whatever else sets it.</summary>
public sealed class AlterAnimationSpeed : Behaviour
{
    [Authored] private float _newAnimationSpeed = 1.2f;

    private Animator _animator = null!;

    protected override void OnBegin() => _animator = RequireComponent<Animator>();
    protected override void OnFrame() => _animator.Speed = _newAnimationSpeed;
}
