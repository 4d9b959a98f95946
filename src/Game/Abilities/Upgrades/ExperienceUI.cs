namespace CornerOffice.Abilities;

/// <summary>
/// The experience that all heroes earn together, and the promotions that come of it. Both numbers are kept in the main
/// player's run statistics.
/// </summary>
public sealed partial class ExperienceUI : SingletonBehaviour<ExperienceUI>
{
    // What each promotion adds to the requirement, for each player.
    private const int RaisePerPromotion = 10;
    private const int RaisePerFacilityPromotion = 15;

    private const int PointsPerBonusPoint = 3;
    private const float HealingPerGain = 0.066f;
    private const float CooldownSecondsPerGain = 0.35f;
    private const float CarePackageHeight = 20;
    private const float SecondsUntilMenuCloses = 0.25f;

    /// <summary>How many of the next gains count double.</summary>
    [NotAuthored] public int numberOfDoubleXPDeaths;

    [NotAuthored] public float doubleXPUntilTime;

    [Authored, Template] private BonusPresent _promotionCarePackage = null!;

    private bool _xpGainDisabled;

    /// <summary>What the last gains left over of the third that training adds.</summary>
    private int _pointsWithoutBonus;

    public int RunXp => RunStats?.XPPoints ?? 0;
    public int RunMaxXp => RunStats?.MaxXPPoints ?? 0;
    public bool HasDoubleXPModifier => Time.Now < doubleXPUntilTime || numberOfDoubleXPDeaths > 0;
    public float LastPromotionTime { get; private set; }

    /// <summary>The promotion in progress came through a door.</summary>
    public bool WasLastPromotionFromExperience { get; private set; }

    private static PlayerRunStats? RunStats => PlayerManager.Main?.Stats.RunStats;
    private static Unit? LeadingHero => UnitManager.HasInstance ? UnitManager.Instance.GetLeadingHero() : null;

    protected override void OnBegin()
    {
        RememberBarColors();
        RegisterWhatStands();
        if (CustomGameManager.PromotesByFloor) DisableGains();
        for (var level = PlayerManager.Main?.Abilities.Archetype?.startingPromotionLevel ?? 0; level > 0; level--)
            RaiseRequirement(LevelManager.HasFacilityRules ? RaisePerFacilityPromotion : RaisePerPromotion);
    }

    /// <summary>Negative points take experience back. What does not fit on the bar is lost.</summary>
    public void AddExperience(int points)
    {
        if (_xpGainDisabled || RunStats is not { } stats) return;
        if (stats.XPPoints >= stats.MaxXPPoints) FlashWastedGain();
        stats.SetXpPoints(Math.Min(stats.XPPoints + ApplyBonuses(points), stats.MaxXPPoints));
        AnimateFill();
        _bounce.Bounce(1.01f, -0.3f, 0.7f, 85);
        if (ActivePassiveManager.HasInstance) ApplyPassivesOfGain();

        if (stats.XPPoints < stats.MaxXPPoints) return;
        if (LevelManager.HasFacilityRules) PromoteInFacility();
        else ConsiderRevealingDoor();
    }

    public void DoubleExperienceFor(int numberOfDeaths) => numberOfDoubleXPDeaths += numberOfDeaths;

    public void DoubleXPUntil(float time)
    {
        flashBadUntilTime = 0;
        doubleXPUntilTime = MathF.Max(doubleXPUntilTime, time);
        Log.Info($"Get double experience until {time} from {Time.Now}");
    }

    /// <summary>Promotes now, unless a menu is open. The promotion counts even where no menu can open.</summary>
    public void ReceivePromotion(bool reduceXP)
    {
        if (UpgradeMenuContoller.IsOpen) return;
        if (reduceXP) RunStats?.SetXpPoints(0);
        if (UpgradeMenuContoller.HasInstance) UpgradeMenuContoller.Instance.OpenTheCorrectUpgradeMenu();
        LastPromotionTime = Time.Now;
        foreach (var player in PlayerManager.GetAllAlivePlayers()) PassiveManager.Current.PerformActionAfterPromotion(player.VontelHero);

        var room = LeadingHero?.Movement.CurrentFloorHolderIndex ?? PlayerManager.Main?.Stats.CurrentRoom ?? 0;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetPromotionEarned(room, isDummyData: false);
    }

    /// <summary>Ends a promotion, when everybody has picked.</summary>
    public IEnumerator UnPauseUpgrade()
    {
        if (WasLastPromotionFromExperience) RaiseRequirement(RaisePerPromotion);
        yield return Wait.RealSeconds(SecondsUntilMenuCloses);
        UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        AnimateFill();
        WasLastPromotionFromExperience = false;
    }

    /// <summary>Lets a promotion fall from the sky, and makes the next one dearer.</summary>
    public void DropCarePackage()
    {
        Instantiate(_promotionCarePackage, new(Random.Range(-1, 1), CarePackageHeight, Random.Range(-1, 1)), Transform.Rotation);
        RaiseRequirement(RaisePerPromotion);
        AnimateFill();
    }

    private void DisableGains()
    {
        _xpGainDisabled = true;
        foreach (var image in GetComponentsInChildren<Image>()) image.Enabled = false;
    }

    private int ApplyBonuses(int points)
    {
        if (points > 0 && numberOfDoubleXPDeaths > 0)
        {
            numberOfDoubleXPDeaths--;
            points *= 2;
        }
        if (points > 0 && Time.Now < doubleXPUntilTime) points *= 2;
        return PassiveManager.Current.HasBasicTraining() ? points + TakeTrainingBonus(points) : points;
    }

    /// <summary>Most gains are too small for a third of their own.</summary>
    private int TakeTrainingBonus(int points)
    {
        _pointsWithoutBonus += points;
        var bonus = _pointsWithoutBonus / PointsPerBonusPoint;
        _pointsWithoutBonus -= bonus * PointsPerBonusPoint;
        return bonus;
    }

    private static void ApplyPassivesOfGain()
    {
        var passives = PassiveManager.Current;
        foreach (var player in PlayerManager.GetAllAlivePlayers())
        {
            var hero = player.VontelHero!.Unit;
            if (passives.GainHealthWithXP) hero.Health.ReceiveHealing(HealingPerGain, showDamageNumber: true);
            if (passives.DecreaseCoolDownTimeWithXP) ActivePassiveManager.DecreaseCoolDown(CooldownSecondsPerGain, hero);
        }
    }

    /// <summary>A bar that fills behind an open menu or a story stays full until the next gain: its cards need the cursors.</summary>
    private void PromoteInFacility()
    {
        if (UpgradeMenuContoller.IsOpen || StoryMomentController.PlayingSequence) return;
        RaiseRequirement(RaisePerFacilityPromotion);
        ReceivePromotion(reduceXP: true);
        ActivePassiveManager.TriggerLevelUp();
    }

    private static void RaiseRequirement(int perPlayer)
    {
        if (RunStats is not { } stats) return;
        stats.SetXpPoints(0);
        stats.SetMaxXpPoints(stats.MaxXPPoints + perPlayer * PlayerManager.PlayerCount);
    }
}
