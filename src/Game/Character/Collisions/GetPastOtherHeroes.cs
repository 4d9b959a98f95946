namespace CornerOffice.Character;

/// <summary>
/// Lets a hero pass through another one who has been in the way for a moment. Without this, both would only push each other in a corner
/// or in a crowd of four. A hero who jumps or gets up from a seat passes at once, because an arm or knee of the other would hold them back.
/// In the same way, heroes and the fighters whom they hire pass through each other, but the hired don't pass through one another.
/// </summary>
public sealed class GetPastOtherHeroes : Behaviour
{
    private const float HeldUpSeconds = 0.15f;

    /// <summary>The fraction of the running speed below which a hero counts as held up.</summary>
    private const float HeldUpSpeedM = 0.6f;

    private const float BodyWidth = 0.9f;
    private const float BodyHeight = 1.8f;

    private readonly List<Unit> _passed = [];
    private CharacterMovement _character = null!;
    private float _heldUpTime;

    protected override void OnCreate() => _character = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        if (_passed.Count > 0) ForgetWhomItHasPassed();
        if (!UnitManager.HasInstance || LevelManager.FriendlyFire) return;

        if (_character.IsJumpingUp() || _character.CurrentMovementState is SitOnChairMovementState { IsGettingUp: true })
        {
            PassAllAtHand(UnitManager.Instance.LivingUnits);
            PassAllAtHand(UnitManager.Instance.Corpses);
        }
        var isSlow = Vector3.Dot(_character.Torso.Velocity, _character.Forward) < HeldUpSpeedM * _character.RunSpeed;
        if (!isSlow || !_character.Input.HoldingAnyDirection() || FindWhoIsInTheWay() is not { } other) _heldUpTime = 0;
        else if ((_heldUpTime += Time.Delta) > HeldUpSeconds) Pass(other);
    }

    private void PassAllAtHand(List<Unit> units)
    {
        foreach (var other in units)
            if (IsAtHand(other) && CanPass(other)) Pass(other);
    }

    private Unit? FindWhoIsInTheWay()
    {
        foreach (var other in UnitManager.Instance.LivingUnits)
            if (IsAtHand(other) && CanPass(other) && IsInTheWay(other)) return other;
        return null;
    }

    /// <summary>
    /// Returns whether the character may pass through another one, and hasn't begun to do so yet. Only heroes and the fighters whom they
    /// hire have this component.
    /// </summary>
    private bool CanPass(Unit other)
    {
        if (other == _character.Unit || _passed.Contains(other)) return false;
        return other.Hero is not null || (_character.Unit.Hero is not null && other.GetComponent<GetPastOtherHeroes>() is not null);
    }

    /// <summary>
    /// Returns whether the hero must pass through another one. Heroes at an edge always pass, because one who reaches for the edge would
    /// tear off the one who hangs there.
    /// </summary>
    private bool IsInTheWay(Unit other) =>
        HangsOnEdge(_character) || HangsOnEdge(other.Movement) || (IsAhead(other) && !GoesAlong(other.Movement));

    private static bool HangsOnEdge(CharacterMovement hero) => hero.CurrentMovementState is LedgeGrappleMovementState;

    private bool IsAhead(Unit other) => Vector3.Dot(other.Position - _character.Unit.Position, _character.Forward) > 0;

    /// <summary>
    /// Returns whether the other one moves in the same direction. Then neither passes, so that heroes form a queue at a wall or a door.
    /// </summary>
    private bool GoesAlong(CharacterMovement other) =>
        other.Input.HoldingAnyDirection() && Vector3.Dot(other.Forward, _character.Forward) > 0;

    private bool IsAtHand(Unit other)
    {
        var way = other.Position - _character.Unit.Position;
        return MathF.Abs(way.Y) < BodyHeight && way.WithY(0).Magnitude < BodyWidth;
    }

    private void Pass(Unit other)
    {
        _passed.Add(other);
        IgnoreColliderGroups.IgnoreColliders(GameObject, other.GameObject, ignore: true);
    }

    private void ForgetWhomItHasPassed()
    {
        for (var i = _passed.Count - 1; i >= 0; i--)
        {
            var other = _passed[i];
            if (other != null && IsAtHand(other) && !LevelManager.FriendlyFire) continue;
            if (other != null) IgnoreColliderGroups.IgnoreColliders(GameObject, other.GameObject, ignore: false);
            _passed.RemoveAt(i);
        }
    }
}
