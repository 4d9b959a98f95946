namespace CornerOffice.Enemies;

/// <content>
/// Turns. A crowd that strikes at once leaves nobody a chance, so one strikes while the others keep their distance,
/// shuffle about, and wait until it is their turn.
/// </content>
public sealed partial class EnemyAI
{
    private const float Tolerance = 0.3f;
    private const float Shuffle = 0.35f;
    private const float ShuffleRate = 2.3f;

    /// <summary>How far from its enemy it waits for its turn; 0 for never waiting.</summary>
    [Authored] private float _waitingDistance;

    /// <summary>How long it rests after each blow.</summary>
    [Authored] private FloatRange _restAfterAttack = new(0.3f, 1);

    private float _restUntil;

    /// <summary>Whether it waits, with both eyes on its enemy: it then steps back without turning round.</summary>
    public bool IsWaitingForTurn { get; private set; }

    /// <summary>Whether a blow is on its way.</summary>
    public bool IsStriking => _currentState is EnemyAttackState && _unit.Health.IsAlive && !_movement.IsStunned;

    internal void RestAfterAttack() => _restUntil = Time.Now + _restAfterAttack.ChooseRandom();

    /// <summary>Looks whether it may strike now.</summary>
    internal bool MustWaitForTurn()
    {
        var isNear = _targetUnit != null && _waitingDistance > 0 && MathF.Abs(_targetUnit.X - _unit.X) < _waitingDistance + 1;
        return IsWaitingForTurn = isNear && (Time.Now < _restUntil || UnitManager.Instance.IsBesieged(_targetUnit!, _unit));
    }

    internal void StopWaitingForTurn() => IsWaitingForTurn = false;

    /// <summary>Where it steps to keep its distance: 1 to the right, -1 to the left, 0 for staying.</summary>
    internal int GetStepWhileWaiting(float way)
    {
        // Nobody stands still who is about to fight, and no two move alike.
        var distance = _waitingDistance + Shuffle * MathF.Sin(Time.Now * ShuffleRate + _restUntil * 7);
        var tooFar = MathF.Abs(way) - distance;
        return MathF.Abs(tooFar) < Tolerance ? 0 : SideOf(way) * SideOf(tooFar);
    }
}
