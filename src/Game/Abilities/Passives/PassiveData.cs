namespace CornerOffice.Abilities;

/// <summary>
/// A passive: a lasting advantage for one run. Each passive sets only the few fields for its effect. Code asks
/// <see cref="PassiveManager"/> for the result.
/// </summary>
public sealed class PassiveData : DataAsset
{
    public Sprite? passiveIcon;
    public LocalisedString nameKey = new();
    public LocalisedString descriptionKey = new();

    /// <summary>The description for prompts with little room.</summary>
    public LocalisedString shortDescriptionKey = new();

    /// <summary>What the hero says when the passive has affected a hit on the hero.</summary>
    public LocalisedString remarkKey = new();

    // These are added up over all passives of the hero's player.
    public int increaseMaxHealth;
    public int increasePunchDamage;
    public int increaseKickDamage;
    public int increaseHeadDamage;
    public int increaseAmmoSupply;

    /// <summary>The health that the hero gains for each kill.</summary>
    public float stealHealth;

    /// <summary>The health that the hero gains for each hit in the groin.</summary>
    public float stealHealthGroin;

    /// <summary>Additional seconds for which the hero's hits in the groin stun the victim.</summary>
    public float groinPainTime;

    /// <summary>The combo levels that each hit adds, on top of the usual 0.1.</summary>
    public float comboEfficiency;

    // Each of these takes effect as many times as the player has the passive.
    public bool increaseMaxHealthPerMove;
    public bool luckyBullet;
    public bool luckyRocket;
    public bool reRollsHeal;
    public bool reRoolIncreaseMaxHealth;
    public bool getFoodOnPromotion;
    [Template] public ChainedDamageEffect? chainDamageEffectCaused;

    /// <summary>Additional damage of an attack that begins while the hero's next hit counts double, as after a coffee.</summary>
    public DamageData? extraDamageDataWhenHigh;

    // These affect the hero of a player who has the passive. Having it several times changes nothing.
    /// <summary>Any value above 0 makes hits on the hero do 1 damage less, if they would do more than 1.</summary>
    public int reduceDamage;

    /// <summary>Whether the hero is healed each time the hero's combo count changes to a value of six or more.</summary>
    public bool increaseHealthCombo;

    public bool enemiesStickToWalls;
    public bool ninjaRun;
    public bool bodyOdour;
    public bool canMissAttackWithoutBreakingCombo;

    /// <summary>Whether the hero gains health and experience for enemies who are left behind alive.</summary>
    public bool pacifist;

    /// <summary>Whether all enemies of the storey panic when the hero's combo ends after five or more hits.</summary>
    public bool drunkenMaster;

    /// <summary>
    /// Whether a hit on the hero takes no health while the hero's next hit counts double. Instead, the hero's hits no longer count double.
    /// </summary>
    public bool caffeineHigh;

    /// <summary>Whether more enemies come. Unlike the passives around this one, it affects all heroes.</summary>
    public bool moreEnemies;
    public bool loudMouth;

    /// <summary>Whether hits hurt the hero, but don't interrupt the hero's move, unless they are electric.</summary>
    public bool rockHard;

    public bool bigHead;
    public bool ignoreFirstDamageOnFloor;
    public bool ignoreAllDamageWhenIdle;
    public bool spreadFire;

    /// <summary>
    /// The chance that a hit heals the hero instead of hurting, as a level from 0 for never to 3. The highest level of all passives
    /// counts.
    /// </summary>
    public int creditTakerLevel;

    public CharacterMovementState? replaceHeroRunState;

    // These affect the whole game as soon as any player has one.
    public bool corpsesCanFart;
    public bool toxicOdours;
    public bool clumsyEnemies;
    public bool screamingCorpses;
    public bool faultyWiring;

    /// <summary>Whether the presents that follow promotions come in pairs.</summary>
    public bool scrounger;

    /// <summary>Whether experience grows by a third, and basic passives are offered more often.</summary>
    public bool basicTraining;

    // These affect all heroes, and are never taken back.
    /// <summary>Added to the damage that falls and collisions cause, except for a hero's own falls.</summary>
    public int increasePain;

    public int hospitalMealsLevel;
    public bool hospitalMealIncreaseRange;
    public bool gainHealthWithXP;
    public bool decreaseCoolDownTimeWithXP;
    public bool decreaseCoolDownWithDamage;
    public bool moreXPFromNearbyDeath;
    public float moreXpFromNearbyDeathRange = 1.5f;
    public float percentChanceOfMoreXp = 100;
    public float increaseCollectionRange;

    /// <summary>Added to <see cref="PassiveManager.CollectionRangeMultiplier"/>, which starts at 1.</summary>
    public float collectionRangeMultiplier;
    public bool homingProjectiles;
    public bool betterHomingProjectiles;
    public bool shoveCanDeflectProjectiles;
    public bool thirdEye;
    public bool twentyTwentyVision;
    public bool fartsCanExplode;
    public bool fartsCanSplit;
    public bool gainRerollsWhenEnteringRooms;
    public bool stopFallDamage;

    // These decide when the passive is offered.
    public int minPromotionLevel;

    /// <summary>
    /// The passive is offered only below this number of promotions. With <see cref="basicTraining"/>, most basic passives ignore the limit.
    /// </summary>
    public int maxPromotionLevel = 9999;

    public bool isPassiveBasic;

    /// <summary>
    /// Whether the passive is offered only if a player has one of the moves that <c>MoveManager.HasDelegatorMove</c> looks for, such as
    /// choking somebody from a distance.
    /// </summary>
    public bool creditTaker;

    /// <summary>Whether the passive is never offered again once a card has shown it.</summary>
    public bool onlyOfferOnce;

    public bool canRepeat;
    public PassiveData? onlyAvailableAfter;

    /// <summary>A player must have this ability, or an upgrade of it, before the passive is offered.</summary>
    public ActivePassiveData? onlyAvailableAfterActivePassive;

    /// <summary>A player must have at least one of these abilities before the passive is offered.</summary>
    public ActivePassiveData[] onlyAvailableAfterActivePassives = [];

    public ExpansionData? requiredExpansion;

    public string Description => SharedHealth.FillIn(descriptionKey.Localise());
    public string ShortDescription => SharedHealth.FillIn(shortDescriptionKey.Localise());

    protected override void OnLoad() => passiveIcon ??= CardIcons.Find(this);
}
