namespace CornerOffice.Enemies;

/// <summary>
/// A frame of mind. The asset itself never runs: each use makes an instance of it for one brain, which names the asset as
/// its <see cref="prefab"/>. A state may replace itself from inside any of its operations.
/// </summary>
public abstract class EnemyAIState : DataAsset
{
    private const float LookInterval = 0.4f;

    /// <summary>On an instance: the asset that it plays; none where it was made in code.</summary>
    [NotAuthored] public EnemyAIState? prefab;

    private float _lookForEnemyCounter;
    private float _checkTimer;

    /// <summary>Was given an enemy for a time that is not over.</summary>
    protected bool HoldsGrudge => _lookForEnemyCounter < 0;

    public virtual void StartState(EnemyAI ai) { }

    /// <summary>One thought, in every frame in which the character may think.</summary>
    public virtual void UpdateState(EnemyAI ai) { }

    public virtual void ExitState(EnemyAI ai) { }

    /// <summary>What it holds in levels seen from the side.</summary>
    public virtual void GetInput(EnemyAI ai, ref EnemyButtons buttons) { }

    /// <summary>What it holds in levels seen from above.</summary>
    public virtual void GetXZInput(EnemyAI ai, ref EnemyButtons buttons) { }

    public virtual void SetDuration(float duration) { }

    public EnemyAIState CreateInstanceFromPrefab()
    {
        var instance = Instantiate(this);
        instance.prefab = this;
        return instance;
    }

    /// <summary>Looks for somebody to fight. Seen from above nobody is found this way, only given up.</summary>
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

    /// <summary>The next look comes with the next thought.</summary>
    public void LookForEnemiesNextFrame() => LookForEnemyAfterDelay(0);

    public void LookForEnemyAfterDelay(float delay) => _lookForEnemyCounter = LookInterval - 0.0001f - delay;

    /// <summary>The rhythm of its looks outlasts a frame of mind: a charge at somebody near is over in a frame.</summary>
    internal void KeepLookRhythm(EnemyAIState previous) => _lookForEnemyCounter = previous._lookForEnemyCounter;

    /// <summary>Has been too busy to look for so many seconds, and will do so as soon as it can.</summary>
    protected void PutOffLooking(float seconds) => _lookForEnemyCounter = MathF.Min(_lookForEnemyCounter + seconds, LookInterval);

    /// <summary>Looks now and then. Looking costs, and a crowd should not do it all at once.</summary>
    protected void RunLookingForEnemies(EnemyAI ai, float alertness = 1)
    {
        // With its enemy out of action, it may look for another at once.
        if (ai.IsTargetOutOfAction) _lookForEnemyCounter = MathF.Max(_lookForEnemyCounter, 0);
        _lookForEnemyCounter += alertness * Time.Delta;
        if (_lookForEnemyCounter < LookInterval) return;
        _lookForEnemyCounter -= LookInterval;
        LookForEnemy(ai);
    }

    /// <summary>Takes so many seconds to understand, and then checks only now and then whether there is anything.</summary>
    protected bool Realises(bool isSo, float firstCheck)
    {
        _checkTimer += Time.Delta;
        if (_checkTimer < firstCheck) return false;
        if (!isSo) _checkTimer -= 0.1f + Random.Value;
        return isSo;
    }

    /// <summary>Seen from above: turns to where it was told to look.</summary>
    protected static void TurnAsTold(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (!ai.MustFaceSpecificDirection || ai.Movement.IsStunned || !ai.Movement.IsNearGround()) return;
        if (!ai.LooksTo(ai.XZFacingDirection)) buttons.XZDirection = ai.XZFacingDirection;
    }

    protected void SpreadLooks() => _lookForEnemyCounter = 0.36f * Random.Value;
}
