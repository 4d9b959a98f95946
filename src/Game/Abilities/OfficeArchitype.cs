namespace CornerOffice.Abilities;

/// <summary>A career: the moves and passives with which a hero begins, the hero's looks, and how the career is unlocked.</summary>
public sealed partial class OfficeArchitype : ScriptableEnum
{
    public LocalisedString nameKey = new();
    public LocalisedString descriptionKey = new();
    public Sprite? icon;

    /// <summary>The moves that the attack button plays, one after the other.</summary>
    public List<CharacterMovementState> startingMoves = [];

    /// <summary>Moves that are offered only while a player has this archetype.</summary>
    public List<CharacterMovementState> commonMoves = [];

    public List<CharacterMovementState> secondaryStartingMoves = [];
    public List<PassiveData> startingPassives = [];

    /// <summary>Passives that are offered to all players once this archetype is unlocked.</summary>
    public List<PassiveData> unlockPassives = [];

    public List<ActivePassiveData> startingActivePassives = [];

    /// <summary>
    /// Abilities that are offered while a player has this archetype. Each replaces the abilities in its own
    /// <see cref="ActivePassiveData.activePassivesToRemoveIfActive"/>.
    /// </summary>
    public List<ActivePassiveData> replaceActivePassives = [];

    /// <summary>Abilities that are offered to all players once this archetype is unlocked.</summary>
    public List<ActivePassiveData> unlockActivePassives = [];

    public SpecialAbilityMovementState? specialAbility;

    /// <summary>The hero's health at the start of a run. With several players, it is divided among them.</summary>
    public int startingHealth = 10;

    /// <summary>
    /// The number of earlier promotions that the career is treated as having. They make every promotion of a run more expensive.
    /// </summary>
    public int startingPromotionLevel;

    /// <summary>
    /// Whether the archetype is unlocked by <see cref="promotionLevel"/> promotions and <see cref="bossLevel"/> beaten bosses, counted
    /// over all runs of a mode.
    /// </summary>
    public bool isPromotionUnlock;

    public int promotionLevel;
    public int bossLevel;

    /// <summary>Whether the archetype's card dodges the cursor.</summary>
    public bool avoidWorking;

    /// <summary>Whether the archetype isn't listed until it is unlocked.</summary>
    public bool isSecret;

    public bool unlockedAtStart;

    /// <summary>The weapon that the hero holds between moves.</summary>
    public WeaponType? weaponToKeepEquipped;

    public bool showTie;
    public bool showBrainChip;
    public bool showLabCoat;

    public WeaponType? WeaponToKeepEquipped => weaponToKeepEquipped;

    protected override void OnLoad() => icon ??= CardIcons.Find(this);
}
