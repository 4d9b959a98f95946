namespace CornerOffice.Character;

/// <content>The cost of a move that misses: a hero loses the combo, and a clumsy enemy stumbles.</content>
public sealed partial class CharacterMovement
{
    // A hit up to this many seconds before the start of a move already counts for the move.
    private const float EarlyHitSeconds = 0.04f;

    /// <summary>A hit up to this many seconds after the end of a move still counts for the move.</summary>
    private const float LateHitSeconds = 0.22f;

    /// <summary>Whether the character stumbles at most once in <see cref="_lessClumsyDelay"/> seconds.</summary>
    [Authored] private bool _lessClumsy;
    [Authored] private float _lessClumsyDelay = 4;

    private float _lastDamageDealtTime;
    private float _lastNearlyDamageDealtTime;
    private float _lastClumsyTime = float.NegativeInfinity;
    private int _missedAttacks;

    public void HasDealtDamageTo(Health health) => _lastDamageDealtTime = Time.Now;
    public void CameCloseToDealingDamageTo(Health health) => _lastNearlyDamageDealtTime = Time.Now;

    /// <summary>Notes a hit on a thing. It does not add to a combo, but does not end it either.</summary>
    public void HasStruckThing() => _lastNearlyDamageDealtTime = Time.Now;

    /// <summary>Makes the current move count as a hit, so that it doesn't end the combo.</summary>
    public void ProtectCombo() => _lastDamageDealtTime = Time.Now + 0.05f;
    public bool HasDealtDamageSince(float time) => time < _lastDamageDealtTime;

    /// <summary>Called at the end of a move, with its length in seconds.</summary>
    public void ConsiderEndingCombo(float moveDuration)
    {
        if (Time.Now - _lastDamageDealtTime <= moveDuration + EarlyHitSeconds) return;
        if (IsHero) StartRoutine(ConsiderEndingComboRoutine(Time.Now - moveDuration));
        else if (TryStumble()) ClumsyMissedEnemyAttack(false);
    }

    /// <summary>Makes the character stumble in the direction in which it leans, now or when the attack is over.</summary>
    public void ClumsyMissedEnemyAttack(bool forcePlayNow)
    {
        var leansForward = (int)Mathf.Sign(_head.WorldCenterOfMass.X - Center.X) == _facingDirection;
        var stumble = leansForward && slipForwardsState != null ? slipForwardsState : slipBackwardsState;
        if (stumble == null) return;

        if (forcePlayNow) TryImposeMovementState(stumble, true);
        else _nextQueuedState = stumble;
        HeadBecomeFragile(true);
    }

    private IEnumerator ConsiderEndingComboRoutine(float start)
    {
        yield return Wait.Seconds(LateHitSeconds);
        if (_lastDamageDealtTime >= start || _lastNearlyDamageDealtTime >= start || !ComboCounterManager.HasInstance) yield break;
        var player = _unit.ControllingPlayer;
        if (player == null || UnitManager.Instance.NumberOfEnemiesOnFloor(_unit, _floor, 1, _unit.Faction) == 0) yield break;

        if (player.Abilities.ComboCounter is { CurrentCombo: > 0 } counter)
        {
            _missedAttacks++;
            if (_missedAttacks > 1 || !PassiveManager.Current.CanMissOneMove(_unit.Hero)) counter.MissAMove();
        }
        player.Abilities.ResetFollowupMoves();
    }

    /// <summary>
    /// Returns whether the character must stumble, because a player has the passive that makes enemies clumsy. If so, it notes the time.
    /// </summary>
    private bool TryStumble()
    {
        if (!PassiveManager.Current.EnemiesAreClumsy()) return false;
        if (_lessClumsy && Time.Now - _lastClumsyTime <= _lessClumsyDelay) return false;
        _lastClumsyTime = Time.Now;
        return true;
    }
}
