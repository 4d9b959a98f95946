namespace CornerOffice.Abilities;

/// <summary>An ability that acts by itself. Every hero that has it runs a copy.</summary>
public class ActivePassiveData : DataAsset
{
    public Sprite? icon;
    [TextKey] public string description = "";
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

    protected MoveObject? _moveObject;

    public virtual string Description => Texts.Get(description);

    public bool CanBeUpgradedTo(ActivePassiveData other) => upgradedMoves.Contains(other);

    public virtual ActivePassiveData Copy()
    {
        var copy = Instantiate(this);
        copy.prefab = this;
        return copy;
    }

    /// <summary>The slot that holds the copy.</summary>
    public void AssignMoveObject(MoveObject moveObject) => _moveObject = moveObject;

    /// <summary>Once, for a new copy; before its player has a hero, for none.</summary>
    public virtual void InitialSetup(Unit? unit) { }

    /// <summary>Once in every frame.</summary>
    public virtual void RunUpdate(Unit? unit, float t) { }

    /// <summary>An upgrade replaces it: its lasting effects end.</summary>
    public virtual void ExitPassiveAction() { }

    /// <summary>Lets go of whatever it holds.</summary>
    public virtual void ClearCurrentEffect() { }

    protected override void OnLoad() => icon ??= CardIcons.Find(this);
}
