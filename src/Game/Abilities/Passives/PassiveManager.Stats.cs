namespace CornerOffice.Abilities;

/// <content>What the passives add up to. Some figures are shared by all heroes, others are calculated for each hero.</content>
public sealed partial class PassiveManager
{
    private const float BaseComboMultiplier = 0.1f;
    private const int MinMaxHealth = 1;

    /// <summary>The number of copies of each passive that were added to the sums, so that a new hero doesn't add them again.</summary>
    private readonly Dictionary<(int playerIndex, PassiveData passive), int> _copiesSummed = [];

    private int _extraPainAmount;

    /// <summary>
    /// The level that the passives give to hospital meals. Heroes can eat each <see cref="HospitalMeal"/> that needs this level or a lower
    /// one.
    /// </summary>
    public int HospitalMealsLevel { get; private set; }
    public bool HospitalMealsIncreaseRange { get; private set; }
    public bool GainHealthWithXP { get; private set; }
    public bool DecreaseCoolDownTimeWithXP { get; private set; }
    public bool DecreaseCoolDownTimeWithDamage { get; private set; }
    public bool MoreXPFromNearbyDeath { get; private set; }
    public float MoreXpFromNearbyDeathRange { get; private set; }
    public float PercentChanceOfMoreXp { get; private set; }
    public float ExtraCollectionRange { get; private set; }

    /// <summary>Multiplies the amount by which each pickup extends a hero's collection range.</summary>
    public float CollectionRangeMultiplier { get; private set; } = 1;
    public bool ProjectilesCanHome { get; private set; }
    public bool ProjectilesBetterHoming { get; private set; }
    public bool ShoveCanDeflectProjectiles { get; private set; }

    /// <summary>
    /// Whether laser abilities fire a third beam, and <see cref="ActivePassiveCauseEnemyMove.alternateThirdEyeMovementState"/> is used.
    /// </summary>
    public bool ThirdEye { get; private set; }

    /// <summary>Whether the beams of <see cref="ActivePassiveSpawnLaserNew"/> reach farther than usual.</summary>
    public bool TwentyTwentyVision { get; private set; }
    public bool FartsCanExplode { get; private set; }
    public bool FartsCanSplit { get; private set; }
    public bool GainRerollsWhenEnteringRooms { get; private set; }
    public bool GetFoodOnPromotion { get; private set; }

    /// <summary>Whether heroes take no damage from falls.</summary>
    public bool StopFallingDamage { get; private set; }

    /// <summary>Whether the heroes have a shield that absorbs the next hit on any of them.</summary>
    public bool CanIgnoreHit { get; private set; }

    /// <summary>Returns the extra damage of falls and collisions. Heroes' own falls don't get it.</summary>
    public int GetExtraFallDamage() => _extraPainAmount;

    /// <summary>
    /// Raises or removes the heroes' shield. If they have one already, it breaks first: the given hero gets its visible effect and its
    /// sound, and enemies near the hero can be affected.
    /// </summary>
    public void SetCanIgnoreHit(Unit unit, bool canIgnore)
    {
        if (CanIgnoreHit) ActivePassiveManager.TriggerInvulnerableAbilities(unit);
        CanIgnoreHit = canIgnore && !IsAbsent;
    }

    public void IncreaseCollectionRange(float amount)
    {
        if (!IsAbsent) ExtraCollectionRange += amount;
    }

    /// <summary>
    /// Adds a player's passive to the figures. It may be called again for the same passive: each copy that the player owns is counted
    /// once.
    /// </summary>
    public void UpdatePassiveStats(PassiveData passiveData, int playerIndex)
    {
        if (IsAbsent) return;
        var player = PlayerManager.GetPlayer(playerIndex);
        var copiesOwned = player == null ? 0 : player.Abilities.Passives.Count(passive => passive == passiveData);
        var copiesSummed = _copiesSummed.GetValueOrDefault((playerIndex, passiveData));
        if (copiesSummed < Math.Max(1, copiesOwned))
        {
            _copiesSummed[(playerIndex, passiveData)] = copiesSummed + 1;
            AddToSums(passiveData);
        }
        Latch(passiveData);
        if (passiveData.replaceHeroRunState is not { } run) return;
        Log.Info($"Replace state {run.Name}");
        if (player != null) CheckRunAnimation(player.VontelHero);
    }

    /// <summary>
    /// Calculates the maximum health of each living hero. It is divided by the number of players, except for the part that comes from the
    /// hero's abilities. If a hero's maximum grows, the hero is healed by the same amount.
    /// </summary>
    public void CalculateHeroMaxHealth(bool showDamageNumbers)
    {
        if (IsAbsent) return;
        foreach (var player in PlayerManager.GetAllAlivePlayers())
        {
            if (player.Abilities is not { Archetype: { } archetype } loadout) continue;
            var health = player.VontelHero!.Unit.Health;
            var moves = LevelManager.HasFacilityRules ? loadout.ActivePassiveMoveList : loadout.PrimaryMoveList;
            var total = archetype.startingHealth + health.ExtraHealth + CalculateIncreasedMaxHealth(moves?.MovesCount ?? 0, player);
            var share = Math.Max(MinMaxHealth, total / PlayerManager.PlayerCount) + health.OwnExtraHealth;
            var growth = share - health.MaxHealth;
            if (LevelManager.Level != LevelInfo.OpenWorld) health.SetMaxHealth(share);
            if (growth > 0) health.ReceiveHealing(growth, showDamageNumbers);
        }
    }

    public int CalculateIncreasedMaxHealth(int moveListCount, Player player) =>
        IsAbsent ? 0 : moveListCount * player.Abilities.Passives.Count(static passive => passive.increaseMaxHealthPerMove);

    public void CalculateMaxAmmo(Hero? hero)
    {
        if (LoadoutOf(hero) is not { PrimaryMoveList: { } moves } loadout) return;
        loadout.SetExtraMaxAmmo();
        foreach (var move in moves.Moves) move.RecalculateAmmo(hero!);
    }

    public void SetComboEfficiency(Hero? hero)
    {
        if (LoadoutOf(hero)?.ComboCounter is { } counter)
            counter.comboMultiplier = BaseComboMultiplier + Sum(hero, static passive => passive.comboEfficiency);
    }

    public void CheckRunAnimation(Hero? hero)
    {
        if (PassivesOf(hero).Find(static passive => passive.replaceHeroRunState is not null)?.replaceHeroRunState is not { } run) return;
        hero!.Movement.ChangeRunMoves(run);
    }

    private void AddToSums(PassiveData passive)
    {
        _extraPainAmount += passive.increasePain;
        ExtraCollectionRange += passive.increaseCollectionRange;
        CollectionRangeMultiplier += passive.collectionRangeMultiplier;
    }

    private void ImproveHospitalMeals(PassiveData passive)
    {
        var addsRange = passive.hospitalMealIncreaseRange && !HospitalMealsIncreaseRange;
        if (!addsRange && passive.hospitalMealsLevel <= HospitalMealsLevel) return;
        HospitalMealsIncreaseRange |= addsRange;
        HospitalMealsLevel = Math.Max(HospitalMealsLevel, passive.hospitalMealsLevel);
        foreach (var meal in Scenes.FindAll<HospitalMeal>()) meal.UpdateHospitalMeals(forceActivate: false);
    }

    private void Latch(PassiveData passive)
    {
        ImproveHospitalMeals(passive);
        GainHealthWithXP |= passive.gainHealthWithXP;
        DecreaseCoolDownTimeWithXP |= passive.decreaseCoolDownTimeWithXP;
        DecreaseCoolDownTimeWithDamage |= passive.decreaseCoolDownWithDamage;
        ProjectilesCanHome |= passive.homingProjectiles;
        ProjectilesBetterHoming |= passive.betterHomingProjectiles;
        ShoveCanDeflectProjectiles |= passive.shoveCanDeflectProjectiles;
        ThirdEye |= passive.thirdEye;
        TwentyTwentyVision |= passive.twentyTwentyVision;
        FartsCanExplode |= passive.fartsCanExplode;
        FartsCanSplit |= passive.fartsCanSplit;
        StopFallingDamage |= passive.stopFallDamage;
        GainRerollsWhenEnteringRooms |= passive.gainRerollsWhenEnteringRooms;
        GetFoodOnPromotion |= passive.getFoodOnPromotion;
        if (MoreXPFromNearbyDeath || !passive.moreXPFromNearbyDeath) return;
        MoreXPFromNearbyDeath = true;
        MoreXpFromNearbyDeathRange = passive.moreXpFromNearbyDeathRange;
        PercentChanceOfMoreXp = passive.percentChanceOfMoreXp;
    }
}
