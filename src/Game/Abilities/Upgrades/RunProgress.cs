namespace CornerOffice.Abilities;

/// <summary>
/// The rules of a run's promotions: what one costs, what it brings, and who still has a pick. All heroes earn together, and the
/// main player's run statistics keep the numbers. The experience bar, which opens the promotion doors, and the menu listen to it.
/// </summary>
public sealed partial class RunProgress
{
    /// <summary>In experience. <see cref="GetCost"/> says what the second costs, and every other.</summary>
    public const int FirstPromotionCost = 20;

    /// <summary>How much dearer each promotion makes the next one, for each player.</summary>
    public const int CostRaise = 10;
    public const int FacilityCostRaise = 15;

    private const int PointsPerBonusPoint = 3;
    private const float HealingPerGain = 0.066f;
    private const float CooldownSecondsPerGain = 0.35f;
    private const float SecondsUntilMenuCloses = 0.25f;

    /// <summary>What the last gains left over of the third that training adds.</summary>
    private int _pointsWithoutBonus;

    /// <summary>Points came or went. True when the promotion was paid for before, and the gain is wasted.</summary>
    public event Action<bool>? ExperienceChanged;

    /// <summary>The heroes have earned a promotion, which waits for them behind a door.</summary>
    public event Action? DoorEarned;

    /// <summary>A menu is to open. The promotion is not yet counted.</summary>
    public event Action? Promoted;

    /// <summary>Everybody has picked, and the menu is to close.</summary>
    public event Action? PromotionEnded;

    /// <summary>That of the level.</summary>
    public static RunProgress Current => LevelManager.Instance.Progress;

    /// <summary>The main player's. A promotion is counted after its menu was first filled, and so before any reroll.</summary>
    public static int PromotionsEarned => Stats?.GetPromotionsEarned() ?? 0;

    public static int Experience => Stats?.XPPoints ?? 0;

    /// <summary>What the next promotion costs, in experience. All code that shows or takes it asks here.</summary>
    public static int PromotionCost => Stats?.MaxXPPoints ?? 0;

    /// <summary>How many of the next gains count double.</summary>
    public int DoubledGains { get; set; }

    public float DoubledUntil { get; set; }
    public bool IsDoubled => Time.Now < DoubledUntil || DoubledGains > 0;
    public float LastPromotionTime { get; private set; }

    /// <summary>The promotion in progress came through a door, and makes the next one dearer.</summary>
    public bool CameThroughDoor { get; private set; }

    /// <summary>The promotion in progress was a present, and leaves the bar and its door as they are.</summary>
    public bool IsPresent { get; private set; }

    /// <summary>Whether the next promotion brings passives.</summary>
    public static bool BringsPassives => LevelManager.HasFacilityRules
        ? PromotionsEarned >= 3 && PromotionsEarned % 4 == 0
        : PromotionsEarned is 3 or 7 or 11 || (PromotionsEarned > 13 && PromotionsEarned % 3 == 0);

    /// <summary>Whether the next promotion brings a mutation, if anybody has a move for it.</summary>
    public static bool BringsMutation =>
        !LevelManager.HasFacilityRules && !BringsPassives && PromotionsEarned > 0 && PromotionsEarned % 2 == 0;

    private static PlayerRunStats? Stats => PlayerManager.Main?.Stats.RunStats;

    /// <summary>An experienced career pays as if it had had so many promotions already.</summary>
    private static int PromotionsBeforeRun => PlayerManager.Main?.Abilities.Archetype?.startingPromotionLevel ?? 0;

    /// <summary>
    /// What the run's first promotion costs (1), its second (2) and so on. One that is to have a price of its own gets it here; those
    /// after it keep theirs. Presents are free, and not counted.
    /// </summary>
    public static int GetCost(int promotion)
    {
        var raise = LevelManager.HasFacilityRules ? FacilityCostRaise : CostRaise;
        var players = Stats?.PlayersAtRaises ?? [];
        var cost = FirstPromotionCost;
        for (var i = 0; i < promotion - 1 + PromotionsBeforeRun; i++)
            cost += raise * (i < players.Count ? players[i] : PlayerManager.PlayerCount);
        return cost;
    }

    public static void RaiseCostForCareer()
    {
        for (var i = 0; i < PromotionsBeforeRun; i++) RaiseCost();
    }

    /// <summary>Negative points take experience back. What the promotion does not cost is lost.</summary>
    public void AddExperience(int points)
    {
        if (CustomGameManager.PromotesByFloor || Stats is not { } stats) return;
        var isWasted = Experience >= PromotionCost;
        stats.SetXpPoints(Math.Min(Experience + ApplyBonuses(points), PromotionCost));
        ExperienceChanged?.Invoke(isWasted);
        if (ActivePassiveManager.HasInstance) ApplyPassivesOfGain();

        if (Experience < PromotionCost) return;
        if (LevelManager.HasFacilityRules) PromoteInFacility();
        else DoorEarned?.Invoke();
    }

    /// <summary>Promotes now, unless a menu is open. The promotion counts even where no menu can open.</summary>
    public void Promote(bool takesExperience, bool throughDoor = false)
    {
        if (IsMenuOpen) return;
        if (takesExperience) Stats?.SetXpPoints(0);
        (CameThroughDoor, IsPresent) = (throughDoor, !takesExperience);
        Promoted?.Invoke();
        LastPromotionTime = Time.Now;
        foreach (var player in PlayerManager.GetAllAlivePlayers()) PassiveManager.Current.PerformActionAfterPromotion(player.VontelHero);

        var leader = UnitManager.HasInstance ? UnitManager.Instance.GetLeadingHero() : null;
        var room = leader?.Movement.CurrentFloorHolderIndex ?? PlayerManager.Main?.Stats.CurrentRoom ?? 0;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetPromotionEarned(room, isDummyData: false);
    }

    /// <summary>What happens when everybody has picked.</summary>
    public IEnumerator EndPromotion()
    {
        if (CameThroughDoor) RaiseCost();
        yield return Wait.RealSeconds(SecondsUntilMenuCloses);
        PromotionEnded?.Invoke();
        (CameThroughDoor, IsPresent) = (false, false);
    }

    /// <summary>The way to the next promotion begins anew. It is longer, and so are all after it.</summary>
    public static void RaiseCost()
    {
        if (Stats is not { } stats) return;
        stats.PlayersAtRaises.Add(PlayerManager.PlayerCount);
        stats.SetXpPoints(0);
        stats.SetMaxXpPoints(GetCost(stats.PlayersAtRaises.Count - PromotionsBeforeRun + 1));
    }

    private int ApplyBonuses(int points)
    {
        if (points > 0 && DoubledGains > 0)
        {
            DoubledGains--;
            points *= 2;
        }
        if (points > 0 && Time.Now < DoubledUntil) points *= 2;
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

    /// <summary>What is earned behind an open menu or a story waits for the next gain: the cards need the cursors.</summary>
    private void PromoteInFacility()
    {
        if (IsMenuOpen || StoryMomentController.PlayingSequence) return;
        RaiseCost();
        Promote(takesExperience: true);
        ActivePassiveManager.TriggerLevelUp();
    }
}
