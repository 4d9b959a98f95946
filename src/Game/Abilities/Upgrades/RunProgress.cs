namespace CornerOffice.Abilities;

/// <summary>
/// The rules for promotions in a run: their cost, what they offer, and which players can still pick. All heroes earn experience together.
/// The figures are stored in the main player's run statistics. The experience bar, which opens the promotion doors, and the menu
/// subscribe to the events here.
/// </summary>
public sealed partial class RunProgress
{
    /// <summary>
    /// The experience that the first promotion costs, for a career that starts without promotions. <see cref="GetCost"/> returns the cost
    /// of any promotion.
    /// </summary>
    public const int FirstPromotionCost = 20;

    /// <summary>The experience by which each promotion raises the cost of the next, per player.</summary>
    public const int CostRaise = 10;
    public const int FacilityCostRaise = 15;

    private const int PointsPerBonusPoint = 3;
    private const float HealingPerGain = 0.066f;
    private const float CooldownSecondsPerGain = 0.35f;
    private const float SecondsUntilMenuCloses = 0.25f;

    /// <summary>
    /// The experience for which the passive <see cref="PassiveData.basicTraining"/> hasn't given a bonus yet. The bonus is one point for
    /// every three.
    /// </summary>
    private int _pointsWithoutBonus;

    /// <summary>
    /// Called by <see cref="AddExperience"/>. The argument is true if the bar was already full, so that a gain is wasted.
    /// </summary>
    public event Action<bool>? ExperienceChanged;

    /// <summary>Called after each gain while the bar is full. A promotion door should then open, unless one is open already.</summary>
    public event Action? DoorEarned;

    /// <summary>Called when the upgrade menu should open. The promotion isn't counted yet.</summary>
    public event Action? Promoted;

    /// <summary>Called when all players have picked, so that the menu should close.</summary>
    public event Action? PromotionEnded;

    public static RunProgress Current => LevelManager.Instance.Progress;

    /// <summary>
    /// The number of promotions that the main player has earned in this run. A promotion is counted after its menu was first filled, but
    /// before any reroll.
    /// </summary>
    public static int PromotionsEarned => Stats?.GetPromotionsEarned() ?? 0;

    public static int Experience => Stats?.XPPoints ?? 0;

    /// <summary>The experience that the next promotion costs. All code that shows or takes the cost uses this.</summary>
    public static int PromotionCost => Stats?.MaxXPPoints ?? 0;

    /// <summary>The number of further gains that count double.</summary>
    public int DoubledGains { get; set; }

    public float DoubledUntil { get; set; }
    public bool IsDoubled => Time.Now < DoubledUntil || DoubledGains > 0;
    public float LastPromotionTime { get; private set; }

    /// <summary>Whether the current promotion came through a door, and so raises the cost of the next one.</summary>
    public bool CameThroughDoor { get; private set; }

    /// <summary>
    /// Whether the current promotion is free, such as one from a <see cref="BonusPresent"/>. A free promotion leaves the experience bar and
    /// any open promotion door as they are.
    /// </summary>
    public bool IsPresent { get; private set; }

    /// <summary>Whether the next promotion offers passives.</summary>
    public static bool BringsPassives => LevelManager.HasFacilityRules
        ? PromotionsEarned >= 3 && PromotionsEarned % 4 == 0
        : PromotionsEarned is 3 or 7 or 11 || (PromotionsEarned > 13 && PromotionsEarned % 3 == 0);

    /// <summary>Whether the next promotion offers a mutation, if any player has a move for it.</summary>
    public static bool BringsMutation =>
        !LevelManager.HasFacilityRules && !BringsPassives && PromotionsEarned > 0 && PromotionsEarned % 2 == 0;

    private static PlayerRunStats? Stats => PlayerManager.Main?.Stats.RunStats;

    /// <summary>
    /// The number of promotions with which the main player's career begins. They make each promotion of the run more expensive.
    /// </summary>
    private static int PromotionsBeforeRun => PlayerManager.Main?.Abilities.Archetype?.startingPromotionLevel ?? 0;

    /// <summary>
    /// Returns the experience that a promotion of the run costs: 1 is the first, 2 the second, and so on. To give one promotion a special
    /// cost, change it here; later ones aren't affected. Free promotions have no number here, although <see cref="PromotionsEarned"/>
    /// includes them.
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

    /// <summary>
    /// Adds experience, or takes it away if <paramref name="points"/> is negative. Experience beyond the cost of the next promotion is
    /// lost.
    /// </summary>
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

    /// <summary>Starts a promotion, unless a menu is open. It counts even where no menu can open.</summary>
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

    /// <summary>Ends a promotion. Called when all players have picked.</summary>
    public IEnumerator EndPromotion()
    {
        if (CameThroughDoor) RaiseCost();
        yield return Wait.RealSeconds(SecondsUntilMenuCloses);
        PromotionEnded?.Invoke();
        (CameThroughDoor, IsPresent) = (false, false);
    }

    /// <summary>Empties the bar, and raises the cost of the next promotion and of all later ones.</summary>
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

    /// <summary>
    /// Returns the bonus points for a gain: one for every three points. The rest is kept for the next gain, since most gains are too
    /// small for a bonus of their own.
    /// </summary>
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

    /// <summary>
    /// Promotes the heroes at once, as there are no doors in the facility. While a menu is open or a story is played, the promotion waits
    /// for the next gain, since the cards need the cursors. It also waits while the screen is black between two rooms.
    /// </summary>
    private void PromoteInFacility()
    {
        if (IsMenuOpen || StoryMomentController.PlayingSequence || ScreenTransitionOverlay.Instance.IsBlackScreen) return;
        RaiseCost();
        Promote(takesExperience: true);
        ActivePassiveManager.TriggerLevelUp();
    }
}
