namespace CornerOffice.Abilities;

/// <summary>A career: what its hero can do on the first day, how it looks, and how it is unlocked.</summary>
public sealed partial class OfficeArchitype : ScriptableEnum
{
    public LocalisedString nameKey = new();
    public LocalisedString descriptionKey = new();
    public Sprite? icon;

    /// <summary>What the attack button plays in turn.</summary>
    public List<CharacterMovementState> startingMoves = [];

    /// <summary>Offered only while somebody plays this archetype.</summary>
    public List<CharacterMovementState> commonMoves = [];

    public List<CharacterMovementState> secondaryStartingMoves = [];
    public List<PassiveData> startingPassives = [];

    /// <summary>Offered to everybody once this archetype is unlocked.</summary>
    public List<PassiveData> unlockPassives = [];

    public List<ActivePassiveData> startingActivePassives = [];

    /// <summary>Offered while the main player plays this archetype, in place of those that they remove.</summary>
    public List<ActivePassiveData> replaceActivePassives = [];

    /// <summary>Offered to everybody once this archetype is unlocked.</summary>
    public List<ActivePassiveData> unlockActivePassives = [];

    public SpecialAbilityMovementState? specialAbility;

    /// <summary>Shared out among the players.</summary>
    public int startingHealth = 10;

    /// <summary>The first promotion costs what it would cost after so many others.</summary>
    public int startingPromotionLevel;

    /// <summary>Unlocks at <see cref="promotionLevel"/> promotions and <see cref="bossLevel"/> bosses, over all runs of a mode.</summary>
    public bool isPromotionUnlock;

    public int promotionLevel;
    public int bossLevel;

    /// <summary>Its card dodges the cursor.</summary>
    public bool avoidWorking;

    /// <summary>Not listed until it is unlocked.</summary>
    public bool isSecret;

    public bool unlockedAtStart;

    /// <summary>What the hero carries between moves.</summary>
    public WeaponType? weaponToKeepEquipped;

    public bool showTie;
    public bool showBrainChip;
    public bool showLabCoat;

    public WeaponType? WeaponToKeepEquipped => weaponToKeepEquipped;

    protected override void OnLoad() => icon ??= CardIcons.Find(this);
}
