namespace CornerOffice.Abilities;

/// <summary>A perk for the run. It sets only the few fields of its effect; <see cref="PassiveManager"/> answers for them.</summary>
public sealed class PassiveData : DataAsset
{
    public Sprite? passiveIcon;
    public LocalisedString nameKey = new();
    public LocalisedString descriptionKey = new();

    /// <summary>For prompts with little room.</summary>
    public LocalisedString shortDescriptionKey = new();

    /// <summary>What the hero says when it has taken a hit.</summary>
    public LocalisedString remarkKey = new();

    // Added up over the passives of the hero's player.
    public int increaseMaxHealth;
    public int increasePunchDamage;
    public int increaseKickDamage;
    public int increaseHeadDamage;
    public int increaseAmmoSupply;

    /// <summary>Health for each kill.</summary>
    public float stealHealth;

    /// <summary>Health for each hit in the groin.</summary>
    public float stealHealthGroin;

    /// <summary>Seconds of stun after a hit in the groin.</summary>
    public float groinPainTime;

    /// <summary>Combo levels for each hit, on top of 0.1.</summary>
    public float comboEfficiency;

    // Each copy counts.
    public bool increaseMaxHealthPerMove;
    public bool luckyBullet;
    public bool luckyRocket;
    public bool reRollsHeal;
    public bool reRoolIncreaseMaxHealth;
    public bool getFoodOnPromotion;
    [Template] public ChainedDamageEffect? chainDamageEffectCaused;

    /// <summary>What each hit does besides, while hits count double.</summary>
    public DamageData? extraDamageDataWhenHigh;

    // For the hero whose player has one.
    /// <summary>Above 0, hits of more than 1 lose 1, whatever the value.</summary>
    public int reduceDamage;

    /// <summary>A combo of six and more heals with each hit.</summary>
    public bool increaseHealthCombo;

    public bool enemiesStickToWalls;
    public bool ninjaRun;
    public bool bodyOdour;
    public bool canMissAttackWithoutBreakingCombo;

    /// <summary>Enemies left behind pay health and experience.</summary>
    public bool pacifist;

    /// <summary>A broken combo scares the whole storey.</summary>
    public bool drunkenMaster;

    /// <summary>While hits count double, a hit on the hero costs only the doubling.</summary>
    public bool caffeineHigh;

    public bool moreEnemies;
    public bool loudMouth;

    /// <summary>Hits hurt, but do not interrupt.</summary>
    public bool rockHard;

    public bool bigHead;
    public bool ignoreFirstDamageOnFloor;
    public bool ignoreAllDamageWhenIdle;
    public bool spreadFire;

    /// <summary>1 to 3: how often a hit heals instead. The highest counts.</summary>
    public int creditTakerLevel;

    public CharacterMovementState? replaceHeroRunState;

    // For the whole game, when any player has one.
    public bool corpsesCanFart;
    public bool toxicOdours;
    public bool clumsyEnemies;
    public bool screamingCorpses;
    public bool faultyWiring;

    /// <summary>Presents come in pairs.</summary>
    public bool scrounger;

    /// <summary>A third more experience, and more basic passives on offer.</summary>
    public bool basicTraining;

    // Kept by the manager for all heroes, and never taken back.
    /// <summary>Added to the damage of falls and knocks.</summary>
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

    // When it is offered.
    public int minPromotionLevel;

    /// <summary>Offered only below it.</summary>
    public int maxPromotionLevel = 9999;

    public bool isPassiveBasic;

    /// <summary>Offered only to those who delegate.</summary>
    public bool creditTaker;

    /// <summary>Leaves the offers as soon as a card shows it.</summary>
    public bool onlyOfferOnce;

    public bool canRepeat;
    public PassiveData? onlyAvailableAfter;

    /// <summary>This ability, or an upgrade of it.</summary>
    public ActivePassiveData? onlyAvailableAfterActivePassive;

    /// <summary>Any one of them.</summary>
    public ActivePassiveData[] onlyAvailableAfterActivePassives = [];

    public ExpansionData? requiredExpansion;

    public string Description => SharedHealth.FillIn(descriptionKey.Localise());
    public string ShortDescription => SharedHealth.FillIn(shortDescriptionKey.Localise());

    protected override void OnLoad() => passiveIcon ??= CardIcons.Find(this);
}
