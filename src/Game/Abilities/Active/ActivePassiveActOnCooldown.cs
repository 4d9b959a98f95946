namespace CornerOffice.Abilities;

/// <summary>An ability that acts whenever its cooldown has run out. The next cooldown begins whether or not the action succeeds.</summary>
public abstract class ActivePassiveActOnCooldown : ActivePassiveData
{
    /// <summary>
    /// If an action fails, it is retried during the cooldown. The retries stop <c>RestSeconds</c> before the cooldown ends, but never
    /// before the fraction <c>MinRetryShare</c> of the cooldown is over.
    /// </summary>
    private const float RestSeconds = 0.4f, MinRetryShare = 0.75f;

    /// <summary>The text before the cooldown on the card.</summary>
    [TextKey] public string coolDownPrefixText = "";

    public bool includeCooldownTimeInDescription = true;
    public EffectSoundBank? activateSound;
    public bool ifFailedKeepTryingToTrigger = true;

    private readonly List<Unit> _candidates = [];
    private bool _hasTriedToTriggerButFailed;
    private float _lastTriggerTime = -10;

    public override string Description
    {
        get
        {
            if (!includeCooldownTimeInDescription) return base.Description;
            var every = string.Format(
                System.Globalization.CultureInfo.InvariantCulture, LocalisationManager.LocaliseKey("Ability_Cooldown"), coolDownTime);
            var rhythm = coolDownPrefixText.Length > 0 ? Texts.Join(Texts.Get(coolDownPrefixText), every) : every;
            return $"{base.Description}\n<#DDAA00>{rhythm}</color>";
        }
    }

    private bool IsRetrying => _hasTriedToTriggerButFailed && ifFailedKeepTryingToTrigger
        && Time.Now < _lastTriggerTime + MathF.Max(coolDownTime - RestSeconds, coolDownTime * MinRetryShare);

    public override void RunUpdate(Unit unit, float t)
    {
        if (!_moveObject.IsCoolingDown && CanPerformPassive(unit))
        {
            StartNewCooldown();
            _hasTriedToTriggerButFailed = !PerformPassiveAction(unit);
        }
        if (IsRetrying) _hasTriedToTriggerButFailed = !PerformPassiveAction(unit);
    }

    public virtual void StartNewCooldown()
    {
        _moveObject.StartCoolDown();
        _lastTriggerTime = Time.Now;
    }

    public virtual bool CanPerformPassive(Unit unit) => unit.Health.IsAlive;

    protected static bool IsInterruptible(Unit hero) => hero.Health.IsAlive && hero.Movement.CanBeInterruptedWithMove();

    /// <summary>
    /// Returns a range plus the hero's <see cref="CharacterMovement.ExtraCollectRange"/>, which pickups and passives increase.
    /// </summary>
    protected static float Reach(Unit hero, float range) => range + hero.Movement.ExtraCollectRange;

    /// <summary>
    /// Returns the living enemies whom the hero can see within a range, the nearest first. The list is reused by the next call.
    /// </summary>
    protected List<Unit> FindVisibleEnemies(Unit hero, float range)
    {
        UnitManager.Instance.FindNearestEnemyUnits(hero, hero.Position, range, includeDead: false, _candidates);
        for (var i = _candidates.Count - 1; i >= 0; i--)
            if (!CanSee(hero, _candidates[i])) _candidates.RemoveAt(i);
        return _candidates;
    }

    /// <summary>
    /// Returns up to <paramref name="count"/> enemies whom the hero can see within a range, the farthest first. Bosses are left out.
    /// </summary>
    protected List<Unit> FindFarthestStaff(Unit hero, float range, int count)
    {
        var staff = FindVisibleEnemies(hero, range);
        staff.RemoveAll(static enemy => enemy.IsBoss);
        staff.Reverse();
        return KeepFirst(staff, count);
    }

    protected static List<Unit> KeepFirst(List<Unit> units, int count)
    {
        if (units.Count > count) units.RemoveRange(count, units.Count - count);
        return units;
    }

    /// <summary>Returns where an effect's line is attached to a unit: at the mouth, or at the head if the unit has no mouth.</summary>
    protected static Transform MouthOf(Unit unit) => unit.TalkingHead != null ? unit.TalkingHead.Transform : unit.Movement.Head.Transform;
}
