namespace CornerOffice.Character;

/// <summary>
/// Frees a character that is stuck in a floor or a ceiling. It lets the stuck parts pass through, and pulls the character out.
/// </summary>
public sealed class SaveCharacterFromDematerialization : Behaviour
{
    private const int Up = 1, Down = -1;
    private const int StuckStepsBeforeSave = 4;

    /// <summary>
    /// The number of physics steps between two checks while the character is free. Each check takes about a dozen physics queries.
    /// </summary>
    private const int StepsBetweenChecks = 8;

    private const float DragSeconds = 0.4f;
    private const float DragSpeed = 8;
    private const float InwardSpeed = 3;
    private const float WallMargin = 0.3f;

    /// <summary>
    /// Seconds after the start of a rescue in which another rescue counts as a repetition. After a few repetitions, the character is pulled
    /// in the other direction.
    /// </summary>
    private const float RetrySeconds = 0.7f;

    // Heights within a storey. Between the two, nobody can be stuck.
    private const float NearFloor = 1.6f;
    private const float NearCeiling = 2.4f;

    private readonly List<Collider> _turnedOffColliders = [];
    private CharacterMovement _character = null!;
    private int _brokenCharacterFrames;
    private int _steps;
    private int _draggingDirection;
    private int _recentSaveCount;
    private float _draggingTime;
    private float _lastSaveTime = float.NegativeInfinity;

    private bool IsTornApart => _character.SomeBodyPartsAreOnDifferentFloors() || _character.SomeBodyPartsAreInsideFloor();

    /// <summary>
    /// Whether the character is not checked. A disabled <see cref="CharacterMovement"/> does not know its storey, and a corpse lies so flat
    /// that it would count as stuck and be pulled up again and again.
    /// </summary>
    private bool IsExempt => !_character.Enabled || !_character.Health.IsAlive
        || _character.IsClimbingLadder() || _character.IsGuaranteeingLadderClimb || _character.IsWalkingOnXZPlane;

    protected override void OnCreate() => _character = RequireComponent<CharacterMovement>();

    protected override void OnPhysicsStep()
    {
        if (IsExempt) TurnCollidersBackOn();
        else if (_draggingTime > 0) Drag();
        else if (_brokenCharacterFrames > 0 || ++_steps % StepsBetweenChecks == 0) Check();
    }

    private void Check()
    {
        if (!IsTornApart) TurnCollidersBackOn();
        else ConsiderSaving();
    }

    private void ConsiderSaving()
    {
        var height = Mathf.Repeat(_character.Position.Y, FloorHolder.StoreyHeight);
        if (height is >= NearFloor and <= NearCeiling) return;
        var wayOut = height > NearCeiling ? Down : Up;
        if (!IsStuck(wayOut) || ++_brokenCharacterFrames < StuckStepsBeforeSave) return;

        _character.FindBodyPartsInsideGroundOrOnOtherFloor(_turnedOffColliders);
        _turnedOffColliders.RemoveAll(static collider => !collider.Enabled);
        if (_turnedOffColliders.Count == 0) return;
        if (wayOut == Down) Log.Info($"Downward Turn off colliders {Name} {_recentSaveCount} {height}");
        TurnOffColliders();

        // If a few tries in one direction don't help, the other direction is tried.
        _recentSaveCount = Time.Now - _lastSaveTime < RetrySeconds ? _recentSaveCount + 1 : 1;
        _draggingDirection = _recentSaveCount % 10 <= 4 ? wayOut : -wayOut;
        _draggingTime = DragSeconds;
        _lastSaveTime = Time.Now;
    }

    private bool IsStuck(int wayOut)
    {
        var center = _character.Position.WithZ(0);
        var away = Vector3.Up * wayOut;
        return _character.SomeBodyPartsAreInsideFloor() || Physics.CheckSphere(center, 0.1f, LayerMasks.Ground)
            || Physics.SphereCast(center + away * 0.3f, 0.1f, -away, out _, 0.5f, LayerMasks.Ground);
    }

    private void Drag()
    {
        _draggingTime -= Time.Delta;
        var torso = _character.Torso;
        torso.Velocity = torso.Velocity.WithY(Mathf.Lerp(torso.Velocity.Y, DragSpeed * _draggingDirection, Mathf.Clamp01(Time.Delta * 20)));
        KeepInsideWalls();
        if (_draggingTime <= 0 || !IsTornApart) TurnCollidersBackOn();
    }

    /// <summary>Keeps the character between the side walls, since it could drift out without its colliders.</summary>
    private void KeepInsideWalls()
    {
        var outward = Mathf.Sign(_character.Position.X);
        if (!_character.WouldBeLostAt(_character.Position.PlusX(outward * WallMargin))) return;
        _character.AddVelocityToAllBodies(Vector3.Right * (-outward * InwardSpeed - _character.Torso.Velocity.X));
    }

    private void TurnOffColliders()
    {
        foreach (var collider in _turnedOffColliders) collider.Enabled = false;
    }

    private void TurnCollidersBackOn()
    {
        foreach (var collider in _turnedOffColliders)
            if (collider != null) collider.Enabled = true;
        _turnedOffColliders.Clear();
        (_draggingTime, _brokenCharacterFrames) = (0, 0);
    }
}
