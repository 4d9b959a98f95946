namespace CornerOffice.Abilities;

/// <summary>An ability that acts by itself. Every hero that has it runs a copy.</summary>
public abstract class ActivePassiveData : DataAsset
{
    public Sprite? icon;
    public float coolDownTime = 8;

    /// <summary>It is always at work, and has no place among the moves on the HUD.</summary>
    public bool isPassive;

    /// <summary>On a copy: the asset that it was made from.</summary>
    [NotAuthored] public ActivePassiveData? prefab;

    protected MoveObject? _moveObject;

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

    /// <summary>Lets go of whatever it holds.</summary>
    public virtual void ClearCurrentEffect() { }
}
