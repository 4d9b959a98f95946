namespace CornerOffice.Character;

/// <summary>
/// Brings a character back that was thrown out of the level, through a wall, a floor or a ceiling. It would fall for ever, or stand where
/// nobody can reach it, and the run could not end. The character returns to the place where it last stood. Brawls have no such help: who
/// leaves the roof has lost.
/// </summary>
public sealed class ReturnIntoLevel : Behaviour
{
    private const float SecondsBetweenChecks = 0.1f;

    /// <summary>The number of checks in a row that must find the character outside. A limb may be in a wall for a moment.</summary>
    private const int ChecksUntilReturn = 3;

    private const float StandingHeight = 1.1f;

    /// <summary>The fastest vertical movement of a character that rests on something.</summary>
    private const float RestingSpeed = 1;

    private const float LaneDepth = 0.1f;

    /// <summary>There must be ground this far to both sides of the place, so that nobody returns to an edge.</summary>
    private const float Foothold = 0.5f;

    private CharacterMovement _character = null!;
    private (Vector3 position, Quaternion rotation)? _footing;
    private FloorHolder? _home;
    private float _untilCheck;
    private int _checksOutside;

    /// <summary>Whether something else moves the character, such as an elevator, a story or a menu.</summary>
    private bool IsCarried => !_character.Enabled || _character.IsInAnElevator || _character.Torso.IsKinematic
        || !_character.Torso.UseGravity || !LevelManager.LevelIsLoaded
        || (StoryMomentController.PlayingSequence && !StoryMomentController.IsFightForChair);

    private bool IsResting => MathF.Abs(_character.Torso.Velocity.Y) < RestingSpeed;

    private bool IsOutside => LevelLimits.IsOutside(_character.Position) || (LevelLimits.IsAbove(_character.Position) && IsResting)
        || HasLeftItsFloor;

    /// <summary>
    /// Whether the character is a boss who is below the floor where he waited for the heroes. They can't go back there, and can't go on
    /// before he is beaten.
    /// </summary>
    private bool HasLeftItsFloor => _character.Unit.IsBoss && _home != null && _character.Position.Y < _home.Bottom;

    protected override void OnCreate() => _character = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        _untilCheck -= Time.Delta;
        if (_untilCheck > 0) return;
        _untilCheck = SecondsBetweenChecks;
        if (!_character.Health.IsAlive || LevelManager.Level is { isAPvpBrawl: true }) Enabled = false;
        else if (IsCarried || !IsOutside)
        {
            _checksOutside = 0;
            if (!IsCarried && IsGoodFooting()) RememberFooting();
        }
        else if (++_checksOutside >= ChecksUntilReturn && _footing is var (position, rotation)) Return(position, rotation);
    }

    private void RememberFooting()
    {
        _footing = (_character.Position, _character.Torso.Rotation);
        if (_home == null && LevelGenerator.HasInstance) _home = LevelGenerator.Instance.GetFloor(_character.Position.Y);
    }

    private bool IsGoodFooting() => IsResting && (LevelManager.MovingOnXZ || MathF.Abs(_character.Position.Z) < LaneDepth)
        && HasGroundAt(0) && HasGroundAt(Foothold) && HasGroundAt(-Foothold);

    private bool HasGroundAt(float xOffset) => !_character.IsInAir(StandingHeight, xOffset);

    private void Return(Vector3 position, Quaternion rotation)
    {
        Log.Info($"{Name} was outside the level at {_character.Position}");
        _checksOutside = 0;
        // The floor where a hero stood is gone once the others have left it by elevator.
        if (_character.IsHero && Elevator.HighestElevator is { } elevator && elevator.FloorPosition.Y > position.Y)
        {
            TeleportPlayerToHighestElevator.Rescue(_character);
            return;
        }
        TeleportPlayerToHighestElevator.FreeFromGrabs(_character);
        _character.Health.RemoveEmbeddedObjects();
        _character.FallingDamageCalculator.RemoveDamageTriggers();
        _character.FallingDamageCalculator.DisableFor(1);
        Elevator.StandStill(_character);
        _character.CharacterPhysics.TeleportToPosition(rotation, position, stopMotion: true);
        _character.CalculateFloorUsingCenterOfMass();
    }
}
