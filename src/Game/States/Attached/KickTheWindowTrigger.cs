namespace CornerOffice.States;

/// <summary>Has a character go for any pane of glass that it comes to face.</summary>
public sealed class KickTheWindowTrigger : Behaviour
{
    private const float Range = 2;

    /// <summary>It must reach the pane, or it is played again and again.</summary>
    [Authored] private CharacterMovementState _triggeredMovementState = null!;
    [Authored] private bool _forceInterrupt = true;

    private CharacterMovement _movement = null!;

    protected override void OnCreate() => _movement = RequireComponent<CharacterMovement>();

    protected override void OnPhysicsStep()
    {
        if (!_movement.Enabled || !_movement.Health.IsAlive) return;
        if (!Physics.Raycast(_movement.Position, Vector3.Right * _movement.FacingDirection, out var hit, Range, LayerMasks.Solid)) return;
        if (hit.Collider.GetComponent<GlassShatter>() != null) _movement.PlayMovementState(_triggeredMovementState, _forceInterrupt);
    }
}
