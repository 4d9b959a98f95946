namespace CornerOffice.Units;

/// <summary>Teleports a hero who fell off the screen, or was left on a lower floor, to the highest elevator that was reached.</summary>
public sealed class TeleportPlayerToHighestElevator : Behaviour
{
    private const float CheckSeconds = 0.15f;
    private const float RestAfterRescueSeconds = 2;
    private const float ScreenMargin = 2;
    private const float FastFallSpeed = 13;
    private const float GrabRange = 1.6f;

    private CharacterMovement _character = null!;
    private float _checkCounter;

    /// <summary>
    /// Whether the hero is below the floor of the highest elevator. Only the elevator leads up to that floor, so the hero needs help even
    /// while still on the screen.
    /// </summary>
    private bool IsLeftBelow => _character.Floor < Elevator.HighestFloor;

    protected override void OnCreate()
    {
        _character = RequireComponent<CharacterMovement>();
        _checkCounter = Random.Range(0, CheckSeconds);
    }

    protected override void OnFrame()
    {
        _checkCounter += Time.Delta;
        if (_checkCounter < 0.1f) return;
        _checkCounter -= CheckSeconds;
        if (!_character.Health.IsAlive) Enabled = false;
        else if (NeedsRescue())
        {
            Rescue(_character);
            _checkCounter -= RestAfterRescueSeconds;
        }
    }

    /// <summary>
    /// Teleports a hero to the highest elevator. Opponents who hold the hero let go first, unless their grip can't be broken.
    /// </summary>
    public static void Rescue(CharacterMovement hero)
    {
        FreeFromGrabs(hero);
        Elevator.TeleportToHighestElevator(hero);
    }

    /// <summary>Makes all opponents near a character let go, unless their grip can't be broken.</summary>
    public static void FreeFromGrabs(CharacterMovement character)
    {
        var released = new HashSet<CharacterMovement>();
        var opponents = character.IsHero ? LayerMasks.Enemy : LayerMasks.Player;
        foreach (var collider in Surroundings.InSphere(character.Unit.Position, GrabRange, opponents))
            if (collider.GetComponentInParent<CharacterMovement>() is { } other && released.Add(other)) other.ReleaseGrab(forced: false);
    }

    private bool NeedsRescue()
    {
        if (!CameraManager.HasInstance || _character.IsInAnElevator || Elevator.HighestElevator is not { } elevator) return false;
        if (VictoryScreen.IsWon && !StoryMomentController.IsFightForChair) return false;
        if (elevator.Transform.Position.Y <= _character.Position.Y) return false;
        return IsLeftBelow || (IsLost(CameraManager.Instance) && IsOutOfReach(CameraManager.Instance));
    }

    private bool IsLost(CameraManager view)
    {
        var place = _character.Position;
        if (place.Y < view.MinY - ScreenMargin) return true;
        return !view.IsOnScreen(place, ScreenMargin, ScreenMargin) && place.Y < view.MaxY && _character.IsInAir(6, xOffset: 0);
    }

    private bool IsOutOfReach(CameraManager view) => !view.IsOnScreen(_character.Position, xBuffer: 100, ScreenMargin)
        || _character.Torso.Velocity.Y < -FastFallSpeed || _character.IsInAir(4, xOffset: 0);
}
