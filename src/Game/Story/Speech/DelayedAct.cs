namespace CornerOffice.Story;

/// <summary>
/// Something that a character does once, after a delay. Usually, the delay runs only while a hero is on the character's storey.
/// </summary>
public abstract class DelayedAct : Behaviour
{
    private const float SettleSeconds = 0.1f;

    [Authored] protected float _delay = 1;
    [Authored] protected bool _waitForEnabledAI = true;
    [Authored] protected bool _waitForNotWorkingPlayer;

    /// <summary>Whether the act is removed once it is over. <see cref="DelayedWalkAway"/> removes the whole character instead.</summary>
    [Authored] protected bool _destroyAfterwards;
    [Authored] protected bool _becomeAgressive = true;

    /// <summary>The faction that the character must have, or None for any.</summary>
    [Authored] private FactionType _onlyIfFaction = FactionType.None;

    protected CharacterMovement Character { get; private set; } = null!;

    protected bool IsCountingDown => Time.SinceSceneLoad > SettleSeconds && _delay > 0 && !(_waitForEnabledAI && IsHeld);

    /// <summary>
    /// Whether the character must wait: its AI is disabled, or a story sequence makes the enemies stand still. Such a sequence doesn't
    /// disable the AI of bystanders, but they must wait, too.
    /// </summary>
    private bool IsHeld => Character.AI is { Enabled: false } || StoryMomentController.HoldsEnemies;

    protected bool HasRightFaction => _onlyIfFaction == FactionType.None || _onlyIfFaction == Character.Unit.Faction;

    protected override void OnCreate() => Character = RequireComponent<CharacterMovement>();

    /// <summary>Returns the nearest hero who can watch, or null if there is none or the character can't act.</summary>
    protected Unit? FindAudience(int floorOffset)
    {
        if (Character.IsBusyWorking() || !Character.Health.IsAlive || !UnitManager.HasInstance) return null;
        Unit? nearest = null;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
            if (hero.Floor == Character.Floor + floorOffset && hero.Movement.Enabled && IsNearer(hero, nearest)) nearest = hero;
        return nearest;
    }

    /// <summary>Counts the delay down. Returns true when it is over.</summary>
    protected bool CountDown()
    {
        _delay -= Time.CappedDelta;
        return _delay <= 0;
    }

    protected void ConsiderBecomingAgressive()
    {
        if (!_becomeAgressive || Character.Unit.Faction != FactionType.Enemy || Character.AI is not { } ai) return;
        ai.TransitionToAgressiveState(forcedAgressive: false);
        ai.LookForEnemy();      // an aggressive enemy sees further, and without a target it would calm down at once
    }

    /// <summary>Sets up an act that is added during the game.</summary>
    protected void SetupOnce(float delay)
    {
        _delay = delay;
        _waitForEnabledAI = false;
        _destroyAfterwards = true;
        _becomeAgressive = false;
    }

    private bool IsNearer(Unit hero, Unit? other) =>
        other == null || MathF.Abs(hero.X - Character.Unit.X) < MathF.Abs(other.X - Character.Unit.X);
}
