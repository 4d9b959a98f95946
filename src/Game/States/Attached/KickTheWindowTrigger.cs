namespace CornerOffice.States;

/// <summary>Makes a character attack any pane of glass in front of it.</summary>
public sealed class KickTheWindowTrigger : Behaviour
{
    private const float Range = 2;

    /// <summary>The attack. It must reach the pane, or it is played again and again.</summary>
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
