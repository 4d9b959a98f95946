namespace CornerOffice.Moves;

/// <summary>A slot of a move list: a move or an ability, with its ammunition and its cooldown.</summary>
public sealed class MoveObject
{
    public CharacterMovementState? CharacterMovementState => throw new NotImplementedException();
    public ActivePassiveData? ActivePassive => throw new NotImplementedException();
    public int CurrentAmmo { get; set; }

    /// <summary>0 for a move that needs none.</summary>
    public int MaxAmmo => throw new NotImplementedException();

    public bool HasAmmo => throw new NotImplementedException();
    public bool IsGun => throw new NotImplementedException();
    public Sprite? Icon => throw new NotImplementedException();
    public bool IsTemporary => throw new NotImplementedException();
    public bool IsCoolingDown => throw new NotImplementedException();
    public float CurrentCoolDownTime { get; set; }
    public float CoolDown => throw new NotImplementedException();

    /// <summary>How many times as fast the cooldown runs.</summary>
    public float CoolDownMultiplier { get; set; }

    /// <summary>Its place in the list.</summary>
    public int Index => throw new NotImplementedException();

    public MoveListObject MoveList => throw new NotImplementedException();
    public MoveUI? MoveUI => throw new NotImplementedException();

    public void AssignMoveUI(MoveUI moveUI) => throw new NotImplementedException();
    public void StartCoolDown() => throw new NotImplementedException();
    public void Reload() => throw new NotImplementedException();
    public void ReloadOneAmmo() => throw new NotImplementedException();
    public void RecalculateAmmo(Hero hero) => throw new NotImplementedException();

    /// <summary>The move becomes what it is combined to.</summary>
    public void Mutate(Hero hero) => throw new NotImplementedException();
}
