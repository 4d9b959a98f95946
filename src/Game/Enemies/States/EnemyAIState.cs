namespace CornerOffice.Enemies;

/// <summary>
/// A state of an AI. The asset itself never runs: each AI creates a copy, and <see cref="prefab"/> is the asset that was copied. A state
/// may replace itself in any of its methods.
/// </summary>
public abstract class EnemyAIState : DataAsset
{
    private const float LookInterval = 0.4f;

    /// <summary>The asset that was copied. Null for the asset itself, and for states that were created in code.</summary>
    [NotAuthored] public EnemyAIState? prefab;

    private float _lookForEnemyCounter;
    private float _checkTimer;

    /// <summary>Whether the AI has a target that it must keep for a certain time.</summary>
    protected bool HoldsGrudge => _lookForEnemyCounter < 0;

    public virtual void StartState(EnemyAI ai) { }

    /// <summary>Updates the state. Called in every frame in which the character can think.</summary>
    public virtual void UpdateState(EnemyAI ai) { }

    public virtual void ExitState(EnemyAI ai) { }

    /// <summary>Sets the buttons that the character holds in levels that are seen from the side.</summary>
    public virtual void GetInput(EnemyAI ai, ref EnemyButtons buttons) { }

    /// <summary>Sets the buttons that the character holds in levels that are seen from above.</summary>
    public virtual void GetXZInput(EnemyAI ai, ref EnemyButtons buttons) { }

    public virtual void SetDuration(float duration) { }

    public EnemyAIState CreateInstanceFromPrefab()
    {
        var instance = Instantiate(this);
        instance.prefab = this;
        return instance;
    }

    /// <summary>
    /// Looks for a target. In levels that are seen from above, it only gives up a target that is out of action. States that search there
    /// override it.
    /// </summary>
    public virtual void LookForEnemy(EnemyAI ai)
    {
        if (ai.IsLockedOntoTarget) return;
        var found = LevelManager.MovingOnXZ ? null : UnitManager.Instance.FindNearestEnemyUnit(ai.Unit, 0, ai.Unit.Floor);
        if (found != null) ai.AssignEnemyTarget(found);
        else if (ai.IsTargetOutOfAction) ai.ClearEnemyTarget();

        if (ai.TargetUnit != null || !ai.MustKillItselfWithoutTarget) return;
        ai.TransitionToIdleState(forced: true);
        ai.TransitionToSuicide();
    }

    /// <summary>Makes the next update look for a target.</summary>
    public void LookForEnemiesNextFrame() => LookForEnemyAfterDelay(0);

    public void LookForEnemyAfterDelay(float delay) => _lookForEnemyCounter = LookInterval - 0.0001f - delay;

    /// <summary>
    /// Continues the search interval of the previous state. Without this, a character would never search in states that last only one
    /// frame, such as a charge at a near target.
    /// </summary>
    internal void KeepLookRhythm(EnemyAIState previous) => _lookForEnemyCounter = previous._lookForEnemyCounter;

    /// <summary>Counts seconds in which the character was too busy to look for a target, so that it looks as soon as it can.</summary>
    protected void CountMissedSearchTime(float seconds) => _lookForEnemyCounter = MathF.Min(_lookForEnemyCounter + seconds, LookInterval);

    /// <summary>
    /// Looks for a target at intervals, because a search takes computing time. With a higher <paramref name="alertness"/>, the intervals
    /// are shorter. Call it in every frame.
    /// </summary>
    protected void RunLookingForEnemies(EnemyAI ai, float alertness = 1)
    {
        // A target that is out of action needn't be kept any longer. The next search comes within the usual interval.
        if (ai.IsTargetOutOfAction) _lookForEnemyCounter = MathF.Max(_lookForEnemyCounter, 0);
        _lookForEnemyCounter += alertness * Time.Delta;
        if (_lookForEnemyCounter < LookInterval) return;
        _lookForEnemyCounter -= LookInterval;
        LookForEnemy(ai);
    }

    /// <summary>
    /// Returns whether <paramref name="isSo"/> is true and the AI has noticed it. The AI checks after <paramref name="firstCheck"/>
    /// seconds, and then at random intervals until it is true.
    /// </summary>
    protected bool Realises(bool isSo, float firstCheck)
    {
        _checkTimer += Time.Delta;
        if (_checkTimer < firstCheck) return false;
        if (!isSo) _checkTimer -= 0.1f + Random.Value;
        return isSo;
    }

    /// <summary>Turns the character in the direction in which it was told to look. For levels that are seen from above.</summary>
    protected static void TurnAsTold(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (!ai.MustFaceSpecificDirection || ai.Movement.IsStunned || !ai.Movement.IsNearGround()) return;
        if (!ai.LooksTo(ai.XZFacingDirection)) buttons.XZDirection = ai.XZFacingDirection;
    }

    /// <summary>Begins the search interval at a random point, so that a crowd doesn't look for targets all at once.</summary>
    protected void SpreadLooks() => _lookForEnemyCounter = 0.36f * Random.Value;
}
