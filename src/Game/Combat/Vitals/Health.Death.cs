namespace CornerOffice.Combat;

/// <content>The death of a unit, and its corpse.</content>
public sealed partial class Health
{
    /// <summary>
    /// Seconds until a corpse that lies still disappears. A corpse that moves stays <see cref="ExtraSecondsInMotion"/> longer at most, or
    /// <see cref="ExtraSecondsUnderAttack"/> if it is still being hit.
    /// </summary>
    public const float CorpseSeconds = 10;
    public const float ExtraSecondsInMotion = 6;
    public const float ExtraSecondsUnderAttack = 16;

    private const float RestingSpeed = 0.33f;
    private const float LeftAloneSeconds = 4;

    /// <summary>If a hit with more damage than this kills a unit whose maximum health is below 50, no corpse is left.</summary>
    private const float Devastating = 900;

    private float _deathTime = float.NegativeInfinity;

    /// <summary>Raised when the unit dies, before its body reacts.</summary>
    public event Action? UnitDiedEvent;

    /// <summary>Whether an ability uses the corpse as debris. The corpse doesn't disappear before it is dropped.</summary>
    public bool HasBecomeDebris { get; set; }

    private bool IsDueToDisappear
    {
        get
        {
            if (HasBecomeDebris || IsAmongLastHeroes) return false;
            var age = Time.Now - _deathTime;
            if (IsAtRest) return age > CorpseSeconds;
            if (Time.Now - _lastDamageTime > LeftAloneSeconds) return age > CorpseSeconds + ExtraSecondsInMotion;
            return age > CorpseSeconds + ExtraSecondsUnderAttack;
        }
    }

    /// <summary>
    /// Whether this is a player's hero and no hero is alive. The hero may have died together with the last boss, and is then the winner in
    /// the story that follows.
    /// </summary>
    private bool IsAmongLastHeroes => Unit.Hero != null && !PlayerManager.AnyPlayersAlive();

    private bool IsAtRest => HasBody && _character.Torso.UseGravity && _character.Torso.Velocity.Magnitude < RestingSpeed;

    public bool WasRecentlyAlive(float timeAgo) => IsAlive || Time.Now - _deathTime < timeAgo;

    private void Die(Damage damage)
    {
        _health = 0;
        _deathTime = Time.Now;
        GameObject.Tag = Tags.None;
        UnitDiedEvent?.Invoke();
        _character.Die(damage);
        if (UnitManager.HasInstance) LeaveTheLiving();

        CountDeath();
        if (IsHero) FadeHud();
        else if (IsStaff) Reward(damage);
        ConsiderMourners();
        if (_character.AI is { Enabled: false } && TryGetComponent<WaitUntilPlayerArrives>(out var waiting)) waiting.StopWaiting();
        if (damage.damageAmount > Devastating && _maxHealth < 50) Destroy(GameObject);
    }

    private void LeaveTheLiving()
    {
        UnitManager.Instance.RemoveUnit(Unit);
        if (Unit.RegisterToLevel) UnitManager.Instance.AddCorpse(Unit);
    }

    /// <summary>
    /// Counts the death in the statistics. Staff count for the player whose hero hurt them last, or for the first player.
    /// </summary>
    private void CountDeath()
    {
        if (IsHero)
        {
            if (Unit.ControllingPlayer is { } own) own.Stats.RunStats.SetPlayerDied(_character.CurrentFloorHolderIndex);
            return;
        }
        if (!IsStaff || LevelManager.Level is not { countEnemiesDeath: true }) return;
        if ((LastUnitToCauseDamage?.ControllingPlayer ?? PlayerManager.Main)?.Stats is not { } stats) return;
        if (_isBoss) stats.RunStats.SetBossKilled(stats.CurrentRoom);
        else stats.RunStats.SetCoworkerFired(stats.CurrentRoom);
    }

    private void Reward(Damage damage)
    {
        if (ExperienceUI.HasInstance) ExperienceUI.Instance.AddExperience(_xpPoints);
        // The damage may not name the killer. In most falls, it has no owner. If a fragile head hits the ground, the victim is the owner.
        if (LastUnitToCauseDamage?.Hero is not { } killer) return;
        PassiveManager.Current.VampirePassive(killer);
        PassiveManager.Current.ConsiderSpawningLuckyBullet(damage.damagePoint, killer);
    }

    private void ConsiderMourners()
    {
        if (Unit.Faction != FactionType.Enemy || !EnemySpawner.HasInstance || GameSettings.AppInfo.IsExhibitionBuild) return;
        if (ExpansionData.Morgue.IsOwned) EnemySpawner.Instance.ConsiderSpawningMourners(Unit.Floor);
    }

    private void FadeHud()
    {
        RefreshBar();
        Unit.ControllingPlayer?.SetHudFaded(shouldFade: true);
    }

    /// <summary>
    /// Makes a corpse react to a hit. Bullets don't move it, but other hits throw it about. If a player has the passive for screaming
    /// corpses, every hit throws dead staff about and makes them scream, and the next hit of the hero who did it counts double.
    /// </summary>
    private void KnockCorpse(Damage damage)
    {
        if (_character.AI is { } ai && PassiveManager.Current.ScreamingCorpses()) Scream(ai, damage);
        else if (damage.damageType != DamageType.Bullet) Knock(damage, 0.8f);
    }

    private void Scream(EnemyAI ai, Damage damage)
    {
        _character.ResetCorpseFearTime();
        Knock(damage, 0.6f);
        _character.Torso.Constraints = RigidbodyConstraints.FreezePositionZ;
        ai.DeathSound();
        if (damage.owner == null || ComboCounterManager.CounterOf(damage.owner.Hero) is not { } counter) return;
        counter.SetDoubleDamageFor(1);
        damage.owner.Movement.CharacterColors.Flash();
    }

    private void Knock(Damage damage, float share) =>
        _character.Knock(damage.damageVelocity * share, damage.damagePoint, damage.explosionForce * share, spinForce: 0, spinZForce: 0);
}
