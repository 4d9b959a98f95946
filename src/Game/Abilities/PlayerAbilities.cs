namespace CornerOffice.Abilities;

/// <summary>What a player can do, in every scene and with every hero: its moves and its passive abilities.</summary>
public sealed class PlayerAbilities : Behaviour
{
    public Player AssociatedPlayer => throw new NotImplementedException();

    /// <summary>What the attack button plays; null before the player has a loadout.</summary>
    public MoveListObject? PrimaryMoveList => throw new NotImplementedException();

    public MoveListObject? SecondaryMoveList => throw new NotImplementedException();
    public MoveListObject? ActivePassiveMoveList => throw new NotImplementedException();
    public IReadOnlyList<PassiveData> Passives => throw new NotImplementedException();

    /// <summary>Null where the level counts no combos.</summary>
    public ComboCounter? ComboCounter => throw new NotImplementedException();

    /// <summary>What passives add to the ammunition of every gun.</summary>
    public int ExtraMaxAmmo => throw new NotImplementedException();

    public void SetAssociatedPlayer(Player player) => throw new NotImplementedException();

    /// <summary>Gives the moves to the player's new hero.</summary>
    public void TrySetupVontelHero() => throw new NotImplementedException();

    public void AddMoveToPrimaryMoveList(CharacterMovementState moveToAdd) => throw new NotImplementedException();
    public void SetPrimaryIndexTo(int moveIndex) => throw new NotImplementedException();
    public void ResetFollowupMoves() => throw new NotImplementedException();
}
