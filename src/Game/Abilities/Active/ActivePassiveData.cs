namespace CornerOffice.Abilities;

/// <summary>An ability that acts by itself. Every hero that has it runs a copy.</summary>
public class ActivePassiveData : DataAsset
{
    public Sprite? icon;
    [TextKey] public string description = "";

    /// <summary>The title of its card; without one, the asset's name.</summary>
    [TextKey] public string forcedDisplayName = "";

    public float coolDownTime = 8;

    /// <summary>Taking one of them replaces this ability.</summary>
    public ActivePassiveData[] upgradedMoves = [];

    /// <summary>It is offered only to a hero who has one of them, or an upgrade of it.</summary>
    public ActivePassiveData[] requiredMoves = [];

    /// <summary>All of the required ones.</summary>
    public bool requireAllOptions;

    /// <summary>Never offered to an archetype that brings this one.</summary>
    public ActivePassiveData[] activePassivesToRemoveIfActive = [];

    /// <summary>0 to 1.</summary>
    public float chanceToBeOffered = 1;

    public int minPromotionLevel;
    public bool offerOnlyOnce;

    /// <summary>Its card gives nothing.</summary>
    public bool isDummyMove;

    /// <summary>It is always at work, and has no place among the moves on the HUD.</summary>
    public bool isPassive;

    /// <summary>On a copy: the asset that it was made from.</summary>
    [NotAuthored] public ActivePassiveData? prefab;

    protected MoveObject _moveObject = null!;

    private Unit? _owner;

    public string DisplayName => forcedDisplayName.Length > 0 ? Texts.Get(forcedDisplayName) : Name;
    public virtual string Description => Texts.Get(description);

    /// <summary>On a copy: the hero that it is set up for. Null before there is one, and after that one has died.</summary>
    public Unit? Owner => _owner.OrNull();

    /// <summary>Only walls are in the way.</summary>
    public static bool CanSee(Unit unit, Unit targetUnit) => UnitManager.CanSee(unit, targetUnit);

    public bool CanBeUpgradedTo(ActivePassiveData other) => upgradedMoves.Contains(other);

    /// <summary>Has all that is authored, and nothing of what has happened.</summary>
    public virtual ActivePassiveData Copy()
    {
        var copy = Instantiate(this);
        copy.prefab = this;
        return copy;
    }

    /// <summary>The slot that holds the copy.</summary>
    public void AssignMoveObject(MoveObject moveObject) => _moveObject = moveObject;

    /// <summary>Ends what it did for its last hero, and sets it up for the next, if there is one.</summary>
    public void SetOwner(Unit? hero)
    {
        if (ReferenceEquals(hero, _owner)) return;
        if (_owner is not null) ExitPassiveAction();
        _owner = hero;
        if (hero != null) InitialSetup(hero);
    }

    /// <summary>Once for each hero that gets the copy.</summary>
    public virtual void InitialSetup(Unit unit) { }

    /// <summary>Once in every frame, unless abilities are silenced.</summary>
    public virtual void RunUpdate(Unit unit, float t) { }

    /// <summary>False when it found nothing to do, and may be tried again.</summary>
    public virtual bool PerformPassiveAction(Unit unit) => false;

    /// <summary>An upgrade replaces it, or its hero is dead or gone: its lasting effects end.</summary>
    public virtual void ExitPassiveAction() { }

    /// <summary>Abilities are silenced: it lets go of whatever it holds.</summary>
    public virtual void ClearCurrentEffect() { }

    protected override void OnLoad() => icon ??= CardIcons.Find(this);
}
