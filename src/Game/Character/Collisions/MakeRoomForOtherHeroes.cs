namespace CornerOffice.Character;

/// <summary>Makes heroes who have stopped inside one another step apart, so that players can tell them apart.</summary>
public sealed class MakeRoomForOtherHeroes : Behaviour
{
    /// <summary>The distance between two standing heroes at which heads and shoulders can be seen side by side.</summary>
    private const float Room = 0.55f;

    /// <summary>The distance from the hero's present position to the one that the hero steps to.</summary>
    private const float StepLength = 0.1f;

    /// <summary>The distance beside the body at which there must be ground, so that nobody steps off a cabinet.</summary>
    private const float Foothold = 0.5f;

    private const float StandingHeight = 0.9f;

    private CharacterMovement _character = null!;

    protected override void OnCreate() => _character = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        // Where heroes fight each other, they can't get inside one another.
        if (!UnitManager.HasInstance || LevelManager.FriendlyFire || !IsStanding(_character)) return;
        var way = 0;
        foreach (var other in UnitManager.Instance.LivingHeroes)
            if (other != _character.Unit && IsStanding(other.Movement) && IsInOnePlaceWith(other)) way += SideAwayFrom(other);
        if (way != 0) StepTo(Math.Sign(way));
    }

    private static bool IsStanding(CharacterMovement hero) => hero.Enabled && hero.IsIdle() && !hero.Input.HoldingAnyDirection();

    private bool IsInOnePlaceWith(Unit other) => Vector3.Distance(other.Position, _character.Unit.Position) < Room;

    private int SideAwayFrom(Unit other)
    {
        var distance = _character.Unit.X - other.X;
        return distance == 0 ? _character.Unit.ControllingPlayerIndex - other.ControllingPlayerIndex : Math.Sign(distance);
    }

    private void StepTo(int side)
    {
        if (_character.IsInAir(StandingHeight, side * Foothold)) return;
        _character.CharacterPhysics.SetLegCorrection(true, _character.Torso.Position.X + side * StepLength);
    }
}
