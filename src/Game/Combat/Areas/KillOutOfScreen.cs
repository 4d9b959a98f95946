namespace CornerOffice.Combat;

/// <summary>
/// Kills a character that can't come back into play. Such a character is below the highest elevator in which heroes have arrived, or below
/// the lowest floor if they have used no elevator. It is also either frozen out of view or lost far below the screen.
/// </summary>
public sealed class KillOutOfScreen : Behaviour
{
    private const float CheckSeconds = 0.15f;
    private const float LowestWithoutTower = -2;
    private const float FarBelowScreen = 6;
    private const float PlungeSpeed = 12;

    private CharacterMovement _character = null!;
    private float _untilCheck;

    private static float LowestInPlay
    {
        get
        {
            if (Elevator.HighestElevator is { } elevator) return elevator.FloorPosition.Y;
            return LevelGenerator.HasInstance ? LevelGenerator.Instance.LowestFloorWorldY : LowestWithoutTower;
        }
    }

    protected override void OnBegin()
    {
        _character = RequireComponent<CharacterMovement>();

        // The checks are spread, so that a crowd is not checked in one frame.
        _untilCheck = InstanceId % 10 * CheckSeconds / 15;
    }

    protected override void OnFrame()
    {
        _untilCheck -= Time.Delta;
        if (_untilCheck > 0) return;
        _untilCheck += CheckSeconds;

        if (!_character.Health.IsAlive) Enabled = false;
        else if (_character.Position.Y < LowestInPlay && CameraManager.HasInstance) Check(CameraManager.Instance);
    }

    private void Check(CameraManager view)
    {
        var place = _character.Position;
        if (_character.CharacterPhysics.IsFrozen && (place.Y < view.MinY || !view.IsOnScreen(place, xBuffer: 1, yBuffer: 33)))
        {
            Kill("frozen character");
            return;
        }
        var isLost = _character.Torso.Velocity.Y < -PlungeSpeed || !view.IsOnScreen(place, xBuffer: -3, yBuffer: 100);
        if (isLost && place.Y < view.MinY - FarBelowScreen) Kill("character");
    }

    /// <summary>
    /// Kills the character if it is a boss, or if a hero was the last to harm it. Any other character is only removed, so that it brings no
    /// experience.
    /// </summary>
    private void Kill(string kind)
    {
        if (_character.Unit.IsBoss || _character.Health.LastUnitToCauseDamage is { Hero: not null })
            _character.Health.TakeDamage(new(owner: null, _character.Health.CurrentHealth, DamageType.OutOfBounds, data: null));
        else Destroy(GameObject);
        Log.Info($"[KILLOUTOFSCREEN] - Killing {kind} \"{Name}\" because is out of screen");
    }
}
