namespace CornerOffice.Combat;

/// <summary>
/// Takes health from a character while enemies hold on to it: the more enemies, the faster. A free character can recover.
/// </summary>
public sealed class AttachedEnemiesDecreaseHealth : Behaviour
{
    private const float SingleEnemyM = 0.25f;
    private const float SecondsBetweenBonuses = 0.25f;

    /// <summary>
    /// Set for a quarter of a second after the cooldown of the hero's abilities was shortened, so that it isn't shortened again in that
    /// time.
    /// </summary>
    [NotAuthored] public bool hasBeenTouched;

    /// <summary>
    /// Health that each enemy takes per second. An enemy on its own takes only a quarter. A free character regains this much per second.
    /// </summary>
    [Authored] private float _healthLossPerEnemy = 1;
    [Authored] private bool _increaseHealthWhenLeftAlone = true;

    private CharacterMovement _movement = null!;

    protected override void OnBegin() => _movement = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        var clinging = _movement.CurrentEnemiesgrabbing.Count;
        if (clinging > 0)
        {
            _movement.Health.DecreaseHealthOverTime(_healthLossPerEnemy * (clinging == 1 ? SingleEnemyM : clinging));
            if (PassiveManager.Current.DecreaseCoolDownTimeWithDamage && !hasBeenTouched) StartRoutine(DecreaseCoolDown(0.1f));
        }
        else if (_increaseHealthWhenLeftAlone) _movement.Health.IncreaseHealthOverTime(_healthLossPerEnemy);
    }

    /// <summary>Shortens the cooldown of a hero's abilities in return for the damage, at most four times per second.</summary>
    public IEnumerator DecreaseCoolDown(float amount)
    {
        if (!hasBeenTouched && ActivePassiveManager.HasInstance && _movement.IsHero)
            ActivePassiveManager.DecreaseCoolDown(amount, _movement.Unit);
        hasBeenTouched = true;
        yield return Wait.Seconds(SecondsBetweenBonuses);
        hasBeenTouched = false;
    }
}
