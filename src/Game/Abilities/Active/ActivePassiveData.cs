namespace CornerOffice.Abilities;

/// <summary>An ability that acts by itself. Every hero who has it uses a copy of the asset.</summary>
public class ActivePassiveData : DataAsset
{
    public Sprite? icon;
    [TextKey] public string description = "";

    /// <summary>The title of the ability's card. If it is empty, the asset's name is used.</summary>
    [TextKey] public string forcedDisplayName = "";

    /// <summary>Seconds between two actions.</summary>
    public float coolDownTime = 8;

    /// <summary>The abilities that upgrade this ability. An upgrade replaces this ability.</summary>
    public ActivePassiveData[] upgradedMoves = [];

    /// <summary>A player must have one of these abilities, or an upgrade of one, before this ability is offered.</summary>
    public ActivePassiveData[] requiredMoves = [];

    /// <summary>Whether a player must have all of <see cref="requiredMoves"/> instead of only one.</summary>
    public bool requireAllOptions;

    /// <summary>
    /// Abilities that aren't offered if a player's archetype starts with this ability, or lists it in
    /// <see cref="OfficeArchitype.replaceActivePassives"/>.
    /// </summary>
    public ActivePassiveData[] activePassivesToRemoveIfActive = [];

    /// <summary>The chance, from 0 to 1, that the ability stays in the draw when there are more abilities than cards.</summary>
    public float chanceToBeOffered = 1;

    public int minPromotionLevel;
    public bool offerOnlyOnce;

    /// <summary>Whether the ability's card gives nothing. Such cards fill the menu when no other ability is left.</summary>
    public bool isDummyMove;

    /// <summary>Whether the ability is always at work. It is then shown among the passives on the HUD, not among the moves.</summary>
    public bool isPassive;

    /// <summary>The asset from which this copy was made, or null on the asset itself.</summary>
    [NotAuthored] public ActivePassiveData? prefab;

    protected MoveObject _moveObject = null!;

    private Unit? _owner;

    public string DisplayName => forcedDisplayName.Length > 0 ? Texts.Get(forcedDisplayName) : Name;
    public virtual string Description => Texts.Get(description);

    /// <summary>The hero who uses this copy. Null before a hero gets it, and after that hero has died.</summary>
    public Unit? Owner => _owner.OrNull();

    /// <summary>
    /// Returns whether a unit can see another. Only things on the layer Ground block the view: walls, floors and some furniture.
    /// </summary>
    public static bool CanSee(Unit unit, Unit targetUnit) => UnitManager.CanSee(unit, targetUnit);

    public bool CanBeUpgradedTo(ActivePassiveData other) => upgradedMoves.Contains(other);

    /// <summary>Returns a copy with the values that content sets, but without the original's state.</summary>
    public virtual ActivePassiveData Copy()
    {
        var copy = Instantiate(this);
        copy.prefab = this;
        return copy;
    }

    /// <summary>Tells the copy which slot of the move list holds it.</summary>
    public void AssignMoveObject(MoveObject moveObject) => _moveObject = moveObject;

    /// <summary>Ends the effects on the last hero, and sets the ability up for the next hero, if there is one.</summary>
    public void SetOwner(Unit? hero)
    {
        if (ReferenceEquals(hero, _owner)) return;
        if (_owner is not null) ExitPassiveAction();
        _owner = hero;
        if (hero != null) InitialSetup(hero);
    }

    /// <summary>Called once for each hero who gets the copy.</summary>
    public virtual void InitialSetup(Unit unit) { }

    /// <summary>Called in every frame, except while abilities are silenced or paused.</summary>
    public virtual void RunUpdate(Unit unit, float t) { }

    /// <summary>Performs the ability's action. Returns false if there was nothing to do, so that it can be tried again.</summary>
    public virtual bool PerformPassiveAction(Unit unit) => false;

    /// <summary>
    /// Ends the lasting effects. Called when the ability loses its hero, for example because the hero has died or an upgrade replaces the
    /// ability.
    /// </summary>
    public virtual void ExitPassiveAction() { }

    /// <summary>Ends the ability's current effects, such as floating guns. Called when abilities are silenced.</summary>
    public virtual void ClearCurrentEffect() { }

    protected override void OnLoad() => icon ??= CardIcons.Find(this);
}
