namespace CornerOffice.Abilities;

/// <content>What passives do by themselves: healing, and spawning things.</content>
public sealed partial class PassiveManager
{
    private const int ShortestHealingCombo = 6;
    private const float HealingPerComboHit = 0.1f;
    private const float HealingPerReroll = 6;
    private const int MaxHealthPerReroll = 2;
    private const float LuckyBulletChance = 0.2f;
    private const float LuckyRocketChance = 0.1f;

    [Authored, Template] private Rigidbody? _luckyBulletPrefab;
    [Authored, Template] private Projectile? _luckyRocketPrefab;

    /// <summary>The combo count at which each player's hero was last checked for healing.</summary>
    private readonly Dictionary<Player, int> _lastCombos = [];

    protected override void OnFrame()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player is { VontelHero: { } hero, Abilities.ComboCounter: { } counter }) IncreaseHealthCombo(counter.CurrentCombo, hero);
    }

    /// <summary>Heals the hero once for each new count of a long combo, if the hero's player has the passive for it.</summary>
    public void IncreaseHealthCombo(int comboCount, Hero hero)
    {
        if (comboCount < ShortestHealingCombo || LoadoutOf(hero)?.AssociatedPlayer is not { } player) return;
        if (comboCount == _lastCombos.GetValueOrDefault(player)) return;
        _lastCombos[player] = comboCount;
        if (Has(hero, static passive => passive.increaseHealthCombo)) Heal(hero, HealingPerComboHit);
    }

    /// <summary>Makes the hero talk about the passive that affected a hit. If several passives fit, the latest is mentioned.</summary>
    public void RemarkOnHit(Hero? hero, Predicate<PassiveData> fits)
    {
        if (PassivesOf(hero).FindLast(fits) is not { remarkKey.IsEmpty: false } passive) return;
        if (hero!.Unit is { Health.IsAlive: true, TalkingHead: { } head }) head.Say(passive.remarkKey.Localise());
    }

    /// <summary>
    /// Heals a hero who has killed somebody, by as much as the passives of the hero's player say. Without such passives, the hero is
    /// healed by 0. This still has an effect: after any healing, the overtime expansion can save the hero from a deadly hit again.
    /// </summary>
    public void VampirePassive(Hero? hero) => Heal(hero, Sum(hero, static passive => passive.stealHealth));

    /// <summary>Heals a hero who has hit somebody in the groin, if the hero's player has passives for it.</summary>
    public void GroinVampirePassive(Hero? hero)
    {
        if (HasGroinVampirePassive(hero)) Heal(hero, Sum(hero, static passive => passive.stealHealthGroin));
    }

    public void PerformReroll(Hero? hero)
    {
        foreach (var passive in PassivesOf(hero))
        {
            if (passive.reRollsHeal) Heal(hero, HealingPerReroll);
            if (!passive.reRoolIncreaseMaxHealth) continue;
            LoadoutOf(hero)!.AddExtraHealth(MaxHealthPerReroll);
            CalculateHeroMaxHealth(showDamageNumbers: true);
        }
    }

    /// <summary>Spawns a meal at the edge of the hero's reach, for each passive that gives one.</summary>
    public void PerformActionAfterPromotion(Hero? hero)
    {
        foreach (var passive in PassivesOf(hero))
        {
            if (!passive.getFoodOnPromotion || !PresentSpawner.HasInstance) continue;
            var offset = Random.InsideUnitCircle.Normalized * hero!.Movement.BaseCollectRange;
            var place = hero.Movement.Position + new Vector3(offset.X, 0, offset.Y);
            if (WalkableSurface.Active is { } floor && floor.FindNearest(place, 2 * offset.Magnitude, out var free))
                place = free.WithY(place.Y);
            PresentSpawner.Instance.SpawnHospitalMeal(place, forceActivate: true);
        }
    }

    /// <summary>May drop one round of ammunition where the hero has killed somebody, if the hero's player has the passive for it.</summary>
    public void ConsiderSpawningLuckyBullet(Vector3 pos, Hero? hero)
    {
        if (_luckyBulletPrefab == null || !IsLucky(hero, static passive => passive.luckyBullet ? LuckyBulletChance : 0)) return;
        var bullet = Instantiate(_luckyBulletPrefab, pos, Quaternion.Identity);
        var scatter = Random.OnUnitSphere;
        bullet.Velocity = new(scatter.X, 3 + scatter.Y * 0.6f, 0);
        bullet.AngularVelocity = Random.OnUnitSphere * 10;
        bullet.Transform.Rotation = Quaternion.Euler(0, 0, Random.Range(0f, 360));
    }

    /// <summary>
    /// May make living heroes fire rockets at a unit that a bullet has hit. Only heroes whose players have the passive for it can do so.
    /// </summary>
    public void ConsiderSpawningLuckyRocket(Unit targetUnit)
    {
        if (_luckyRocketPrefab == null) return;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (!player.HasLivingHero) continue;
            if (!IsLucky(player.VontelHero, static passive => passive.luckyRocket ? LuckyRocketChance : 0)) continue;
            var start = player.VontelHero!.Unit.HeadPosition + Vector3.Up * 0.25f;
            var rocket = Instantiate(_luckyRocketPrefab, start, Quaternion.LookRotation(targetUnit.Position - start));
            rocket.Setup(player.VontelHero.Unit.Movement);
            rocket.GetComponent<DrunkProjectileMovement>()?.Setup(targetUnit);
        }
    }

    private bool IsLucky(Hero? hero, Func<PassiveData, float> chanceOf) =>
        Sum(hero, chanceOf) is > 0 and var chance && Random.Value < chance;

    private void Heal(Hero? hero, float amount)
    {
        if (LoadoutOf(hero) != null) hero!.Unit.Health.ReceiveHealing(amount, showDamageNumber: true);
    }
}
